// From the start of the game to its first picture, beside that of a program that opens an empty window.
#include <GLES2/gl2.h>
#include <SDL.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <cstring>
#include <string>

#include "Main.h"
#include "bench/Compare.h"
#include "model/platform/AppInfo.h"
#include "runtime/platform/Application.h"

namespace {

// The same steps as the game's entry point.
void showFirstPicture() {
    AppInfo::init({}, SDL_GetPlatform());
    Application application({});
    const auto root = make<Main>(&application.stage());
    application.stage().addChild(root);
    root->start();
    application.pass(true);
    glFinish();
    std::_Exit(0);
}

double timeOfProgram(std::string path, std::string argument) {
    char* words[] = {path.data(), argument.data(), nullptr};
    return timeOf([&] {
        pid_t process = 0;
        posix_spawn(&process, path.c_str(), nullptr, nullptr, words, environ);
        waitpid(process, nullptr, 0);
    });
}

}  // namespace

int main(int count, char** arguments) {
    if (count > 1 && std::strcmp(arguments[1], "--show") == 0)
        showFirstPicture();
    std::string program = arguments[0];
    compare(
        60, [&] { return timeOfProgram(program, "--show"); },
        [&] { return timeOfProgram(program.substr(0, program.rfind('/')) + "/bench_emptywindow", ""); })
        .print("launch");
}

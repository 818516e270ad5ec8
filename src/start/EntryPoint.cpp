// Starts the game. Options are start parameters by their names: ormsgate --platform=1 --serverUrl=http://…

#include <SDL.h>

#include <iostream>
#include <map>
#include <string>

#include "Main.h"
#include "model/platform/AppInfo.h"
#include "runtime/platform/Application.h"

namespace {

std::map<std::string, std::string> readParameters(int count, char** words) {
    std::map<std::string, std::string> parameters;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const std::size_t equals = word.find('=');
        // rfind with position 0 looks only at the beginning of the word. A word without "--" or
        // without "=" ends the program with code 2.
        if (word.rfind("--", 0) != 0 || equals == std::string::npos) {
            std::cerr << "Options are written --name=value, unlike " << word << "\n";
            std::exit(2);
        }
        // For --platform=1 the sign is at 10, so the name is the 8 characters from 2 on. Only the
        // first "=" splits, so a value may contain more. A repeated option keeps its last value.
        parameters[word.substr(2, equals - 2)] = word.substr(equals + 1);
    }
    return parameters;
}

}  // namespace

int main(int count, char** words) {
    AppInfo::init(readParameters(count, words), SDL_GetPlatform());
    Application application({.icon = "title/shield"});
    const auto root = make<Main>(&application.stage());
    application.stage().addChild(root);
    root->start();
    application.run();
    root->removeFromParent();
    return 0;
}

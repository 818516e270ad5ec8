// The local world as a program of its own. With --announce FILE it writes the start options for a client there, as soon
// as one can come. What is typed goes to its console; --help tells of that.
#include <poll.h>
#include <unistd.h>

#include <csignal>
#include <iostream>

#include "localworld/Console.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/People.h"
#include "runtime/net/MessageStream.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Storage.h"
#include "runtime/time/Timer.h"

namespace {

volatile std::sig_atomic_t ended = 0;

void announce(const LocalWorld& world, const std::string& file) {
    std::string options;
    for (const auto& [name, value] : world.startParameters())
        options += "--" + name + "=" + value + "\n";
    if (!writeFileSafely(file, options))
        warn("cannot write " + file);
}

// Nothing while nobody types.
std::string typed() {
    static bool open = true;
    pollfd input{STDIN_FILENO, POLLIN, 0};
    std::string line;
    if (open && poll(&input, 1, 0) > 0 && !std::getline(std::cin, line))
        open = false;
    return line;
}

}  // namespace

int main(int count, char** arguments) {
    LocalWorld localWorld;
    Console console(localWorld);
    if (count > 1 && std::string(arguments[1]) == "--help") {
        std::cout << console.execute("help");
        return 0;
    }
    std::signal(SIGTERM, [](int) { ended = 1; });
    std::signal(SIGINT, [](int) { ended = 1; });
    localWorld.start();
    const Ref<world::Bustle> bustle = make<world::Bustle>(localWorld.game());
    if (count > 2 && std::string(arguments[1]) == "--announce")
        announce(localWorld, arguments[2]);
    while (!ended) {
        MessageStream::run(20);
        Timers::run();
        if (const std::string line = typed(); !line.empty())
            std::cout << console.execute(line) << std::flush;
    }
}

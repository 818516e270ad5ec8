// The local world as a program of its own. What is typed goes to its console.
#include <poll.h>
#include <sys/file.h>
#include <unistd.h>

#include <csignal>
#include <iostream>

#include "localworld/Console.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/People.h"
#include "runtime/net/MessageStream.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Storage.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

constexpr const char* USAGE = R"(localworld [--folder=PATH] [--afresh] [--seed=N]
  --folder   where the world is kept, by default in the user's data folder. While the world runs, the file "address"
             there holds the start options for a client.
  --afresh   sets the saved world aside and begins a new one
  --seed     of the world's random numbers
Type help for the commands of the console.
)";
constexpr int SAVE_MILLISECONDS = 2000;

// Written by the signal handler and read by the main loop, which is why it has this type: a
// handler may portably write to little else.
volatile std::sig_atomic_t ended = 0;

struct Arguments {
    std::filesystem::path folder;
    LocalWorld::Options world;
};

Arguments readArguments(int count, char** words) {
    Arguments arguments;
    for (int i = 1; i < count; ++i) {
        // Splits at the first '=', so a path may contain more of them. Without any, find() gives
        // npos, adding 1 wraps to 0, and the value is the whole word, which --afresh does not use.
        const std::string word = words[i], value = word.substr(word.find('=') + 1);
        if (word.starts_with("--folder=")) {
            arguments.folder = value;
        } else if (word.starts_with("--seed=")) {
            arguments.world.seed = unsigned(std::atol(value.c_str()));
        } else if (word == "--afresh") {
            arguments.world.afresh = true;
        } else {
            std::cout << USAGE;
            std::exit(word == "--help" ? 0 : 2);
        }
    }
    // After the loop, as the save file's path is built from the final folder, wherever --folder
    // stood among the words.
    if (arguments.folder.empty())
        arguments.folder = storageFolder() / "world";
    arguments.world.file = arguments.folder / "world.save";
    return arguments;
}

// Two worlds in one folder would overwrite each other's saves. The lock ends with the process.
void lockFolder(const std::filesystem::path& folder) {
    // A failure need not be handled here: if the folder is missing, opening the lock file fails
    // below.
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    // The descriptor is left open on purpose, since closing it would give up the lock. The lock
    // counts, not the file, so a file left by an earlier run does no harm.
    const int lock = open((folder / "lock").c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0600);
    if (lock < 0)
        giveUp("Cannot write to " + folder.string());
    if (flock(lock, LOCK_EX | LOCK_NB) != 0)
        giveUp("A world is already running in " + folder.string());
}

void announce(const LocalWorld& world, const std::filesystem::path& file) {
    std::string options;
    for (const auto& [name, value] : world.startParameters())
        options += "--" + name + "=" + value + "\n";
    if (!writeFileSafely(file, options))
        warn("Cannot write " + file.string());
}

// Returns a whole typed line, or an empty string. Never blocks.
std::string typedLine() {
    // Both outlast the call: a line typed in pieces is collected over several calls, and input
    // that has ended is not polled again.
    static bool open = true;
    static std::string line;
    for (pollfd input{STDIN_FILENO, POLLIN, 0}; open && poll(&input, 1, 0) > 0;) {
        // Stays a line break if nothing can be read, so at the end of input an unfinished last
        // line is still returned.
        char letter = '\n';
        open = read(STDIN_FILENO, &letter, 1) == 1;
        if (letter == '\n')
            return std::exchange(line, {});
        line += letter;
    }
    return {};
}

}  // namespace

int main(int count, char** words) {
    const Arguments arguments = readArguments(count, words);
    // Must come before start(), so that a second process gives up before it opens the same world.
    lockFolder(arguments.folder);
    // The handler only sets the flag. The loop finishes its round, and the address file is still
    // removed.
    for (int signal : {SIGTERM, SIGINT, SIGHUP})
        std::signal(signal, [](int) { ended = 1; });
    // In the background of a terminal, reading then fails instead of stopping the process.
    std::signal(SIGTTIN, SIG_IGN);
    LocalWorld localWorld;
    localWorld.start(arguments.world);
    const Ref<world::Bustle> bustle = make<world::Bustle>(localWorld.game());
    announce(localWorld, arguments.folder / "address");
    std::cout << "The world runs, and is kept in " << arguments.folder.string() << ". Type help for its commands.\n"
              << std::flush;
    for (std::int64_t saved = RunClock::now(); !ended;) {
        MessageStream::run(20);
        Timers::run();
        // Takes at most one line per round, so pasted lines are carried out one by one while the
        // network and timers keep running in between.
        if (const std::string line = typedLine(); !line.empty())
            std::cout << Console(localWorld).execute(line) << std::flush;
        if (RunClock::now() - saved >= SAVE_MILLISECONDS) {
            localWorld.save();
            // Read again after saving, so that the time a save takes does not shorten the pause
            // before the next.
            saved = RunClock::now();
        }
    }
    // Otherwise clients would find the start options of a world that no longer runs.
    std::filesystem::remove(arguments.folder / "address");
}

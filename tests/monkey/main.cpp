// One run of the monkey; tests/monkey/run makes many and sums them up.

#include <fmt/format.h>
#include <unistd.h>

#include "runtime/platform/Log.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"
#include "tests/monkey/Monkey.h"
#include "tools/player/Script.h"

namespace {

// Plays one run in a process that needs no screen or sound and keeps its files apart from the
// user's. The words after the seed become the options, and the number of findings decides the exit
// code. Environment, storage folder and credential store are all replaced before the Monkey is
// built, and that order has to stay.
constexpr const char* USAGE =
    R"(monkey SEED [steps=400] [user=veteran|wick|none|admin|moderator] [faults=0|1] [platform=N] [residents=0|1] [shots=FOLDER]
       [verbose=1] [damage=PERCENT] [pilot=MINUTES] [go=STOP]
What is not given follows from the seed; each third one plays on a phone. wick is a new player; with user=none the
monkey has to find its own way in. With damage, so many of
the server's messages have a few wrong values. With pilot, the veteran plays dungeons on auto-pilot instead of pressing
at random, and GROWS is reported if memory does not stay level. Of the tour's stops it visits only those that begin with
STOP, such as gear/fusion. It prints:
  DEAD-END …     nothing could be pressed for two minutes      TWICE class    a window is open twice
  LOST …         no way into the game, even without faults     KEPT class     a screen outlives the game
  DEFECT …       a text is cut, raw or covered (see tools/player/Inspection.h; only without faults)
  SEEN class     a screen that was visible                     PRESSED path   what it has pressed
A finding is followed by the last actions, and makes the exit code 3. A seed repeats itself unless downloads are delayed.
)";

}  // namespace

int main(int count, char** words) {
    const std::vector<std::string> read = script::readWords(count, words, 1, USAGE);
    Monkey::Options options;
    // The first word is the seed. Without an equals sign, find returns npos and npos + 1 wraps to
    // 0, so the whole word becomes both name and value; of a name given twice, the last value
    // counts.
    for (const std::string& word : std::span(read).subspan(1))
        options[word.substr(0, word.find('='))] = word.substr(word.find('=') + 1);
    setvbuf(stdout, nullptr, _IOLBF, 0);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // The final 0 keeps a value already set by the caller, while the other variables are
    // overwritten.
    setenv("LP_NUM_THREADS", "0", 0);
    // So that no browser and no file dialog can be started.
    setenv("PATH", "/nonexistent", 1);
    // The process number keeps runs that go on at the same time out of each other's folder.
    const auto storage = std::filesystem::temp_directory_path() / fmt::format("ormsgate-monkey-{}", getpid());
    setStorageFolder(storage);
    CredentialStore::replace(makeMemoryCredentialStore());
    if (!options.contains("verbose"))
        setLogSink([](const std::string&) {});
    // The Monkey is a temporary that is destroyed at the end of this statement, so it is gone
    // before its storage is removed.
    const int findings = Monkey(unsigned(std::stoul(read[0])), options).run();
    std::filesystem::remove_all(storage);
    return findings > 0 ? 3 : 0;
}

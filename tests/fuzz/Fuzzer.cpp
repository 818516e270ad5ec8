/*
 * Replays inputs through a reader and uses code coverage to choose which of them to keep. run()
 * first sends the good inputs untouched, then damaged copies of random members of the pool. During
 * each read, the hook that the compiler calls marks the steps taken in a shared table, and an
 * input that marks a fresh entry joins the pool. The current input sits in a global, where the
 * sanitizer's death callback can still reach it. This shared state has no locks, so reads must not
 * overlap.
 */
#include "tests/fuzz/Fuzzer.h"

#include <sanitizer/common_interface_defs.h>
#include <unistd.h>

#include <cstdint>
#include <cstdio>
#include <fstream>
#include <random>

namespace {

constexpr std::size_t MAX_INPUTS = 4000, MAX_SIZE = 30000;
// Longer than any input may take.
constexpr unsigned SECONDS_FOR_INPUT = 20;

struct {
    bool on = false, news = false;
    std::uintptr_t last = 0;
    // Not a library container, whose functions would be instrumented too.
    bool reached[1 << 18]{};
} trail;

const char* fuzzerName = "";
std::string present;

void keepInput() {
    std::ofstream(std::string(fuzzerName) + ".input") << present;
}

using Random = std::minstd_rand;

std::size_t below(std::size_t limit, Random& random) {
    return limit ? random() % limit : 0;
}

// Replaces the next attribute value, which keeps a document well-formed.
void replaceQuoted(std::string& input, std::size_t place, Random& random) {
    static const char* const VALUES[] = {"",           "0",           "-1",   "1",     "99999",
                                         "2147483647", "-2147483648", "1e99", "1,,-5", "x"};
    const std::size_t start = input.find("=\"", place);
    // Without a closing quote the length wraps round to a huge number, and replace() then cuts up
    // to the end.
    if (start != std::string::npos)
        input.replace(start + 2, input.find('"', start + 2) - start - 2, VALUES[below(std::size(VALUES), random)]);
}

void damage(std::string& input, const std::string& other, Random& random) {
    static constexpr char BYTES[] = {0, 1, 0x7f, char(0x80), char(0xff), '"', '<', '0', '-'};
    // May equal the size, which stands for the end: an insertion there appends, and the cases that
    // change a single byte check for it first.
    const std::size_t place = below(input.size() + 1, random);
    // 1 to 8 bytes three times out of four, otherwise 1 to 200.
    const std::size_t length = 1 + below(random() % 4 ? 8 : 200, random);
    switch (random() % 9) {
        case 0:
            input.erase(place, length);
            break;
        case 1:
            input.insert(place, input.substr(below(input.size(), random), length));
            break;
        case 2:
            input.insert(place, length, char(random()));
            break;
        case 3:
            input.replace(place, length, other.substr(below(other.size(), random), length));
            break;
        case 4:
            input.resize(place);
            break;
        case 5:
            if (place < input.size())
                input[place] = BYTES[random() % sizeof BYTES];
            break;
        case 6:
        case 7:
            replaceQuoted(input, place, random);
            break;
        default:
            if (place < input.size())
                input[place] ^= char(1 << random() % 8);
    }
    if (input.size() > MAX_SIZE)
        input.resize(MAX_SIZE);
}

}  // namespace

// The compiler puts a call of this at every place that the program can come to.
extern "C" __attribute__((no_sanitize_coverage, no_sanitize("address", "undefined"))) void __sanitizer_cov_trace_pc() {
    if (!trail.on)
        return;
    const auto here = reinterpret_cast<std::uintptr_t>(__builtin_return_address(0));
    // An entry stands for a step between two places, not for a place. As the previous address was
    // halved, going from A to B and from B to A normally mark different entries.
    bool& reached = trail.reached[(here ^ trail.last) % sizeof trail.reached];
    trail.last = here >> 1;
    trail.news |= !reached;
    reached = true;
}

void Fuzzer::run(int count) const {
    fuzzerName = name;
    __sanitizer_set_death_callback(&keepInput);
    Random random;
    std::vector<std::string> inputs = goodInputs();
    const std::size_t good = inputs.size();
    for (std::size_t i = 0; i < std::size_t(count); ++i) {
        present = inputs[i < good ? i : below(inputs.size(), random)];
        for (std::size_t times = i < good ? 0 : 1 + random() % 4; times > 0; --times)
            damage(present, inputs[below(inputs.size(), random)], random);
        // Allocated at its exact size, so that the sanitizer catches a read past the end.
        const std::vector<char> exact(present.begin(), present.end());
        alarm(SECONDS_FOR_INPUT);
        trail.news = false;
        trail.on = true;
        read({exact.data(), exact.size()});
        trail.on = false;
        // A good input that is the first to reach something is added a second time, and counts in
        // the number printed below.
        if (trail.news && inputs.size() < MAX_INPUTS)
            inputs.push_back(present);
    }
    std::printf("%s: %d inputs, %zu of them led somewhere new, nothing found\n", name, count, inputs.size() - good);
}

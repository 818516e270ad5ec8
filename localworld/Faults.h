// Injected faults, for testing how the client copes. Thread-safe.
#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>

struct Fault {
    enum Kind {
        DELAY,   // the answer comes `value` milliseconds late, and later messages wait for it
        REFUSE,  // the answer is the error `value`
        DROP,    // a request gets no answer, a download ends in the middle
        GARBLE,  // the answer makes no sense
        DAMAGE   // `value` percent of the game server's messages have a few wrong values, see Damage.h
    };
    Kind kind;
    int value = 0;
};

class Faults {
public:
    // For the answers and pushes of a request family ("4") or of one command ("4.1"), the messages of rooms ("room") or
    // of one room action ("room.2"), a served file or folder ("content/audio"), or everything ("").
    void set(const std::string& where, Fault fault);
    void clear();

    // Returns the fault with the most specific matching place.
    std::optional<Fault> at(const std::string& place) const;

private:
    mutable std::mutex _mutex;
    std::map<std::string, Fault> _faults;
};

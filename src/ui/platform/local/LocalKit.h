// What the local forms of all kits share: they record their calls, and answer after a moment as they are told to.
#pragma once

#include <functional>
#include <string>
#include <vector>

class Object;

class LocalKit {
public:
    enum Outcome { SUCCEED, CANCEL, FAIL, SILENT };
    static constexpr double MOMENT = 300;
    static constexpr const char* USER_NAME = "Wick";

    // Each call as "operation(value, value)".
    const std::vector<std::string>& calls() const { return _calls; }
    // Returns the calls that begin with `prefix`.
    std::vector<std::string> calls(const std::string& prefix) const;

    // How the next requests end.
    Outcome outcome = SUCCEED;

protected:
    using Answer = std::function<void(Outcome)>;

    // The log gets the operation only, since values may be keys or tokens.
    void record(const std::string& operation, const std::vector<std::string>& values = {});
    // Calls back with the present outcome, unless that is SILENT.
    void answer(Object* owner, Answer call) const;
    // The id of the local user, the same in every run unless the start parameters name another.
    static std::string localUserID();

private:
    std::vector<std::string> _calls;
};

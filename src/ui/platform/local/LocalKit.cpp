/*
 * Keeps the calls of a kit as text and delivers its answers through a timer, so that a caller gets
 * the result after its request has returned.
 */
#include "ui/platform/local/LocalKit.h"

#include "model/platform/AppInfo.h"
#include "runtime/platform/Log.h"

std::vector<std::string> LocalKit::calls(const std::string& prefix) const {
    std::vector<std::string> found;
    std::ranges::copy_if(_calls, std::back_inserter(found), [&](const auto& call) { return call.starts_with(prefix); });
    return found;
}

void LocalKit::record(const std::string& operation, const std::vector<std::string>& values) {
    // With the values "a" and "b", "init" becomes "init(a, b)"; without values, "signIn" becomes
    // "signIn()".
    _calls.push_back(fmt::format("{}({})", operation, fmt::join(values, ", ")));
    trace("Local kit: " + operation);
}

void LocalKit::answer(Object* owner, Answer call) const {
    // The outcome is copied at the request, so a change made during the wait affects later
    // requests only.
    if (outcome != SILENT)
        Timers::after(MOMENT, owner, [call = std::move(call), result = outcome] { call(result); });
}

std::string LocalKit::localUserID() {
    return AppInfo::userID().empty() ? AppInfo::getUID() : AppInfo::userID();
}

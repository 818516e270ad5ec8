/*
 * Keeps callbacks with a tie to their owners and runs them when the answer arrives.
 */
#include "dalcs/Request.h"

#include <algorithm>

Request* Request::then(Object* owner, Answered answered) {
    _waiting.emplace_back(Tie(owner), std::move(answered));
    return this;
}

void Request::answer(const Message& message) {
    // Emptied before the loop, so a callback may call then() on this request without disturbing
    // the iteration, and a second answer finds nothing to repeat.
    const auto waiting = std::exchange(_waiting, {});
    for (const auto& [tie, answered] : waiting)
        if (Ref<Object> owner = tie.owner())
            answered(message);
}

bool Request::awaited() const {
    return std::any_of(_waiting.begin(), _waiting.end(), [](const auto& waits) { return waits.first.holds(); });
}

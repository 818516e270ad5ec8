// A request on its way, for whoever waits for the answer:
//
//   FriendDALC::doFriendRecommend()->then(this, [this](const Message& answer) { … });
#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class Request : public Object {
public:
    using Answered = std::function<void(const Message& answer)>;

    Request(int command, std::int64_t sent) : command(command), sent(sent) {}

    const int command;
    // On the run clock.
    const std::int64_t sent;

    // Calls `answered` once with the reply, error or not; never if the connection or the owner ends first. Several
    // callbacks run in order.
    Request* then(Object* owner, Answered answered);
    void answer(const Message& message);
    // Whether an owner that called then() still waits.
    bool awaited() const;

private:
    std::vector<std::pair<Tie, Answered>> _waiting;
};

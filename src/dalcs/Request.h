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

    // The call comes once, also when the answer is an error, and never when the connection ends first. It ends with
    // its owner. Several can wait, and are called in turn.
    Request* then(Object* owner, Answered answered);
    void answer(const Message& message);
    // Whether an owner that called then() still waits.
    bool awaited() const;
    // Whether then() was never called. The server does not answer some of these.
    bool ignored() const { return _waiting.empty(); }

private:
    std::vector<std::pair<Tie, Answered>> _waiting;
};

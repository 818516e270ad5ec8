// A request on its way, for whoever waits for the answer:
//
//   FriendDALC::doFriendRecommend()->then(this, [this](const Message& answer) { … });
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class Request : public Object {
public:
    using Answered = std::function<void(const Message& answer)>;

    Request(int command, const Message& question, std::int64_t sent)
        : command(command),
          question(question.encode()),
          sent(sent) {}

    const int command;
    // What it asks with, encoded.
    const std::string question;
    // On the run clock.
    const std::int64_t sent;

    // Calls `answered` once with the reply, error or not; never if the connection or the owner ends first. Several
    // callbacks run in order.
    Request* then(Object* owner, Answered answered);
    void answer(const Message& message);
    // Whether an owner that called then() still waits.
    bool awaited() const;
    // Whether then() was never called. The server does not answer some of these.
    bool ignored() const { return _waiting.empty(); }

private:
    std::vector<std::pair<Tie, Answered>> _waiting;
};

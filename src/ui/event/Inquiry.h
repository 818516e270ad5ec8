// A question that a window asks while it stays usable, such as how the player stands. It waits for one answer at a
// time, and is asked once more if that has not come in time.
//
//   _standing->ask([id] { return RiftDALC::doEventStats(id); }, [this](const Message& reply) { … });
#pragma once

#include "dalcs/Request.h"

class Inquiry : public Object {
public:
    bool pending() const { return _pending; }
    // Does nothing while the last question waits. `answered` gets a refusal too; if the second answer is lost as well,
    // it is ErrorCode::NO_ANSWER.
    void ask(std::function<Ref<Request>()> question, Request::Answered answered);

private:
    void send(const std::function<Ref<Request>()>& question, const Request::Answered& answered, bool again);

    bool _pending = false;
};

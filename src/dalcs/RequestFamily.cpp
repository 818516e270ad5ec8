#include "dalcs/RequestFamily.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "events/dalcs/DALCEvent.h"
#include "extensions/ServerExtension.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"
#include "server/ServerConstants.h"

namespace {

// How long an answer may take before a request that nobody awaits any more counts as lost.
constexpr std::int64_t LATE_MILLISECONDS = 5000;

using Families = std::array<Ref<RequestFamily>, FAMILY_COUNT>;

const Families& families() {
    // Never destroyed: objects may still use them during static destruction.
    static const Families& all = *new Families([] {
        Families made;
        for (int id = 0; id < FAMILY_COUNT; id++)
            made[id] = make<RequestFamily>(Family(id));
        return made;
    }());
    return all;
}

}  // namespace

EventType<DALCEvent> DALCEvent::getEvent(int command) {
    static const std::vector<std::string> names = [] {
        std::vector<std::string> numbers;
        for (int number = 0; number < COMMAND_LIMIT; number++)
            numbers.push_back(std::to_string(number));
        return numbers;
    }();
    return EventType<DALCEvent>{names.at(command)};
}

RequestFamily& RequestFamily::of(Family id) {
    return *families()[id];
}

bool RequestFamily::busy() {
    return std::any_of(families().begin(), families().end(), [](const Ref<RequestFamily>& family) {
        return std::any_of(family->_sent.begin(), family->_sent.end(),
                           [](const Ref<Request>& request) { return request->awaited(); });
    });
}

void RequestFamily::dropRequests() {
    for (const Ref<RequestFamily>& family : families()) {
        family->_sent.clear();
        family->_waiting = false;
    }
}

Ref<Request> RequestFamily::send(int command, Message message, bool idleTimer) {
    // Some requests are never answered, so one that has waited too long must not take the answer of the next.
    const std::int64_t now = RunClock::now();
    std::erase_if(_sent, [&](const Ref<Request>& request) {
        return request->command == command && request->sent + ServerExtension::TIMEOUT_MILLISECONDS <= now;
    });
    _sent.push_back(make<Request>(command, message, now));
    const Ref<Request> request = _sent.back();

    _waiting = true;
    dispatchEvent(Event::CHANGE);
    message.put(ServerConstants::ACTION_TYPE, command).put(ServerConstants::DALC_ID, _id);
    ServerExtension::send(message, MessageConnection::NO_ROOM, ServerExtensions::SERVER_EXTENSION, idleTimer);
    return request;
}

void RequestFamily::parse(const Message& message) {
    _waiting = false;
    dispatchEvent(Event::CHANGE);
    const int command = message.get(ServerConstants::ACTION_TYPE, -1);
    if (command < 0 || command >= DALCEvent::COMMAND_LIMIT)
        return warn(fmt::format("A message of request family {} without a known command is dropped.", int(_id)));
    const Ref<Request> answered = takeAnswered(command);
    dispatchEvent(DALCEvent(command, message));
    if (answered)
        answered->answer(message);
}

// Messages carry no request id. The server answers in order, so each is for the oldest request of its command. If
// nobody awaits that one any more, a later request with the same question takes the answer; without one the answer is
// dropped, for it may be about something else than what is on the screen now.
Ref<Request> RequestFamily::takeAnswered(int command) {
    const std::int64_t lost = RunClock::now() - LATE_MILLISECONDS;
    std::erase_if(_sent, [&](const Ref<Request>& request) {
        return request->command == command && !request->awaited() && (request->ignored() || request->sent < lost);
    });
    const auto oldest = std::ranges::find(_sent, command, [](const Ref<Request>& request) { return request->command; });
    if (oldest == _sent.end())
        return nullptr;
    const auto same = std::find_if(oldest, _sent.end(), [&](const Ref<Request>& request) {
        return request->command == command && request->question == (*oldest)->question && request->awaited();
    });
    // The one without an owner stays, for the answer that may still follow.
    if (same != _sent.end())
        std::iter_swap(oldest, same);
    const Ref<Request> answered = *oldest;
    _sent.erase(oldest);
    return answered;
}

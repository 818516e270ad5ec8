#include "localworld/rooms/Angler.h"

#include "localworld/game/GameServer.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/time/Timer.h"
#include "server/FishingConstants.h"
#include "server/InstanceAction.h"
#include "server/InstanceConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Her place is the rock south of the jetty.
constexpr int SHORE = 3, ROCK = 235;
constexpr int WILLOW_ROD = 21, CORK = 1, WORM = 1;

struct AnglerStep {
    InstanceAction action;
    // Until the next step.
    int seconds;
};
constexpr AnglerStep TURN[] = {{InstanceAction::FISHING_START, 4},
                               {InstanceAction::FISHING_CASTING, 2},
                               {InstanceAction::FISHING_CAST, 9},
                               {InstanceAction::FISHING_CATCHING, 4},
                               {InstanceAction::FISHING_CATCH, 0}};
constexpr int WAITING = 2;

}  // namespace

void Angler::goOn() {
    if (!_resident.away) {
        const auto* room = dynamic_cast<const TownRoom*>(_resident.room.get());
        if (!room || !room->isFishing(_resident))
            arrive();
        // Alone she only waits for a bite, so that she does not outfish everybody while nobody looks.
        else if (_step != WAITING || watched())
            act((_step + 1) % std::ssize(TURN));
    }
    Timers::after(100 + 1000 * TURN[_step].seconds, this, [this] { goOn(); });
}

void Angler::arrive() {
    TownRoom::arrive(_server, _resident, SHORE);
    for (int step = 0; step <= WAITING; ++step)
        act(step);
}

void Angler::act(int step) {
    constexpr int SHORTEST = 15, SPREAD = 25, ZONES = 3;
    _step = step;
    Message request = Message().put(ACTION_TYPE, int(TURN[step].action));
    switch (TURN[step].action) {
        case InstanceAction::FISHING_START:
            request.put(INSTANCE_TILE_ID, ROCK).put(INSTANCE_FLIPPED, false);
            request.put(FISHING_ROD_ID, WILLOW_ROD).put(FISHING_BOBBER_ID, CORK).put(FISHING_BAIT_ID, WORM);
            break;
        case InstanceAction::FISHING_CAST:
            _resident.give({{WORM, BAIT}});
            request.put(FISHING_DISTANCE, SHORTEST + _server.random(SPREAD));
            break;
        case InstanceAction::FISHING_CATCH:
            request.put(FISHING_CHANCE_ID, _server.random(ZONES + 1) - 1);
            break;
        default:
            break;
    }
    _resident.room->onRequest(_resident, request);
}

bool Angler::watched() const {
    return std::ranges::any_of(_resident.room->players(), [](const Player* other) { return other->session; });
}

}  // namespace world

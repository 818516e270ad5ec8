// A feature that opens something unasked adds a line here that marks it as already seen.
#include "tools/player/Quiet.h"

#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "model/dialog/DialogBook.h"
#include "model/utility/SaveState.h"
#include "server/CharacterConstants.h"
#include "server/FishingConstants.h"
#include "server/PvPConstants.h"

using namespace ServerConstants;

namespace {

// A character who already has a name is left alone, inventory included.
void skipNameAndLooks(const world::GameServer& server, world::Player& player) {
    if (!player.name().empty())
        return;
    // If the name is taken, the id is added: id 7 gives Wick7.
    player.put(CHARACTER_NAME, server.find("Wick") ? "Wick" + std::to_string(player.id()) : "Wick");
    for (const Message& stack : Messages(player.get(CHARACTER_INVENTORY)))
        if (stack.get(ITEM_TYPE) == world::SERVICE)
            player.take({world::Item(stack)});
}

void skipArrivalPopups(const world::GameServer& server, world::Player& player) {
    constexpr int YEAR = 365 * 24 * 3600;
    player.put(CHARACTER_DAILY_DATE, dateFromNow()).put(CHARACTER_DAILY_FISHING_DATE, dateFromNow());
    player.put(PVP_EVENT_LOOT_ID, -1).put(FISHING_EVENT_LOOT_ID, -1);
    // A date that is already there is kept. Only a character without one gets a date 365 days
    // back.
    if (!player.values.has(CHARACTER_NBP_DATE))
        player.put(CHARACTER_NBP_DATE, dateFromNow(-YEAR));
    // None of the welcome gift is left, but it has been owned.
    const world::Item gift = world::Rules::stack(server.rules().variables("rewards").child("item"));
    player.give({{gift.id, gift.type, 0}});
    // These two marks go into saveState() and not into the character. The version is copied from
    // the world's own NewsBook, so it follows that book when it changes.
    saveState().setNewsVersion(server.rules().book("NewsBook").attribute("version").value());
    saveState().setRatingsSeen(true);
}

}  // namespace

void quietInWorld(world::GameServer& server, world::Player& player) {
    skipNameAndLooks(server, player);
    // Sets every flag but keeps the length: five flags become five times true, and an empty list
    // stays empty.
    player.put(CHARACTER_TUTORIAL, std::vector<bool>(player.get(CHARACTER_TUTORIAL).size(), true));
    skipArrivalPopups(server, player);
}

// Unlike quietInWorld(), this changes the game's own DialogBook rows and not the character in the
// world.
void quietAfterLogin() {
    for (const Ref<DialogRef>& dialog : DialogBook::rows())
        dialog->setSeen();
}

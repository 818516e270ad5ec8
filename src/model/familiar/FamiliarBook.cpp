#include "model/familiar/FamiliarBook.h"

#include <algorithm>

#include "model/character/Player.h"
#include "model/fusion/FusionBook.h"

namespace {

bool owned(const Ref<FamiliarRef>& familiar) {
    const Player* player = Player::current();
    return familiar && familiar->obtainable && player && player->hasOwnedItem(*familiar);
}

}  // namespace

int FamiliarBook::getOwnedCount() {
    return int(std::ranges::count_if(rows(), owned));
}

int FamiliarBook::getOwnedFusionCount() {
    return int(std::ranges::count_if(rows(), [](const Ref<FamiliarRef>& familiar) {
        return owned(familiar) && FusionBook::getResultFusion(*familiar);
    }));
}

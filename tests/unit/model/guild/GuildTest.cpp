/*
 * Checks the experience a guild level begins at and the order in which hall decorations are
 * listed. The decorations are read from a small table and written out as type and id, so one
 * string shows both filter and order.
 */
#include "model/guild/Guild.h"

#include "../BookTest.h"
#include "model/guild/GuildHallBook.h"

namespace {

using GuildRules = BookTest;

TEST_F(GuildRules, LevelsBeginAtTheirThresholdsAlsoBeyond32Bits) {
    const std::pair<int, double> cases[] = {{1, 0}, {2, 11'000}, {3, 26'000}, {10, 400'000}, {232, 2'127'124'500}};
    for (const auto& [level, exp] : cases)
        EXPECT_EQ(Guild::getLevelExp(level), exp) << level;
    // Level 232 lies about 20 million below the largest signed 32-bit number, 2,147,483,647. A sum
    // kept in an int could wrap here and come out smaller.
    EXPECT_GT(Guild::getLevelExp(233), Guild::getLevelExp(232));
}

TEST_F(GuildRules, DecorationsAreOrderedByTheirParentsLevelThenByIdThenByKind) {
    read<GuildHallBook>(
        "<cosmetics><type id='0' link='wall'/><type id='1' link='floor'/><type id='2' link='rug'/>"
        "<cosmetic id='2' type='rug' parent='wall'/><cosmetic id='2' type='wall' guildLvlReq='5'/>"
        "<cosmetic id='7' type='wall' guildLvlReq='1'/><cosmetic id='3' type='floor' guildLvlReq='1'/>"
        "<cosmetic id='3' type='wall' guildLvlReq='1'/></cosmetics>");
    const auto ordered = [](const std::string& type, int level) {
        std::string names;
        for (const Ref<GuildHallCosmeticRef>& cosmetic : GuildHallBook::getOrderedCosmetics(type, level))
            names += cosmetic->type + std::to_string(cosmetic->id) + " ";
        return names;
    };
    // An empty type and -1 switch the filters off. rug2 has no level of its own and takes 5 from
    // wall2, the parent with the same id, which also hides it at level 4.
    EXPECT_EQ(ordered("", -1), "wall3 floor3 wall7 wall2 rug2 ");
    EXPECT_EQ(ordered("wall", 1), "wall3 wall7 ");
    EXPECT_EQ(ordered("rug", 4), "");
}

}  // namespace

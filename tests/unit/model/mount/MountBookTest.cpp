/*
 * Checks that the mount table is read in order of dependence, whatever the order of its sections.
 * Rarities and modifiers come first, as mounts refer to them; rows without a known rarity are
 * reported and left out.
 */
#include "model/mount/MountBook.h"

#include "../BookTest.h"
#include "model/rarity/RarityBook.h"

namespace {

using MountBookTest = BookTest;

TEST_F(MountBookTest, ReadsRulesBeforeMounts) {
    read<RarityBook>("<rarity link='common'/><rarity link='rare'/>");
    read<MountBook>(
        "<mounts><mount id='1' rarity='Rare' rerollable='FALSE' power='0.5' stamina='0.5'>"
        "<modifier type='goldmult' value='2'/></mount><mount id='3' rarity='rare' power='1' stamina='0' agility='0'/>"
        "<mount id='4' rarity='mythic'/></mounts>"
        "<modifiers><modifier id='4' rarity='RARE'><modifier/></modifier><modifier id='2' rarity='common'/></modifiers>"
        "<rarities><rarity link='rare' modsMin='1' modsMax='2'><modifier type='goldmult' value='1'/>"
        "<rank id='2'><tier id='1' stats='30'/></rank><rank id='1'/><ranks><rank id='1'><tiers><tier id='2' "
        "stats='20'/></tiers>"
        "</rank></ranks></rarity><rarity link='mythic'/></rarities>");
    EXPECT_EQ(MountBook::size(), 5);
    EXPECT_FALSE(MountBook::lookup(4));
    // The rarity warning precedes that of the mount, although the mounts stand first in the table.
    EXPECT_EQ(log, "WARNING: Row 1 of 'rarity' is not complete\nWARNING: Row 4 of 'mount' is not complete\n");
    const MountRef& mount = *MountBook::lookup(1);
    EXPECT_FALSE(mount.rerollable);
    // Agility is missing, so there are no stats at all; a written 0, as in mount 3, is enough.
    EXPECT_FALSE(mount.stats);
    EXPECT_EQ(MountBook::lookup(3)->stats->power, 1);
    // The rarity's modifiers stand before the mount's own.
    EXPECT_EQ(mount.getGameModifiers()[1].value, 2);
    EXPECT_EQ(mount.modifiers(), MountBook::lookupModifiers({4, 9}));
    // The unknown 9 is dropped, but 4 is kept twice.
    EXPECT_EQ(MountBook::lookupModifiers({4, 9, 4}).size(), 2);

    const MountRarityRef& rarity = *mount.mountRarityRef;
    EXPECT_EQ(rarity.rankMax(), 2);
    // Rank 1 appears twice, and the entry with tiers is found. A missing tier or rank gives 0.
    EXPECT_EQ(rarity.getStats(1, 2), 20);
    EXPECT_EQ(rarity.getStats(2, 2), 0);
    EXPECT_EQ(rarity.getStats(3, 1), 0);
}

}  // namespace

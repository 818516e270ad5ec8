// Whatever a row of the world's tables names must exist: texts, other rows, art.
#include <gtest/gtest.h>

#include <pugixml.hpp>
#include <regex>
#include <set>

#include "localworld/Tables.h"
#include "model/utility/Parse.h"
#include "runtime/platform/Package.h"
#include "runtime/storage/Storage.h"

namespace {

// Where values stand, as a pattern for "Document/element/element@attribute", and where that stands which they name: in
// the same notation, with # for the places in a list; or the folder of a file. The first that fits holds.
const struct {
    // The first pattern has to match a whole place, not a part of it. The second may use its
    // groups, as $1. A target is tried both as a place and as the start of a file path, which is
    // why folders end in a slash. A narrow row must stand before a wider one:
    // DungeonBook/dungeon@asset comes before DungeonBook/.*@asset, which would otherwise take its
    // entries and look in the wrong folder.
    const char *from, *to;
} LINKS[] = {
    {".*@(name|desc|summary|displayName|locationName|message)", "text"},
    {".*(text@content|content@link|chatMuteReasons|NewsBook/notes)", "text"},
    {"LeaderboardBook/.*@value", "text"},

    {".*(@rarity|@familiarRarities|(Probability|Mount)Book/.*/rarity@link)", "RarityBook/rarity@link"},
    {".*@(capture|merchant).*ServiceID", "ServiceBook/services/service@id"},
    {"AbilityBook/abilities@links", "AbilityBook/ability@link"},
    {".*(@abilities|abilitiesDefault)", "AbilityBook/abilities@link"},
    {"AbilityBook/ability@position", "AbilityBook/position@link"},
    {".*@(effectStart|effectEnd|trailEffect)", "BattleBook/effects/effect@link"},
    {".*@projectile", "BattleBook/projectiles/projectile@link"},
    {".*@(sound|sounds)", "SoundBook/sound@link"},
    {".*(@music|@battleMusic|BattleMusic)", "MusicBook/music@link"},
    {"InstanceBook/.*@footstepsDefault", "SoundBook/pool@id"},
    {"DungeonBook/.*@footstepsDefault", "SoundBook/pool@link"},
    {".*(@subtypes|fishingEquipmentSubtype)", "EquipmentBook/subtype@link"},
    {".*/equipment/(upgrade|reforge)@id|.*/(asset|npc|equipmentset)/equipment@id", "EquipmentBook/equipment@id"},
    {"RuneBook/rune/upgrade@id", "RuneBook/rune@id"},
    {".*/(equipment|rune)/upgrade@link|.*@upgrade", "CraftBook/upgrades/upgrade@link"},
    {".*/equipment/reforge@link", "CraftBook/reforges/reforge@link"},
    {"DialogBook/asset/mount@id", "MountBook/mounts/mount@id"},
    {"ConsumableBook/.*@probability", "ProbabilityBook/probability@link"},
    {"ConsumableBook/.*@currencyID", "CurrencyBook/currency@id"},

    {"EncounterBook/encounter/npc@link|FamiliarBook/.*@npc", "NPCBook/npc@link"},
    {"(Dungeon|Brawl)Book/.*@encounter", "EncounterBook/encounter@link"},
    {"RaidBook/.*@dungeon", "DungeonBook/dungeon#"},
    {"Zone.*@dungeon", "DungeonBook/dungeon@link"},
    {"(Zone.*|RaidBook/.*)/difficulty@type|.*@requiredDifficulties", "ZoneBook/difficulties/difficulty@link"},
    {"BrawlBook/brawls/.*/difficulty@link", "BrawlBook/difficulties/difficulty@link"},
    {"(.*/nodes/node)@(requiredNodes|unlockNodes)", "$1@id"},
    {"GvEEventBook/.*@zoneID", "GvEEventBook/zones/zone@id"},
    {".*@(requiredZones?|zoneUnlockReq)", "ZoneBook/zones/zone@id"},
    {"DialogBook/.*/frame@asset", "DialogBook/asset@link"},
    {".*(@dialog\\w*|/\\w*Dialog\\w*)", "DialogBook/dialog@link"},
    {"InstanceBook/.*@rewards", "VariableBook/variables/rewards/item@link"},
    {"CraftBook/.*@requirement", "VariableBook/variables/requirements/requirement@type"},
    {"GuildHallBook/.*/cosmetic@(type|parent)", "GuildHallBook/cosmetics/type@link"},
    {"GuildHallBook/.*@objects|GuildBook/.*@values", "InstanceBook/instance/objects/object@link"},
    {"InvasionEventBook/.*@familiarsAdded", "FamiliarBook/familiar@id"},
    {"FishingBook/.*@bar", "FishingBook/bars/bar@link"},
    {"AchievementBook/.*@revealIDs", "AchievementBook/achievement@id"},

    {"item equipment", "EquipmentBook/equipment@id"},
    {"item material", "MaterialBook/material@id"},
    {"item currency", "CurrencyBook/currency@id"},
    {"item consumable", "ConsumableBook/consumable@id"},
    {"item familiar", "FamiliarBook/familiar@id"},
    {"item fusion", "FusionBook/fusion@id"},
    {"item mount", "MountBook/mounts/mount@id"},
    {"item fish", "FishBook/fish@id"},
    {"item bait", "BaitBook/bait@id"},

    {"MusicBook/.*@url", "assets/audio/music/"},
    {"SoundBook/.*@url", "assets/audio/sound/"},
    {"AbilityBook/.*@icon", "assets/ability/icon/"},
    {"BaitBook/.*@icon", "assets/bait/icon/"},
    {"BobberBook/.*@icon", "assets/bobber/icon/"},
    {"ConsumableBook/.*@icon", "assets/consumable/icon/"},
    {"(Currency|Payment)Book/.*@icon", "assets/currency/icon/"},
    {"DailyBonusBook/.*@icon", "assets/daily/icon/"},
    {"DungeonBook/.*@icon", "assets/dungeon/object/icon/"},
    {"EnchantBook/.*@icon", "assets/enchant/icon/"},
    {"EquipmentBook/.*@icon", "assets/equipment/icon/"},
    {"FamiliarBook/.*@icon", "assets/familiar/icon/"},
    {"FishBook/.*@icon", "assets/fish/icon/"},
    {"FusionBook/.*@icon", "assets/fusion/icon/"},
    {"GuildBook/items/.*@icon", "assets/guild/item/icon/"},
    {"GuildBook/perks/.*@icon", "assets/guild/perk/icon/"},
    {"GuildHallBook/.*@icon", "assets/guild/hall/cosmetic/icon/"},
    {"MaterialBook/.*@icon", "assets/material/icon/"},
    {"MountBook/.*@icon", "assets/mount/icon/"},
    {"RuneBook/.*@icon", "assets/rune/icon/"},
    {"ServiceBook/.*@icon", "assets/service/icon/"},
    {".*/rune[A-Z].*Asset", "assets/rune/"},
    {".*/battleDeathAsset", ""},
    {".*(@battleBGs?|BattleBG)", "assets/battle/"},
    {"BattleBook/effects/effect@asset", "assets/battle/effect/"},
    {"BattleBook/projectiles/projectile@asset", "assets/ability/projectile/"},
    {"BobberBook/bobber@asset", "assets/bobber/"},
    {"DialogBook/asset@asset", "assets/dialog/"},
    {"DungeonBook/dungeon@asset", "assets/dungeon/"},
    {"DungeonBook/.*/overlay@asset", "assets/dungeon/overlay/"},
    {"DungeonBook/.*@asset", "assets/dungeon/object/"},
    {"EquipmentBook/.*/asset@url", "assets/equipment/"},
    {"FamiliarBook/.*@asset", "assets/familiar/"},
    {"InstanceBook/instance@asset", "assets/instance/"},
    {"InstanceBook/.*/object@asset", "assets/instance/object/"},
    {"MountBook/.*@asset", "assets/mount/"},
    {"(NPC|Encounter)Book/.*@asset", "assets/npc/"},
    {".*/promo@asset", "assets/promo/"},
    {".*/node@asset", "assets/zone/node/"},
    {".*/zone@asset", "assets/zone/"},
};

// All that stands in the tables, by where it stands. What names an item by its type and id stands at "item TYPE".
struct World {
    // A path starts with the document's name up to its first dot. The root element adds nothing to
    // it, so RarityBook/rarity@link is an attribute of a direct child of the root.
    World() {
        for (const auto& [name, text] : tables.documents()) {
            pugi::xml_document document;
            // A document that does not parse is reported by name, and the others are still read.
            EXPECT_TRUE(document.load_string(text.c_str())) << name;
            read(document.document_element(), name.substr(0, name.find('.')));
        }
        // Texts are not read like the other documents. Only their keys are kept, under the single
        // place "text", since the tables name a text by its key.
        pugi::xml_document texts;
        texts.load_string(tables.language("en").c_str());
        for (const pugi::xml_node& text : texts.document_element())
            values["text"].insert(text.attribute("l").value());
    }

    // Goes down through the elements. Siblings of the same name share one path, so the values of
    // all rows gather in one set and the number of a row is not part of its place.
    void read(const pugi::xml_node& element, const std::string& path) {
        for (const pugi::xml_attribute& attribute : element.attributes())
            values[path + "@" + attribute.name()].insert(attribute.value());
        // Without text this is an empty string and not null, so reading its first character is
        // allowed. Elements without text leave no entry.
        if (*element.child_value())
            values[path].insert(element.child_value());
        // An item is named by two attributes together, so neither could be checked alone:
        // type="material" with id="4" puts 4 at "item material". Elements with a name are passed
        // over here. Without a type the value lands at "item ", which no link fits.
        for (const auto& [type, id] : {std::pair("type", "id"), std::pair("itemType", "itemID")})
            if (element.attribute(id) && !element.attribute("name"))
                values[std::string("item ") + element.attribute(type).value()].insert(element.attribute(id).value());
        // Counts from 0 for each element name separately, so the third dungeon gets 2 even if
        // other elements stand between. Raids name their dungeon by this number.
        std::map<std::string, int> places;
        for (const pugi::xml_node& child : element.children())
            if (child.type() == pugi::node_element) {
                values[path + "/" + child.name() + "#"].insert(std::to_string(places[child.name()]++));
                read(child, path + "/" + child.name());
            }
    }

    const Tables tables;
    std::map<std::string, std::set<std::string>> values;
};

TEST(TableLinksTest, NamesOnlyWhatExists) {
    // Not const, because looking up a target that is no place, such as a folder, adds an empty set
    // for it.
    World world;
    const std::filesystem::path content = packageFolder().parent_path() / "content";
    // A copy from which each link removes what it has checked, so that later and wider links do
    // not see it. The original stays whole, since any link may need any place as its target. What
    // no link fits is not checked.
    std::map<std::string, std::set<std::string>> unchecked = world.values;
    for (const auto& [from, to] : LINKS) {
        const std::regex pattern(from);
        const std::size_t checked = std::erase_if(unchecked, [&, to = to](const auto& entry) {
            std::smatch place;
            if (!std::regex_match(entry.first, place, pattern))
                return false;
            // Puts the matched groups into the target. For a place that ends in
            // /nodes/node@requiredNodes, $1@id gives the same path with @id, so nodes are looked
            // up among the nodes of the same part of the document.
            const std::string target = place.format(to);
            // One value may name several things with commas between them, and each has to exist by
            // itself.
            for (const std::string& value : entry.second)
                for (const std::string_view name : Util::split(value, ','))
                    EXPECT_TRUE(world.values[target].contains(std::string(name)) ||
                                std::filesystem::is_regular_file(content / (target + std::string(name))))
                        << entry.first << " names " << name << ", which is not in " << target;
            // Removed even if a name was missing. That is already reported, and another link
            // should not judge the same place again.
            return true;
        });
        // A link that fits nothing checks nothing. This catches a misspelt pattern, a renamed
        // element, and a row whose places were all taken by the rows above it.
        EXPECT_GT(checked, 0) << from << " fits nothing";
    }
}

// A bonus without an effect is a promise that nobody keeps.
TEST(TableLinksTest, TheWorldKnowsEveryBonusThatItsTablesName) {
    // The client itself applies these.
    std::string known = "\"movementspeedmult\" \"fishingmaxdistance\" \"fishingbarsize\"";
    // The layout folder may be a link, so it is resolved first. The steps upwards then start from
    // where it really lies.
    const std::filesystem::path source = std::filesystem::canonical(packageFolder() / "layout") / "../../localworld";
    // The sources are searched as text: a bonus counts as known if its name stands in quotes in
    // one of them, so names put together while running would not be found.
    for (const auto& file : std::filesystem::recursive_directory_iterator(source))
        if (file.path().extension() == ".cpp")
            known += readFile(file.path()).value_or("");
    const World world;
    // Matches at any depth and in every document, wherever an element whose name ends in modifier
    // has a type.
    for (const auto& [place, types] : world.values)
        if (place.ends_with("modifier@type"))
            for (const std::string& type : types) {
                // "raidexpmult" is "expmult" on raids.
                const std::string anywhere = std::regex_replace(type, std::regex("^(raid|brawl)"), "");
                // The quotes on both sides keep a short name from being found inside a longer one:
                // "raidexpmult" in a source does not make "expmult" known. The table's raidexpmult
                // is looked up as "expmult".
                EXPECT_NE(known.find('"' + anywhere + '"'), known.npos) << place << " names " << type;
            }
}

}  // namespace

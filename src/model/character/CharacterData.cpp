/*
 * Builds a character's public record from a message and works out the rest on demand. Stat totals,
 * bonuses, abilities, figures and texts are put together anew at each call, so they follow later
 * changes to the worn items with no cache to refresh. Equipment, runes, enchants and mounts read
 * the same message as the plain fields. The last login is held as a moment on the run clock, so
 * the time since then grows by itself.
 */
#include "model/character/CharacterData.h"

#include "model/ability/AbilityRef.h"
#include "model/daily/DailyBonusBook.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/language/LanguageLink.h"
#include "model/mount/Mounts.h"
#include "model/rune/Runes.h"
#include "model/utility/Append.h"
#include "model/utility/Markup.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "runtime/time/RunClock.h"
#include "server/CharacterConstants.h"
#include "ui/character/CharacterDisplay.h"

using namespace ServerConstants;

Ref<CharacterData> CharacterData::fromMessage(const Message& message) {
    return isIn(message) ? make<CharacterData>(message) : nullptr;
}

// Both keys are required: a message with an id but no level gives null from fromMessage(), and
// listFromMessage() leaves such an entry out of its list.
bool CharacterData::isIn(const Message& message) {
    return message.has(CHARACTER_ID) && message.has(CHARACTER_LEVEL);
}

CharacterData::CharacterData(const Message& record)
    : charID(record.get(CHARACTER_ID)),
      name(record.get(CHARACTER_NAME)),
      gender(record.get(CHARACTER_GENDER)),
      hairID(record.get(CHARACTER_HAIR)),
      hairColorID(record.get(CHARACTER_HAIR_COLOR)),
      skinColorID(record.get(CHARACTER_SKIN_COLOR)),
      level(record.get(CHARACTER_LEVEL)),
      stats{record.get(CHARACTER_POWER), record.get(CHARACTER_STAMINA), record.get(CHARACTER_AGILITY)},
      zoneCompleted(record.get(CHARACTER_ZONE_COMPLETED)),
      showHelm(record.get(CHARACTER_SHOW_HELM, true)),
      showMount(record.get(CHARACTER_SHOW_MOUNT, true)),
      equipment(make<Equipment>(record)),
      runes(make<Runes>(record)),
      enchants(make<Enchants>(record)),
      mounts(make<Mounts>(record)),
      guildInfo(record) {
    setLoginMilliseconds(double(record.get(CHARACTER_LOGIN_MILLISECONDS)));
}

// Defined here because the header only forward-declares Equipment, Runes, Enchants and Mounts,
// whose full types this file includes.
CharacterData::~CharacterData() = default;

CharacterStats CharacterData::getTotalStats() const {
    const CharacterBase& base = VariableBook::characterBase();
    // A copy, so the sums below leave the spent points in `stats` as they are.
    CharacterStats total = stats;
    total += {base.power, base.stamina, base.agility};
    total += equipment->getStats();
    total += enchants->getStats();
    // Without a mount nothing is added. With one, its stats depend on the map's progress: a
    // zoneCompleted of 2 passes tier 3.
    if (const Ref<MountData> mount = mounts->getMountEquipped())
        total += mount->getStats(tier());
    return total;
}

GameModifiers CharacterData::getModifiers() const {
    GameModifiers all = VariableBook::modifiersBase();
    Util::append(all, VariableBook::characterBase().modifiers);
    Util::append(all, equipment->getModifiers());
    Util::append(all, enchants->getGameModifiers());
    Util::append(all, mounts->getGameModifiers());
    // Looked up at the time of the call, so the result can change although nothing about the
    // character has.
    if (const Ref<DailyBonusRef> bonus = DailyBonusBook::getCurrentBonusRef())
        Util::append(all, bonus->modifiers);
    return all;
}

Abilities CharacterData::getAbilities() const {
    Abilities all;
    for (const Ref<EquipmentRef>& piece : equipment->equipmentSlots())
        if (piece)
            Util::append(all, piece->build().abilities);
    // The defaults stand in only when no worn piece brings an ability. The check must stay ahead
    // of the runes, set bonuses and mount: after them, a single rune's ability would keep the
    // defaults out.
    if (all.empty())
        all = VariableBook::abilitiesDefault();
    for (const Ref<RuneRef>& rune : runes->runeSlots())
        if (rune)
            Util::append(all, rune->abilities());
    for (const EquipmentSetBonusRef& bonus : equipment->getEquippedSetBonuses())
        Util::append(all, bonus.abilities);
    if (const Ref<MountData> mount = mounts->getMountEquipped())
        Util::append(all, mount->mountRef->abilities);
    return all;
}

Ref<CharacterDisplay> CharacterData::toCharacterDisplay(double scale, bool displayMount,
                                                        const std::vector<Ref<EquipmentRef>>& instead) const {
    const Equipment::Pieces items = equipment->getDisplayItems();
    CharacterLook look{gender, hairID, hairColorID, skinColorID, {items.begin(), items.end()}, showHelm};
    for (const Ref<EquipmentRef>& item : instead)
        look.wear(item);
    // The caller and the character's own setting must both agree before the figure gets a mount.
    if (displayMount && showMount)
        look.mount = mounts->getDisplayMount();
    return make<CharacterDisplay>(look, scale);
}

double CharacterData::loginMilliseconds() const {
    return double(RunClock::now()) - _login;
}

void CharacterData::setLoginMilliseconds(double milliseconds) {
    // With the clock at 10,000 and 4,000 ms passed since the login, this stores 6,000; at 15,000,
    // loginMilliseconds() then returns 9,000. The stored moment is negative when the login lies
    // further back than the clock's reading, and the subtraction still works.
    _login = double(RunClock::now()) - milliseconds;
}

std::string CharacterData::getLoginText(bool online) const {
    if (online)
        return lang::UI_ONLINE_NOW();
    return lang::UI_OFFLINE_FOR_TIME({Util::timeFormatShort(std::int64_t(loginMilliseconds() / 1000))});
}

std::string CharacterData::parsedName() const {
    return Util::parseName(name, guildInfo.initials);
}

#include "model/fernwick/FernwickAnalytics.h"

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/Counter.h"
#include "model/utility/SaveState.h"

void FernwickAnalytics::updateCommonFields(const Character& character) {
    SaveState& saved = saveState();
    saved.setCharacterID(character.id());
    saved.setCharacterName(character.name());
    saved.setCharacterLevel(character.level());
    saved.setCharacterGuildID(character.guildData() ? character.guildData()->info.id : 0);
    saved.setCharacterGold(character.gold());
    saved.setCharacterCredits(character.credits());
    saved.setCharacterEnergy(character.energy->value());
    saved.setCharacterEnergyMax(character.energy->max());
    saved.setCharacterTickets(character.tickets->value());
    saved.setCharacterTicketsMax(character.tickets->max());
    const CharacterStats stats = character.getTotalStats();
    saved.setCharacterTotalStats(stats.total());
    saved.setCharacterTotalPower(stats.power);
    saved.setCharacterTotalStamina(stats.stamina);
    saved.setCharacterTotalAgility(stats.agility);
}

// One typed bonus of a data row. The server applies bonuses; the client shows them and applies a few itself.
#pragma once

#include <string>
#include <vector>

#include "model/ability/Abilities.h"
#include "model/xml/XMLReader.h"

class GameModifier;
struct BattleTriggerRef;
using GameModifiers = std::vector<GameModifier>;

class GameModifier {
public:
    // The types stand in GameModifierTypes.h, so that a new one rebuilds only what names them.
    enum Type : int;

    explicit GameModifier(const XMLReader& modifier);
    // Defined beside the triggers, so that this header does not bring in the abilities.
    GameModifier(const GameModifier& other);
    GameModifier& operator=(const GameModifier& other);
    ~GameModifier();
    // The bonuses of a row: those in groups first, then those that stand alone.
    static GameModifiers parseXML(const XMLReader& row) {
        return row.groupedList<GameModifier>("modifiers/modifier");
    }

    static int getType(std::string_view name);
    static std::string getTypeName(int type);
    // "+^12.5^" or, without colour and sign, "12.5". A unit is added by whoever shows it.
    static std::string getTypeValueString(int type, double value, bool colored = true, bool identifier = true);
    static std::string getTypeDescriptionShort(int type, double value, bool colored = true);
    static std::string getTypeDescriptionLong(int type, double value, bool colored = true);

    static double getTypeTotal(const GameModifiers& modifiers, int type);
    // The first ability that any of the bonuses may set off.
    static Ref<AbilityRef> getFirstAbility(const GameModifiers& modifiers);
    // The triggers of the first bonus that has some.
    static std::vector<BattleTriggerRef> getFirstTriggers(const GameModifiers& modifiers);

    int type;
    // A fraction where the type is shown in percent.
    double value;
    // Whether item tooltips list it, and whether they may use its long description.
    bool tooltip, tooltipFull;
    std::vector<BattleTriggerRef> triggers;
};

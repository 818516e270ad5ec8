// One combatant: the values that the server reports for it, its figure, its bars and its turn marker. Its origin is
// between its feet. Sends Event::SELECT when it is clicked while clickable.
#pragma once

#include <map>

#include "model/ability/AbilityRef.h"
#include "ui/game/GameSprite.h"

class AbilityTile;
class Asset;
class BattleEntityOverlay;
class BattleField;
class CharacterData;
class ClipAsset;
class FamiliarRef;
class Message;
class NPCRef;

class BattleEntity : public GameSprite {
public:
    enum Type : int { TYPE_NONE, TYPE_PLAYER, TYPE_NPC, TYPE_FAMILIAR };

    // The field owns its combatants, and tells them the playback speed.
    BattleEntity(const Message& record, BattleField& field, bool focused);
    ~BattleEntity() override;

    const bool attacker;
    // Whether it is on the local player's side, which stands on the left and is not mirrored.
    const bool focused;
    const int id, type, index;
    // The character who gives it its orders, if above 0.
    const int controller;
    // Milliseconds of battle time between two turns.
    const int cooldown;
    const int healthTotal, shieldTotal;
    // In the order of their tiles, without unknown ones.
    const Abilities abilities;
    // Both may be null.
    const Ref<CharacterData> characterData;
    const Ref<FamiliarRef> captureFamiliarRef;
    const Ref<BattleEntityOverlay> overlay;
    // Takes the pointer for the whole combatant.
    Shape& hitbox = part<Shape>("hitbox");

    // Potions that it may still take, and its enrage.
    int consumables, damageGained;
    // Meter that has been announced, and that the battle clock adds bit by bit.
    int meterGain = 0;
    // From its ability until the end of its turn.
    Ref<AbilityRef> currentAbility;
    // Its place in the formation, and where it stands there: it returns to its home after moving.
    Point place, home;

    // Whether the local character controls it.
    bool controlled() const;
    bool isDead() const { return _health <= 0; }
    int healthCurrent() const { return _health; }
    int shieldCurrent() const { return _shield; }
    int meter() const { return _meter; }
    void setHealthCurrent(int health);
    void setShieldCurrent(int shield);
    void setMeter(int meter);
    void setTimeElapsed(int milliseconds);
    // Lets battle time pass: the turn comes nearer, and a share of the pending gain flows into the meter.
    void passTime(double milliseconds);
    // Moves at most `amount` of the pending gain into the meter.
    void takeMeterGain(int amount);

    // Replaces the use counts by the list in `record`.
    void setAbilityData(const Message& record);
    // Whether the ability has been used as often as it may be.
    bool getAbilityDisabled(const AbilityRef& ability) const;
    // Made at the first call.
    const std::vector<Ref<AbilityTile>>& getAbilityTiles();
    // Fetches the art of its abilities and triggers.
    void loadAssets();

    // Whether it sits on a mount.
    bool rides() const;
    // The home that belongs to its place. Riders have two rows of their own, behind all others.
    Point getHome(bool lastRow) const;
    // Mirrors a horizontal offset for the side that is not focused.
    double forward(double x) const { return focused ? x : -x; }
    Point spot() const { return {x(), y()}; }
    Point getCenter() const;
    Point getProjectilePoint(const AbilityActionRef& action) const;

    // Shows the figure or, for a dead combatant, the death art without bars.
    void updateAsset();
    Asset* asset() const { return _asset.get(); }
    // Returns false when the figure has no animations. One that does not loop falls back to "idle".
    bool playAnimation(const std::string& label, bool loop = true);
    // Plays an animation once, and calls `then` at its trigger or its end. Returns false, without a call, if it cannot.
    bool perform(const std::string& label, std::function<void()> then);
    // True also for a figure that cannot animate; false while it moves.
    bool isIdle();
    // Moves in a straight line. `arrived` is called even if it stands there already.
    void moveTo(Point target, double seconds, double delay = 0, std::function<void()> arrived = {});
    // Walks at the usual pace and rests on arrival. Returns the seconds that it takes after the delay.
    double walkTo(Point target, double delay = 0, std::function<void()> arrived = {});
    void flash();
    void shake();

    void setTurn(bool turn);
    void setBars(bool visible);
    void setClickable(bool clickable) { _clickable = clickable; }
    // Whether it is drawn in front of all others: under the pointer, or dragged.
    bool highlighted() const { return _hovered || _dragged; }
    void setDragged(bool dragged);
    // Moves it with its bars to the top of a layer. Does nothing once it has been removed.
    void setLayer(Sprite& layer);

    void setX(double x) override;
    void setY(double y) override;
    void setAlpha(double alpha) override;
    // Ends all that it was doing.
    void clear() override;
    // Takes it off the screen for good.
    void remove() override;

private:
    void buildHitbox();
    Ref<Asset> makeFigure() const;
    void placeFigure();
    ClipAsset* clip() const;
    void setHovered(bool hovered);
    void onClick();
    void onTrigger();

    BattleField& _field;
    const Ref<NPCRef> _npcRef;
    const Ref<FamiliarRef> _familiarRef;
    int _health = 0, _shield = 0, _meter = 0, _timeElapsed = 0;
    // By ability id.
    std::map<int, int> _uses;
    std::vector<Ref<AbilityTile>> _tiles;
    Ref<Asset> _asset;
    std::function<void()> _onTrigger;
    Point _barOffset;
    bool _walking = false, _clickable = false, _hovered = false, _dragged = false, _removed = false;

    Sprite& figure = part<Sprite>("figure");
    Sprite& shadow = part<Sprite>("shadow");
    Sprite& unknown = part<Sprite>("unknown");
    Clip& turnIndicator = part<Clip>("turnIndicator");
};

using BattleEntities = std::vector<Ref<BattleEntity>>;

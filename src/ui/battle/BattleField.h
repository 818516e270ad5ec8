// The scene of a battle: the background, the combatants in their formation and depth order, the effects above them,
// and the playback speed. Its origin is in the middle of the screen, a little lowered onto the background's ground.
#pragma once

#include "model/battle/BattleType.h"
#include "runtime/net/Message.h"
#include "ui/battle/BattleEntity.h"

class BattleText;

class BattleField : public GameSprite {
public:
    static constexpr double ASSET_SCALE = 3;
    // Seconds for 300 pixels at speed 1.
    static constexpr double ENTITY_DEFAULT_MOVEMENT_SPEED = 0.5;
    static constexpr int BATTLE_SPEEDS[] = {1, 3, 5};

    // `records` are the combatants of the enter-battle message. With `scrolls` the background can move on for ever.
    BattleField(const Messages& records, const BattleVenue& venue, bool scrolls);

    static Ref<Asset> getDeathAsset();
    // Where the origin stands on the screen. Windows that lift combatants put their layer there.
    static Point origin();
    // The place of member `member` of `count` on a side; not yet rounded.
    static Point getFormationSpot(int member, int count, bool focused);
    // The centre of a side, and a place beyond the edge of the screen.
    static Point getSideCenter(bool focused);
    static double getOffscreenPosition(bool left);

    // Whether the attackers are the focused side.
    const bool attackerFocus;
    // The index into BATTLE_SPEEDS.
    int speedIndex = 0;
    // Every duration is divided by it when it starts.
    double getSpeed() const;
    // `pace` is the time for 300 pixels at speed 1.
    double getMovementDuration(Point from, Point to, double pace = ENTITY_DEFAULT_MOVEMENT_SPEED) const;

    // In the server's order, which is that of the places from the front to the back.
    const BattleEntities& entities() const { return _entities; }
    // Null for an unknown index.
    BattleEntity* getEntity(int index) const;
    // The one that an action record names.
    BattleEntity* entityOf(const Message& record) const;
    BattleEntities getTeam(bool attacker) const;
    BattleEntities getControlledEntities() const;
    // Whether more than one player controls combatants.
    bool realtime() const;

    // Lays newcomers out as a group, the living ones off the screen, and returns them. Known indices are skipped.
    BattleEntities addEntities(const Messages& records);
    void removeEntity(BattleEntity& entity);
    // Walks combatants to their homes one after another. `then` is called when the last is about half-way.
    void walkIn(const BattleEntities& entities, std::function<void()> then);
    // Gives the named combatants each other's places, and returns those who have a new home. None of them moves.
    BattleEntities reorder(const std::vector<int>& indices);
    // Gives a combatant back that a window has lifted.
    void takeBack(BattleEntity& entity) { entity.setLayer(*_figures); }
    // Calls `step` as soon as the combatant is idle, perhaps at once. It replaces a wait that is pending.
    void whenIdle(BattleEntity& entity, std::function<void()> step);

    // Null without a background.
    Asset* background() const { return _background.get(); }
    // Lets the focused side walk on while the background passes.
    void scroll(std::function<void()> then);
    // Holds projectiles and effects, above the combatants and below the texts.
    Sprite& effects() const { return *_effects; }
    // Floating texts that belong together.
    using Texts = std::vector<Ref<BattleText>>;
    // Shows them. Older ones that they would cover, also those of a neighbour, move up above them.
    void showTexts(const Texts& texts);

    void center() override;
    void clear() override;

private:
    void buildBackground(const BattleVenue& venue, bool scrolls);
    void playBackground();
    void layOut(const BattleEntities& group, bool focused);
    BattleEntities updateHomes(const BattleEntities& entities);
    void onFrame();
    void updateDepths();

    const Ref<Sprite> _backdrop = make<Sprite>(), _figures = make<Sprite>(), _effects = make<Sprite>();
    Ref<Asset> _background;
    // Whether the field rests on a mirrored copy of the background.
    bool _mirrored = false;
    BattleEntities _entities;
    std::vector<Texts> _texts;
    Weak<BattleEntity> _awaited;
    std::function<void()> _whenIdle;
};

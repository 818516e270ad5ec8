// Offers a beaten familiar: it walks into the light, and the player persuades it, bribes it, looks at it or lets it go.
// What comes of that is played by the battle.
#pragma once

#include "ui/battle/BattleEntity.h"

class ServiceRef;
struct Purchase;

class BattleCaptureWindow : public GameSprite {
public:
    // Whether the tables have the combatant's familiar, its rarity and both of its services.
    static bool canOffer(const BattleEntity& entity);

    // `declined` is called when the player lets it go.
    BattleCaptureWindow(BattleField& field, BattleEntity& entity, std::function<void()> declined);
    ~BattleCaptureWindow() override;

    void center() override;
    // Gives the combatant back, at the point that it has reached.
    void remove() override;

private:
    struct Offer;

    void showTexts();
    void showCosts();
    void walkIn();
    void checkTutorial();
    void purchase(const Offer& offer);
    void accept(const Purchase& purchase);
    void decline();

    static const Offer PERSUADE, BRIBE;

    const Ref<BattleField> _field;
    const Ref<BattleEntity> _entity;
    FamiliarRef& _familiar;
    const std::function<void()> _declined;
    // False once the guide has pointed at the persuade button.
    bool _confirm = true;
    Sprite& backdrop = part<Sprite>("backdrop");
    Sprite& container = part<Sprite>("container");
    Sprite& layer = part<Sprite>("layer");
};

// Chooses an area of the guild hall and steps through its decorations. A change shows at once, and is saved a moment
// after the last one. While the bar is on the screen, the chosen area glows.
#pragma once

#include "model/guild/GuildHallBook.h"
#include "ui/game/GameSprite.h"

class Dropdown;
class Instance;
class Timer;

// Sends Event::CHANGE when saving() changes.
class InstanceGuildHallEditBar : public GameSprite {
public:
    // In milliseconds.
    static constexpr int SAVE_DELAY = 500;

    // The bar is disabled until it knows the guild's level.
    explicit InstanceGuildHallEditBar(Instance& instance);
    ~InstanceGuildHallEditBar() override;

    Instance& instance;

    void setGuildLevel(int level);
    // Whether a change still waits to be sent.
    bool saving() const;

private:
    // Both are null where there is nothing to choose.
    Ref<GuildHallCosmeticTypeRef> getSelectedType() const;
    Ref<GuildHallCosmeticRef> getSelectedCosmetic() const;
    std::vector<Ref<GuildHallCosmeticRef>> getChoice() const;

    void adjustSelectedType(int step);
    void adjustSelectedCosmetic(int step);
    void updateSelectedType();
    void updateSelectedCosmetic();
    void clearGlowingObjects();
    void onRemoved();
    void saveData();

    const std::vector<Ref<GuildHallCosmeticTypeRef>> _areas;
    Dropdown& dropdown;
    const Ref<Timer> _saveTimer;
    std::vector<Weak<DisplayObject>> _glowing;
    int _guildLevel = 1;
};

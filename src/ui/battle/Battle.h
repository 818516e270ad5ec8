// The screen of every battle. The server computes the fight; this plays its queue of actions back, sends the player's
// choices, and sends Event::COMPLETE when the player has closed the end view.
#pragma once

#include "model/battle/BattleQueue.h"
#include "model/battle/BattleTeamData.h"
#include "runtime/time/Patience.h"
#include "ui/battle/BattleField.h"

class BattleBlows;
class BattleCaptures;
class BattleClock;
class BattleControls;
class BattleEnding;
class BattleRoster;

class Battle : public GameSprite, public BattleType {
public:
    // For floating labels: the distance between two of them, and their sizes.
    static constexpr double TEXT_OFFSET = 30, TEXT_SCALE = 0.8, TEXT_SCALE_SMALL = 0.6;
    static constexpr int WATCHDOG_SECONDS = 60, MOST_RESULT_REQUESTS = 2;

    // The local settings as they were when the battle was made.
    struct Settings {
        Settings();
        bool text, effects, animations, autoEnrage, autoPilotDeathDisable;
    };

    // Null for an enter-battle message without combatants or without a queue.
    static Ref<Battle> fromMessage(const Message& entry);
    explicit Battle(const Message& entry);
    ~Battle() override;

    const int type;
    const bool replay, allowSwitch;
    const Settings settings;
    const BattleVenue venue;
    const Ref<BattleQueue> queue;
    const Ref<BattleField> field;
    // Whether several players take part, so that turns have a time limit.
    const bool realtime;
    std::optional<BattleTeamData> enemyPool;
    const Ref<BattleEnding> ending;
    const Ref<BattleControls> controls;

    // Walks the combatants in and begins the playback. Only the first call acts.
    void start();
    // Ends all that goes on. Nothing advances the queue or sends a request afterwards.
    void clear() override;

    // Whether the battle refuses the player's input.
    bool getLocked() const;
    // The combatant whose turn began last, or null; and whether the local character controls it.
    BattleEntity* currentEntity() const { return _current.get(); }
    bool getMyTurn() const { return _current && _current->controlled(); }
    // Whether the player may choose now.
    bool awaitsPlayer() const { return getMyTurn() && !getLocked(); }
    // Lets the player choose, or the server if the auto-pilot is on. Does nothing while the battle awaits no choice.
    void offerChoice();

    void removeEntity(BattleEntity& entity);

private:
    void play(const Message& record);
    void settle(const Message& record);
    void startTurn(const Message& record);
    void onDry();
    void requestResults();
    void update() override;
    void onWaitingChange();
    void onRefused(int command, int errorCode);
    void onWatchdog();
    void onAutoPilotChange();

    const Ref<BattleBlows> _blows;
    const Ref<BattleCaptures> _captures;
    const Ref<BattleClock> _clock;
    const Ref<BattleRoster> _roster;
    const Ref<Patience> _watchdog = make<Patience>(WATCHDOG_SECONDS);
    Ref<BattleEntity> _current;
    int _resultRequests = 0;
    // `_waiting` is true from a request of this battle until the next message. `_news`: an action has been played since
    // the auto-pilot last asked, so that it does not repeat a request that brought nothing.
    bool _started = false, _waiting = false, _news = false, _cleared = false;
};

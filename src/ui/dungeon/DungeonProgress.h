// How a run goes: what the messages of the server's room do to it, what it has led to, and the two dialogs that end it.
#pragma once

#include "extensions/DungeonExtension.h"
#include "model/fernwick/AnalyticsNames.h"
#include "ui/dialog/Loading.h"

class DialogWindow;
class Dungeon;
class DungeonEntity;

class DungeonProgress : public DungeonListener {
public:
    explicit DungeonProgress(Dungeon& dungeon) : _dungeon(dungeon) {}

    // One of the COMPLETE_TYPEs.
    const std::string& outcome() const { return _outcome; }
    bool defeated() const { return _outcome == COMPLETE_TYPE_LOSE; }
    // What the run's goal has given; the character has it already.
    const ItemDatas& rewards() const { return _rewards; }

    void doPlayerExit();
    // The player has left the server's room. Ends the run once.
    void end();
    // Neither opens while one of the two is open.
    void showComplete();
    void showCleared();

private:
    void onPlayerExit(int charID) override;
    void onPlayerDefeat(int charID) override;
    void onObjectAdd(int row, int column, const Message& record) override;
    void onObjectRemove(int row, int column, bool used) override;
    void onObjectDisable(int row, int column) override;
    void onEntityValues(int charID, const std::vector<Message>& records, bool display) override;
    void onEntityUpdate(int charID, int entityIndex, const Message& record) override;
    void onEntityOrder(int charID, const std::vector<int>& order) override;
    void onUseConsumable(int charID, int entityIndex, int consumablesLeft) override;
    void onDungeonComplete(const ItemDatas& rewards) override;
    void onItemsAdded(const ItemDatas& items) override;
    void onItemsRemoved(const ItemDatas& items) override;
    void onCurrency(const Message& balance) override;
    void onError(int errorCode) override;
    void onBusyChange() override;

    // An answer has come that may have held the party.
    void goOn();
    // Returns a member of a party, or null if the run does not have it.
    DungeonEntity* getEntity(int charID, int entityIndex) const;
    // Returns whether the member's health has risen.
    bool showGains(const DungeonEntity& entity, const Message& values) const;
    bool dialogOpen() const;

    Dungeon& _dungeon;
    std::string _outcome = COMPLETE_TYPE_QUIT;
    ItemDatas _rewards;
    // Covers the screen from the request to leave until its answer.
    Loading _exit;
    Weak<DialogWindow> _dialog;
};

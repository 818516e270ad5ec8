// A shared room: the town, a guild hall or the fishing place. The player walks in it, meets others and uses its
// objects. The server decides when it is entered and left.
#pragma once

#include <map>
#include <unordered_map>

#include "model/instance/InstanceRef.h"
#include "model/leaderboard/PreviousEventData.h"
#include "ui/grid/Grid.h"
#include "ui/instance/RoomMode.h"

class ArrivalPopups;
class GuildHallCosmeticRef;
class GuildHallData;
class InstanceActions;
class InstanceExtension;
class InstanceMessages;
class InstanceMovement;
class InstanceObject;
class InstancePlayer;

class Instance : public Grid {
public:
    // Screen pixels for each pixel of the art.
    static constexpr double OBJECT_SCALE = 3;
    // The hall's furnishing has changed.
    static constexpr EventType<Event> DATA_CHANGE{"DATA_CHANGE"};

    // Builds the room with all its players. Returns null if the data tables have no such room.
    static Ref<Instance> fromMessage(const Message& entry);

    Instance(const Ref<InstanceRef>& instanceRef, const Ref<InstanceExtension>& extension);
    ~Instance() override;

    const Ref<InstanceRef> instanceRef;
    // The room's connection to the server.
    const Ref<InstanceExtension> extension;
    // The control of the player's walking.
    const Ref<InstanceMovement> movement;
    // What the room's objects do when the player comes up to them.
    const Ref<InstanceActions> actions;
    const Ref<ArrivalPopups> popups;

    // How the guild has furnished the room, if it is its hall; null elsewhere.
    const Ref<GuildHallData>& data() const { return _data; }
    void setData(const Ref<GuildHallData>& data);
    // The decoration that the guild has chosen for a slot of its hall; null for any other row.
    Ref<GuildHallCosmeticRef> getCosmeticRef(const InstanceObjectRef& slot) const;
    // Adds the objects that belong to the furnishing and removes the others.
    void updateData();

    // Switches the room's input and controls to a mode. Only setRoomMode() calls it.
    RoomMode mode() const { return _mode; }
    void setMode(RoomMode mode);
    GameScreen* modeInterface() const { return _modeInterface.get(); }
    // The event whose best players stand on the objects of a type; null for none.
    const PreviousEventData* getPreviousEventData(int objectType) const;

    // Adds a player who is not there yet. An invalid record is logged and skipped.
    void addPlayer(const Message& record);
    void removePlayer(int charID);
    // Returns null for a player who is not in the room.
    InstancePlayer* getPlayer(int charID) const;

    void createObjectRef(const Ref<InstanceObjectRef>& objectRef);
    // Finds an object by the link in its row, in any case.
    InstanceObject* getObjectByLink(std::string_view link) const;
    std::vector<InstanceObject*> getObjectsByRefType(int type) const;

    // The assets that must load before the room can be shown.
    std::vector<Ref<Asset>> getAssets() const;
    // Downloads all art again, for artists.
    void reloadAssets();

    // Sets whether objects and players take presses. The ground always does.
    void setMouse(bool enabled);

    void clear() override;

protected:
    void created() override;

private:
    void setTiles();
    void showGround();
    void onShown();
    void onScreenUpdate();
    void onBack();
    void onForward();
    void updateObjectCollision(const GridObject& object, bool add) override;
    template <class T>
    std::vector<T*> objectsOf() const;

    // Keeps the data, and shows its leaders on the first object of the type.
    void setPreviousEventData(int objectType, std::optional<PreviousEventData> data);
    void addLinked(const std::vector<std::string>& links);

    const Ref<InstanceMessages> _messages;
    Ref<Asset> _asset;
    // By character id.
    std::unordered_map<int, Weak<InstancePlayer>> _players;
    // The rows that the hall's items and cosmetics bring in.
    std::vector<Ref<InstanceObjectRef>> _linked;
    // By the type of the objects that show them.
    std::map<int, PreviousEventData> _previousEvents;
    RoomMode _mode = RoomMode::NONE;
    // The controls of the present mode; and those of the edit mode, which are kept for the next time.
    Ref<GameScreen> _modeInterface, _hallInterface;
    Ref<GuildHallData> _data;
    bool _initialized = false;
};

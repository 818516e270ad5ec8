// A room that players share: the town, a guild's hall, the place to fish. The player walks in it, meets the others, and
// uses what stands there. The server says when it is entered and left.
#pragma once

#include <unordered_map>

#include "model/instance/InstanceRef.h"
#include "ui/grid/Grid.h"

class GuildHallCosmeticRef;
class GuildHallData;
class InstanceExtension;
class InstanceMovement;
class InstanceObject;
class InstancePlayer;

class Instance : public Grid {
public:
    // Screen pixels for each pixel of the art.
    static constexpr double OBJECT_SCALE = 3;

    // With everybody who is there. Nothing when the data tables have no such room.
    static Ref<Instance> fromMessage(const Message& entry);

    Instance(const Ref<InstanceRef>& instanceRef, const Ref<InstanceExtension>& extension);
    ~Instance() override;

    const Ref<InstanceRef> instanceRef;
    // Says and hears what happens in the room.
    const Ref<InstanceExtension> extension;
    // How the player walks in it.
    const Ref<InstanceMovement> movement;

    // How the guild has furnished the room, if it is its hall; nothing elsewhere.
    const Ref<GuildHallData>& data() const { return _data; }
    void setData(const Ref<GuildHallData>& data);
    // The decoration that the guild has chosen for a slot of its hall; null for any other row.
    Ref<GuildHallCosmeticRef> getCosmeticRef(const InstanceObjectRef& slot) const;

    // Puts somebody into the room, unless he is there already. What is no record of a player is told in the log.
    void addPlayer(const Message& record);
    void removePlayer(int charID);
    // Nothing for one who is not there.
    InstancePlayer* getPlayer(int charID) const;

    void createObjectRef(const Ref<InstanceObjectRef>& objectRef);
    // By the link in its row, in any case of letters.
    InstanceObject* getObjectByLink(std::string_view link) const;
    std::vector<InstanceObject*> getObjectsByRefType(int type) const;

    // What must have come before the room can be shown.
    std::vector<Ref<Asset>> getAssets() const;
    // Fetches all art anew, for those who draw it.
    void reloadAssets();

    // Whether things and people take presses. The ground does in any case.
    void setMouse(bool enabled);

    void clear() override;

protected:
    void created() override;

private:
    void setTiles();
    void showGround();
    void onShown();
    void onScreenUpdate();
    void updateObjectCollision(const GridObject& object, bool add) override;
    template <class T>
    std::vector<T*> objectsOf() const;

    // On all objects of a type.
    void showStatues(int type, const Message& event);
    // Brings in what belongs to the furnishing, and takes away what does not.
    void updateData();
    void addLinked(const std::vector<std::string>& links);

    Ref<Asset> _asset;
    // By character id.
    std::unordered_map<int, Weak<InstancePlayer>> _players;
    // The rows that the hall's items and cosmetics bring in.
    std::vector<Ref<InstanceObjectRef>> _linked;
    Ref<GuildHallData> _data;
    bool _initialized = false;
};

// One connected client and its player.
#pragma once

#include <deque>
#include <functional>
#include <string>

#include "runtime/net/MessagePeer.h"
#include "server/Family.h"

namespace world {

class GameServer;
class Player;

class Session : public Object {
public:
    // The instance is the part of the world that the client has connected to.
    Session(GameServer& server, Ref<MessageStream> stream, const std::string& instance);

    Player* player() const { return _player; }
    void setPlayer(Player* player) { _player = player; }
    const std::string& instance() const { return _instance; }

    // Sends a reply or a push; the client cannot tell them apart.
    template <class Command>
    void send(Family family, Command command, const Message& values = {}) {
        send(family, int(command), values);
    }
    void send(Family family, int command, Message values);
    // Sends a message of a room. `signature` holds the keys that name the room; faults never damage them.
    void sendInRoom(const char* extension, int action, const Message& values, const Message& signature, int room);
    void joinRoom(int id);
    void leaveRoom(int id);
    void disconnect();

private:
    void created() override;
    void onLogin(const ConnectionEvent& event);
    void onRequest(const ConnectionEvent& event);
    void onRoomRequest(const Message& message);
    void onLost();
    void post(const char* extension, const std::string& place, Message values, const Message& envelope, int room = 0);
    void enqueue(int delay, std::function<void()> send);
    void flush();

    GameServer& _server;
    const Ref<MessagePeer> _peer;
    const std::string _instance;
    Player* _player = nullptr;
    // Delayed messages and all that were sent after them, each with its time on the run clock.
    std::deque<std::pair<std::int64_t, std::function<void()>>> _outbox;
};

}  // namespace world

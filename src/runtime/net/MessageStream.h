// One end of a connection that carries messages. Nothing here blocks: run() sends and receives what it can, and
// dispatches all events.
#pragma once

#include <memory>
#include <string>

#include "runtime/base/EventDispatcher.h"
#include "runtime/net/Message.h"

class MessageEvent : public Event {
public:
    MessageEvent(EventType<MessageEvent> type, const Message& message) : Event(type), message(message) {}
    const Message& message;
};

class MessageStream : public EventDispatcher {
public:
    static constexpr EventType<Event> OPENED{"opened"};
    static constexpr EventType<MessageEvent> RECEIVED{"received"};
    // The connection failed or has ended. Sent once, and never after close().
    static constexpr EventType<Event> LOST{"lost"};

    MessageStream();
    ~MessageStream() override;

    // When encrypted, the server must prove its name to the authorities that this system trusts.
    void connect(const std::string& host, int port, bool encrypted);
    // Drops the message if the connection is closed.
    void send(const Message& message);
    void close();

    // Handles each event as a turn of its own. Optionally waits for the first one.
    static void run(int waitMilliseconds = 0);
    // Whether a connection is being made, or a message or a hang-up is on its way between two streams of this process.
    static bool inFlight();

private:
    friend class MessageListener;
    class Link;

    std::shared_ptr<Link> _link;
};

class StreamEvent : public Event {
public:
    StreamEvent(EventType<StreamEvent> type, Ref<MessageStream> stream) : Event(type), stream(std::move(stream)) {}
    const Ref<MessageStream> stream;
};

// Takes connections from this machine.
class MessageListener : public EventDispatcher {
public:
    // A listener must keep a reference to the stream, or the connection closes.
    static constexpr EventType<StreamEvent> ACCEPTED{"accepted"};

    // On a free port, if none is given.
    explicit MessageListener(int port = 0);
    ~MessageListener() override;

    int port() const;

private:
    class Acceptor;
    std::shared_ptr<Acceptor> _acceptor;
};

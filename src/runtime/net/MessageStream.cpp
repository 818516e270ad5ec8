#include "runtime/net/MessageStream.h"

#include <fcntl.h>
#include <fmt/format.h>

#include <asio.hpp>
#include <asio/ssl.hpp>
#include <deque>
#include <set>

#include "runtime/platform/Log.h"

using asio::awaitable;
using asio::use_awaitable;
using asio::ip::tcp;

namespace {

// The limit on unsent data for a peer that does not read.
constexpr std::size_t MAX_WAITING = 4 * Message::MAX_SIZE;
// A flood of messages must not keep the next frame waiting.
constexpr int MAX_EVENTS_PER_RUN = 200;

asio::io_context& context() {
    static asio::io_context context(1);
    return context;
}

asio::ssl::context& trust() {
    static asio::ssl::context trust = [] {
        asio::ssl::context made(asio::ssl::context::tls_client);
        made.set_default_verify_paths();
        made.set_verify_mode(asio::ssl::verify_peer);
        SSL_CTX_set_min_proto_version(made.native_handle(), TLS1_2_VERSION);
        return made;
    }();
    return trust;
}

}  // namespace

// The state of one connection. It outlives the stream until the last pending operation has ended.
// On the wire a message follows its size in four bytes.
class MessageStream::Link : public std::enable_shared_from_this<Link> {
public:
    explicit Link(MessageStream* owner) : _owner(owner), _socket(context()) { all().insert(this); }
    ~Link() { all().erase(this); }

    static std::set<Link*>& all() {
        static auto& links = *new std::set<Link*>;
        return links;
    }
    // The ports on which this process listens.
    static std::set<int>& listening() {
        static auto& ports = *new std::set<int>;
        return ports;
    }

    // Whether something is about to happen at this end, as far as this process can know.
    bool expecting() const {
        if (!_owner)
            return false;
        if (!_open)
            return !_peer.empty();
        if (const Link* other = otherEnd())
            return other->_sent > _received;
        // An end in this process that is not open is about to be accepted, or has hung up.
        return _inProcess;
    }

    void connect(const std::string& host, int port, bool encrypted) {
        _peer = fmt::format("{}:{}", host, port);
        _inProcess = listening().contains(port);
        start(connectAndReceive(host, port, encrypted));
    }

    void accept(tcp::socket socket) {
        _socket = std::move(socket);
        _peer = "a client";
        open();
        start(receive(_socket));
    }

    void send(std::string bytes) {
        if (!_open)
            return;
        if (bytes.size() > Message::MAX_SIZE || bytes.size() > MAX_WAITING - _waiting) {
            _fault = "too much to send";
            return hangUp();
        }
        std::uint32_t size = std::uint32_t(bytes.size());
        _waiting += size;
        ++_sent;
        _outgoing.push_back(std::string(reinterpret_cast<const char*>(&size), sizeof size) + std::move(bytes));
        if (_outgoing.size() == 1)
            start(_security ? transmit(*_security) : transmit(_socket));
    }

    void close() {
        _owner = nullptr;
        hangUp();
    }

private:
    using Security = asio::ssl::stream<tcp::socket&>;

    void open() {
        std::error_code ignored;
        _socket.set_option(tcp::no_delay(true), ignored);
        // A browser that the game opens would else hold the connection when the game has gone.
        fcntl(_socket.native_handle(), F_SETFD, FD_CLOEXEC);
        _port = _socket.local_endpoint(ignored).port();
        _peerPort = _socket.remote_endpoint(ignored).port();
        _open = true;
        if (Link* other = otherEnd())
            _inProcess = other->_inProcess = true;
    }

    // Null unless it is open and in this process.
    Link* otherEnd() const {
        for (Link* other : all())
            if (other->_open && other->_port == _peerPort && other->_peerPort == _port)
                return other;
        return nullptr;
    }

    // The pending operations end with an error, and with them the connection.
    void hangUp() {
        _open = false;
        std::error_code ignored;
        _socket.close(ignored);
    }

    // The end of the work by an error is the end of the connection.
    void start(awaitable<void> work) {
        asio::co_spawn(context(), std::move(work), [self = shared_from_this()](std::exception_ptr failure) {
            try {
                if (failure)
                    std::rethrow_exception(failure);
            } catch (const std::system_error& error) {
                self->lose(error.code().message());
            }
        });
    }

    void lose(const std::string& reason) {
        if (!_owner)
            return;
        trace(fmt::format("The connection with {} has ended: {}", _peer, _fault.empty() ? reason : _fault));
        MessageStream* owner = _owner;
        close();
        owner->dispatchEvent(LOST);
    }

    awaitable<void> connectAndReceive(std::string host, int port, bool encrypted) {
        tcp::resolver resolver(context());
        auto places = co_await resolver.async_resolve(host, std::to_string(port), use_awaitable);
        co_await asio::async_connect(_socket, places, use_awaitable);
        if (encrypted) {
            _security = std::make_unique<Security>(_socket, trust());
            _security->set_verify_callback(asio::ssl::host_name_verification(host));
            std::error_code isName;
            asio::ip::make_address(host, isName);
            if (isName)
                SSL_set_tlsext_host_name(_security->native_handle(), host.c_str());
            co_await _security->async_handshake(Security::client, use_awaitable);
        }
        if (!_owner)
            co_return;
        open();
        _owner->dispatchEvent(OPENED);
        if (_security)
            co_await receive(*_security);
        else
            co_await receive(_socket);
    }

    template <class Socket>
    awaitable<void> receive(Socket& socket) {
        for (;;) {
            std::uint32_t size;
            co_await asio::async_read(socket, asio::buffer(&size, sizeof size), use_awaitable);
            if (size > Message::MAX_SIZE)
                co_return lose("a message too large");
            std::string bytes(size, '\0');
            co_await asio::async_read(socket, asio::buffer(bytes), use_awaitable);
            std::optional<Message> message = Message::decode(bytes);
            if (!message)
                co_return lose("a message that cannot be read");
            ++_received;
            if (_owner)
                _owner->dispatchEvent(MessageEvent(RECEIVED, *message));
        }
    }

    template <class Socket>
    awaitable<void> transmit(Socket& socket) {
        for (; !_outgoing.empty(); _outgoing.pop_front()) {
            co_await asio::async_write(socket, asio::buffer(_outgoing.front()), use_awaitable);
            _waiting -= _outgoing.front().size() - sizeof(std::uint32_t);
        }
    }

    MessageStream* _owner;
    tcp::socket _socket;
    std::unique_ptr<Security> _security;
    std::string _peer;
    std::string _fault;
    bool _open = false, _inProcess = false;
    int _port = 0, _peerPort = 0;
    std::uint64_t _sent = 0, _received = 0;
    std::deque<std::string> _outgoing;
    std::size_t _waiting = 0;
};

MessageStream::MessageStream() : _link(std::make_shared<Link>(this)) {}

MessageStream::~MessageStream() {
    _link->close();
}

void MessageStream::connect(const std::string& host, int port, bool encrypted) {
    _link->connect(host, port, encrypted);
}

void MessageStream::send(const Message& message) {
    _link->send(message.encode());
}

void MessageStream::close() {
    _link->close();
}

void MessageStream::run(int waitMilliseconds) {
    context().restart();
    if (waitMilliseconds > 0 && context().run_one_for(std::chrono::milliseconds(waitMilliseconds)))
        Turn::end();
    for (int i = 0; i < MAX_EVENTS_PER_RUN && context().poll_one(); i++)
        Turn::end();
}

bool MessageStream::inFlight() {
    return std::ranges::any_of(Link::all(), &Link::expecting);
}

class MessageListener::Acceptor : public std::enable_shared_from_this<Acceptor> {
public:
    Acceptor(MessageListener* owner, int port)
        : _owner(owner),
          _acceptor(context(), tcp::endpoint(asio::ip::address_v4::loopback(), std::uint16_t(port))) {}

    int port() const { return _acceptor.local_endpoint().port(); }

    void accept() {
        _acceptor.async_accept([self = shared_from_this()](std::error_code error, tcp::socket socket) {
            if (!self->_owner)
                return;
            if (!error) {
                Ref<MessageStream> stream = make<MessageStream>();
                stream->_link->accept(std::move(socket));
                self->_owner->dispatchEvent(StreamEvent(ACCEPTED, stream));
            }
            self->accept();
        });
    }

    void close() {
        _owner = nullptr;
        _acceptor.close();
    }

private:
    MessageListener* _owner;
    tcp::acceptor _acceptor;
};

MessageListener::MessageListener(int port) : _acceptor(std::make_shared<Acceptor>(this, port)) {
    MessageStream::Link::listening().insert(this->port());
    _acceptor->accept();
}

MessageListener::~MessageListener() {
    MessageStream::Link::listening().erase(port());
    _acceptor->close();
}

int MessageListener::port() const {
    return _acceptor->port();
}

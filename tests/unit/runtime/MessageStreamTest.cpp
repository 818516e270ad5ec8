/*
 * Checks `MessageStream` and `MessageListener` over real connections on this machine. An `Ear`
 * writes what its stream tells into a string, and a `Host` makes one for each stream it accepts,
 * so the tests compare strings on both sides. Nothing here waits for the network by itself:
 * `comes` runs it until a condition holds. Bad bytes are sent through plain asio sockets, and the
 * encrypted server runs on a thread of its own, since its calls block.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <asio.hpp>
#include <asio/ssl.hpp>
#include <filesystem>
#include <thread>

#include "runtime/net/MessageStream.h"
#include "runtime/net/MessageText.h"

namespace {

// `as` keeps the name "n" and changes the type, so one key serves for numbers and texts.
constexpr MessageKey<int> NUMBER("n");
const std::string HOST = "127.0.0.1";

// Notes what a stream tells: "opened", the messages, "lost".
struct Ear : Object {
    explicit Ear(Ref<MessageStream> heard) : stream(std::move(heard)) {
        stream->addEventListener(MessageStream::OPENED, this, &Ear::onOpened);
        stream->addEventListener(MessageStream::RECEIVED, this, &Ear::onReceived);
        stream->addEventListener(MessageStream::LOST, this, &Ear::onLost);
    }
    void onOpened() { log += "opened "; }
    void onReceived(const MessageEvent& event) {
        log += toText(event.message) + " ";
        // Once `answer` is set, each message received is answered with it.
        if (answer)
            stream->send(*answer);
    }
    void onLost() { log += "lost "; }

    Ref<MessageStream> stream;
    std::string log;
    std::optional<Message> answer;
};

struct Host : Object {
    Host() { listener->addEventListener(MessageListener::ACCEPTED, this, &Host::onAccepted); }
    // Ears stand in the order of acceptance, so `ears[0]` belongs to the first client. An accepted
    // stream does not tell "opened"; its log begins with the first message.
    void onAccepted(const StreamEvent& event) { ears.push_back(make<Ear>(event.stream)); }

    Ref<MessageListener> listener = make<MessageListener>();
    std::vector<Ref<Ear>> ears;
};

// Lets the network run until it is so, or for ten seconds.
template <class Condition>
bool comes(Condition condition) {
    for (int i = 0; i < 1000 && !condition(); i++)
        MessageStream::run(10);
    return condition();
}

Ref<Ear> connectTo(int port, bool encrypted = false) {
    Ref<MessageStream> stream = make<MessageStream>();
    stream->connect(HOST, port, encrypted);
    // The network is not run between `connect` and this line, so the `Ear` listens before `comes`
    // lets the connection go on.
    return make<Ear>(stream);
}

TEST(MessageStream, CarriesMessagesBothWaysAndTellsTheEndOnce) {
    Ref<Host> host = make<Host>();
    Ref<Ear> client = connectTo(host->listener->port());
    ASSERT_TRUE(comes([&] { return client->log == "opened " && host->ears.size() == 1; }));
    Ref<Ear> server = host->ears[0];

    // One mebibyte between two small messages shows that a message in many pieces is put together
    // again and the order kept.
    std::string large(1 << 20, 'x');
    client->stream->send(Message().put(NUMBER, 1));
    client->stream->send(Message().put(NUMBER.as<std::string>(), large));
    client->stream->send(Message().put(NUMBER, 3));
    EXPECT_TRUE(comes([&] { return server->log == "{n: 1} {n: \"" + large + "\"} {n: 3} "; }));
    server->stream->send(Message().put(NUMBER, 4));
    EXPECT_TRUE(comes([&] { return client->log == "opened {n: 4} "; }));

    server->log.clear();
    server->stream->close();
    EXPECT_TRUE(comes([&] { return client->log == "opened {n: 4} lost "; }));
    // Sending on a lost stream must do nothing, and the extra run gives a second "lost" the time
    // to show itself.
    client->stream->send(Message());
    MessageStream::run(20);
    EXPECT_EQ(client->log, "opened {n: 4} lost ");
    // The side that calls `close` is not told "lost"; only the other one is.
    EXPECT_EQ(server->log, "");
}

TEST(MessageStream, TellsThatNobodyListens) {
    int port = make<MessageListener>()->port();
    // The listener has no owner left but lives until the turn ends. Only then is its port free,
    // with nobody behind it.
    Turn::end();
    Ref<Ear> client = connectTo(port);
    EXPECT_TRUE(comes([&] { return client->log == "lost "; }));
}

TEST(MessageStream, EndsWhenMoreIsToBeSentThanTheOtherSideTakes) {
    Ref<Host> host = make<Host>();
    Ref<Ear> client = connectTo(host->listener->port());
    ASSERT_TRUE(comes([&] { return host->ears.size() == 1; }));
    // The text alone has `MAX_SIZE` bytes, so with its name the message is longer than that.
    host->ears[0]->answer = Message().put(NUMBER.as<std::string>(), std::string(Message::MAX_SIZE, 'x'));
    client->stream->send(Message());
    EXPECT_TRUE(comes([&] { return client->log == "opened lost " && host->ears[0]->log == "{} lost "; }));
}

TEST(MessageStream, DropsWhoSendsWhatIsNoMessageAndServesTheOthers) {
    Ref<Host> host = make<Host>();
    Ref<Ear> good = connectTo(host->listener->port());
    ASSERT_TRUE(comes([&] { return host->ears.size() == 1; }));

    const std::string BAD[] = {
        std::string("\xff\xff\xff\xff", 4),          // larger than any message
        std::string("\x02\x00\x00\x00\x05\x00", 6),  // five values announced, none there
        std::string("\x09\x00\x00\x00\x00", 5),      // cut
        std::string("\x00\x00\x00\x00", 4),          // empty
    };
    for (const std::string& bytes : BAD) {
        asio::io_context context;
        asio::ip::tcp::socket socket(context);
        // The system completes the connection before the host has accepted it, so this blocking
        // call returns although the network is not being run.
        socket.connect({asio::ip::address_v4::loopback(), std::uint16_t(host->listener->port())});
        asio::write(socket, asio::buffer(bytes));
        // Ends the sending side. Without it the cut packet, which announces nine bytes and brings
        // one, would look like one still on its way.
        socket.shutdown(asio::ip::tcp::socket::shutdown_send);
        std::size_t count = host->ears.size();
        // The size is compared first, so that `back()` is the ear of this connection and not of an
        // earlier one.
        EXPECT_TRUE(comes([&] { return host->ears.size() > count && host->ears.back()->log == "lost "; }));
    }
    good->stream->send(Message().put(NUMBER, 1));
    EXPECT_TRUE(comes([&] { return host->ears[0]->log == "{n: 1} "; }));
}

// Serves one encrypted connection: it sends one message and waits for the client to go.
class SecureHost {
public:
    // The thread starts in the body, when all members are built, and uses them until the
    // destructor joins it. Errors after the accept go into `error`, since an exception leaving the
    // thread would end the process.
    explicit SecureHost(const std::string& certificate) : _security(asio::ssl::context::tls_server) {
        _security.use_certificate_file(certificate, asio::ssl::context::pem);
        _security.use_private_key_file(certificate, asio::ssl::context::pem);
        _thread = std::thread([this] {
            std::error_code error;
            asio::ssl::stream<asio::ip::tcp::socket> stream(_acceptor.accept(), _security);
            stream.handshake(stream.server, error);
            std::string bytes = Message().put(NUMBER, 7).encode();
            // A packet is its length in four bytes, lowest first, and then the message. Filling
            // only the first byte is enough for a message this short.
            asio::write(stream, asio::buffer(std::string{char(bytes.size()), 0, 0, 0} + bytes), error);
            // The client sends nothing, so this returns when the client closes the connection.
            asio::read(stream, asio::buffer(bytes), error);
        });
    }
    // Waits for the thread, and so needs a client that has connected and gone again; otherwise the
    // accept or the read would block it.
    ~SecureHost() { _thread.join(); }
    int port() const { return _acceptor.local_endpoint().port(); }

private:
    asio::io_context _context;
    asio::ssl::context _security;
    asio::ip::tcp::acceptor _acceptor{_context, {asio::ip::address_v4::loopback(), 0}};
    std::thread _thread;
};

TEST(MessageStream, EncryptsAndBelievesOnlyATrustedServerOfTheRightName) {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("ormsgate-{}", getpid());
    std::filesystem::create_directories(folder);
    // Puts the certificate and its key into one file, because `SecureHost` loads both from the
    // same path.
    auto certificate = [&](const std::string& name, const std::string& host) {
        std::string file = folder / name;
        std::string command = fmt::format(
            "openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes -subj /CN=test -days 2 "
            "-addext subjectAltName={0} -keyout {1}.key -out {1} 2>/dev/null && cat {1}.key >>{1}",
            host, file);
        EXPECT_EQ(std::system(command.c_str()), 0);
        return file;
    };
    std::string right = certificate("right", "IP:127.0.0.1"), elsewhere = certificate("elsewhere", "DNS:elsewhere");
    std::string unknown = certificate("unknown", "IP:127.0.0.1"), trusted = folder / "trusted";
    ASSERT_EQ(std::system(fmt::format("cat {} {} >{}", right, elsewhere, trusted).c_str()), 0);
    // OpenSSL takes its default list of certificates from this file, so it must be set before the
    // first client connects.
    setenv("SSL_CERT_FILE", trusted.c_str(), 1);

    // Each refused case fails in one point only: "elsewhere" is on the list but has another name,
    // "unknown" has the right address but is not on the list.
    const std::pair<std::string, std::string> CASES[] = {
        {right, "opened {n: 7} "}, {elsewhere, "lost "}, {unknown, "lost "}};
    for (const auto& [file, expected] : CASES) {
        SecureHost host(file);
        Ref<Ear> client = connectTo(host.port(), true);
        EXPECT_TRUE(comes([&] { return client->log == expected; })) << file << ": " << client->log;
        // Must come before `host` goes out of scope, whose destructor waits for the client to
        // leave.
        client->stream->close();
        MessageStream::run(10);
    }
    unsetenv("SSL_CERT_FILE");
    std::filesystem::remove_all(folder);
}

}  // namespace

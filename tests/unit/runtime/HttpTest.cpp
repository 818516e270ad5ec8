/*
 * Runs a real HTTP server in its own thread and sends it requests through Http, checking progress,
 * forms, redirects, failures, time limits and owners. runUntil calls Http::run again and again
 * until its condition holds, while callbacks put the responses into answers. The server has to be
 * listening before a test begins, and open requests have to be dropped before it is stopped. Time
 * limits follow RunClock, which a test steps by hand; the server and the waiting loop use real
 * time.
 */
#include "runtime/net/Http.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <chrono>
#include <thread>

#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

using namespace std::chrono_literals;

struct HttpTest : testing::Test {
    HttpTest() {
        RunClock::step(0);
        server.set_keep_alive_max_count(1);  // or else its end waits for ours
        server.Get("/picture one", [](const httplib::Request&, httplib::Response& response) {
            response.set_content(std::string(100'000, 'x'), "image/png");
        });
        server.Post("/form", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.get_param_value("text") + "/" + request.get_param_value("more"), "text/plain");
        });
        server.Get("/moved", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("/picture%20one");
        });
        server.Get("/file", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("file:///etc/hostname");
        });
        server.Get("/elsewhere", [this](const httplib::Request&, httplib::Response& response) {
            response.set_redirect(elsewhere() + "/moved");
        });
        server.Get("/silent", [this](const httplib::Request&, httplib::Response&) {
            // Gives no answer while the test runs. asked tells the test that the request has
            // arrived, and stopping lets the handler return, or else the server's thread could not
            // end.
            for (asked = true; !stopping;)
                std::this_thread::sleep_for(1ms);
        });
        // The system picks a free port, so test runs at the same time do not collide.
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { server.listen_after_bind(); });
        // A stop() before that would be lost.
        while (!server.is_running())
            std::this_thread::yield();
    }
    ~HttpTest() override {
        // The order matters: a silent handler is released first, then the requests are dropped,
        // and stop makes listen_after_bind return, without which join would wait for ever.
        stopping = true;
        Http::clear();
        server.stop();
        thread.join();
        RunClock::reset();
    }

    // Reaches the same server, by an address that does not count as this machine's.
    std::string elsewhere() const { return "http://0.0.0.0" + address.substr(address.rfind(':')); }
    void send(HttpRequest request) {
        // A bare path gets the server's address put before it, while a full address is left as it
        // is.
        if (!request.url.starts_with("http"))
            request.url = address + request.url;
        Http::send(request, owner.get(), [this](const HttpResponse& response) { answers.push_back(response); });
    }
    // Until the condition holds, or far too long.
    void runUntil(std::function<bool()> condition) {
        for (auto end = std::chrono::steady_clock::now() + 10s; !condition();) {
            // A failed ASSERT leaves this function only, so the calling test goes on and its own
            // checks fail after it.
            ASSERT_LT(std::chrono::steady_clock::now(), end);
            Http::run();
            std::this_thread::sleep_for(1ms);
        }
    }
    HttpResponse answerTo(HttpRequest request) {
        answers.clear();
        send(std::move(request));
        runUntil([] { return !Http::busy(); });
        // No answer, or more than one, becomes a response with an error text of its own, so the
        // caller's check fails with a reason.
        return answers.size() == 1 ? answers[0] : HttpResponse{.error = "not one answer"};
    }

    httplib::Server server;
    std::thread thread;
    std::string address;
    // Atomic because the server's thread and that of the test both use them.
    std::atomic<bool> stopping = false, asked = false;
    Ref<Object> owner = make<Object>();
    std::vector<HttpResponse> answers;
};

TEST_F(HttpTest, FetchesAndTellsHowFarItIs) {
    std::size_t reached = 0, whole = 0;
    Http::send(
        {.url = address + "/picture one"}, owner.get(),
        [&](const HttpResponse& response) {
            EXPECT_TRUE(response.ok) << response.error;
            // The last report of progress has to come before the response and to cover the whole
            // body.
            EXPECT_EQ(response.body.size(), reached);
        },
        [&](std::size_t received, std::size_t total) {
            EXPECT_GT(received, reached);
            reached = received;
            whole = total;
        });
    runUntil([] { return !Http::busy(); });
    EXPECT_EQ(reached, 100'000u);
    EXPECT_EQ(whole, 100'000u);
    // The redirect is followed, so this is the size of the picture.
    EXPECT_EQ(answerTo({.url = "/moved"}).body.size(), 100'000u);
}

TEST_F(HttpTest, ReachesThisMachineWithoutTheProxy) {
    // Nothing is expected to listen on port 1, so a request sent by way of this proxy would fail.
    setenv("http_proxy", "http://127.0.0.1:1/", 1);
    EXPECT_TRUE(answerTo({.url = "/picture one"}).ok);
    unsetenv("http_proxy");
}

TEST_F(HttpTest, PostsForms) {
    // Characters with a meaning in encoded forms, and one of several bytes, have to come back
    // unchanged.
    EXPECT_EQ(answerTo({.url = "/form", .form = {{"text", "a&b=c +%"}, {"more", "灯"}}}).body, "a&b=c +%/灯");
}

TEST_F(HttpTest, TellsEveryFailure) {
    // The status is kept even when the request fails: 302 for a redirect to a file, which is not
    // followed, and 200 for a body one byte over the limit. The last case adds a digit to the
    // port, so that 40000, say, becomes 400000 and lies beyond the highest port; no server is
    // reached and the status is 0.
    struct Case {
        HttpRequest request;
        int status;
    } cases[] = {{{.url = "/missing"}, 404},
                 {{.url = "/file"}, 302},
                 {{.url = "/picture one", .maxBytes = 99'999}, 200},
                 {{.url = "0/no such port"}, 0}};
    for (const Case& c : cases) {
        HttpResponse answer = answerTo(c.request);
        EXPECT_FALSE(answer.ok) << c.request.url;
        EXPECT_EQ(answer.status, c.status) << c.request.url;
        EXPECT_NE(answer.error, "") << c.request.url;
    }
}

TEST_F(HttpTest, GivesUpOnSilence) {
    send({.url = "/silent", .timeoutSeconds = 5});
    // Waits in real time until the server has the request, so that what follows is silence and not
    // a slow connection.
    runUntil([this] { return asked.load(); });
    const auto pass = [](int milliseconds) {
        RunClock::step(milliseconds);
        Timers::run();
        Http::run();
    };
    // The hour counts as no more than one of the five seconds. The three passes after it make
    // four, still without an answer, and the next one is the fifth, at which the request fails.
    pass(3600000);  // the device sleeps
    for (int second = 2; second < 5; ++second)
        pass(1000);
    EXPECT_EQ(answers.size(), 0u);
    pass(1000);
    ASSERT_EQ(answers.size(), 1u);
    EXPECT_FALSE(answers[0].ok);
}

TEST_F(HttpTest, EndsWithItsOwner) {
    send({.url = "/picture one"});
    // A request can end in two ways: here its callbacks are cancelled, and further down its owner
    // is destroyed.
    cancelCallbacks(owner.get());
    EXPECT_FALSE(Http::busy());
    send({.url = "/picture one"});
    owner.reset();
    Turn::end();
    EXPECT_FALSE(Http::busy());
    // Some fifty more rounds give a late answer time to arrive; none may.
    runUntil([n = 0]() mutable { return ++n == 50; });
    EXPECT_EQ(answers.size(), 0u);

    // Removes timers left from before, so that the check at the end speaks of the last request
    // alone.
    Timers::clear();
    owner = make<Object>();
    send({.url = "/silent"});
    runUntil([this] { return asked.load(); });
    cancelCallbacks(owner.get());
    EXPECT_FALSE(Http::busy());
    // A negative value says that no timer is waiting.
    EXPECT_LT(Timers::untilNext(), 0) << "its time limit ends, too";
}

TEST_F(HttpTest, SendsOnlyWhatIsPublicUnencryptedToOtherMachines) {
    // The second address begins at this machine and is redirected to the other one, so the rule
    // has to hold for the target of a redirect as well.
    for (const std::string& url : {elsewhere() + "/moved", address + "/elsewhere"}) {
        EXPECT_EQ(answerTo({.url = url}).error, "The address is not https") << url;
        EXPECT_TRUE(answerTo({.url = url, .allowPlain = true}).ok) << url;
    }
}

}  // namespace

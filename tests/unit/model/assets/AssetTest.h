// A content host on this machine that serves the world's art.
#pragma once

#include <gtest/gtest.h>
#include <httplib.h>

#include <chrono>
#include <thread>

#include "model/assets/AssetLoader.h"
#include "model/platform/AppInfo.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/time/Timer.h"

// The constructor starts a real HTTP server on a thread of its own and points contentUrl at it;
// load() then drives the client's timers and requests from the test's thread. `requests` is filled
// on the server's side, so reading it while downloads run needs `mutex`.
struct AssetTest : testing::Test {
    AssetTest() {
        server.set_mount_point("/", packageFolder().parent_path() / "content");
        // Each connection is closed after one request, so none stays open and idle between
        // downloads.
        server.set_keep_alive_max_count(1);
        // Unhandled passes the request on to the mounted folder, so noting the path changes
        // nothing in the answer.
        server.set_pre_routing_handler([this](const httplib::Request& request, httplib::Response&) {
            const std::lock_guard lock(mutex);
            requests.push_back(request.path);
            return httplib::Server::HandlerResponse::Unhandled;
        });
        // The system picks a free port. Binding comes before the thread starts, so the port is
        // known when contentUrl is built.
        const int port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        // A stop() before that would be lost.
        while (!server.is_running())
            std::this_thread::yield();
        AppInfo::init({{"contentUrl", "http://127.0.0.1:" + std::to_string(port) + "/"}}, "");
        // Downloads that earlier tests started and did not wait for.
        Timers::clear();
        Http::clear();
        AssetLoader::clearCache();
        Turn::end();
        setLogSink([this](const std::string& line) { log.push_back(line); });
    }
    ~AssetTest() override {
        // The sink writes to a member of this fixture, so it goes before the members do.
        setLogSink(nullptr);
        AssetLoader::clearCache();
        AppInfo::clear();
        // stop() makes listen_after_bind() return, without which join() would wait forever.
        server.stop();
        thread.join();
    }

    // Returns once no request is busy and no timer is pending, which untilNext() tells by a
    // negative number. The deadline's ASSERT leaves only load(), not the test that called it.
    void load() {
        for (auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
             Http::busy() || Timers::untilNext() >= 0;) {
            ASSERT_LT(std::chrono::steady_clock::now(), end);
            Timers::run();
            Http::run();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    httplib::Server server;
    std::mutex mutex;
    std::thread thread;
    std::vector<std::string> requests, log;
};

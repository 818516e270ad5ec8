// Asks a service that may wait for a person, or never answer at all.
#pragma once

#include <asio/packaged_task.hpp>
#include <asio/post.hpp>
#include <asio/thread_pool.hpp>
#include <atomic>
#include <chrono>
#include <functional>
#include <future>

// Another thread asks, one question after the other, and the program waits for an answer only for a moment.
class SlowService {
public:
    explicit SlowService(std::chrono::milliseconds patience) : _patience(patience) {}

    // Returns an empty answer if none comes in time. The question is asked all the same.
    template <class Answer>
    Answer ask(std::function<Answer()> question) {
        // While an earlier question is still open, this one would wait in vain.
        const std::chrono::milliseconds patience = _open++ ? std::chrono::milliseconds(0) : _patience;
        std::future<Answer> answer = asio::post(_thread, std::packaged_task<Answer()>([=, this] {
                                                    Answer found = question();
                                                    --_open;
                                                    return found;
                                                }));
        return answer.wait_for(patience) == std::future_status::ready ? answer.get() : Answer();
    }

private:
    const std::chrono::milliseconds _patience;
    std::atomic<int> _open = 0;
    // Its destructor waits for the last answer.
    asio::thread_pool _thread{1};
};

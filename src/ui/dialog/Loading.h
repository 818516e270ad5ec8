// Covers the screen while its owner waits for something. The cover stands until the last wait has ended.
//
//   Loading _loading;
//   _loading.start();
//   …
//   _loading.stop();
#pragma once

#include <functional>
#include <string>

#include "runtime/base/Object.h"

class LoadingWindow;

struct LoadingOptions {
    // Stands below the title; the latest wait's text is shown.
    std::string text = {};
    // Whether the connection ends if the wait lasts too long.
    bool timeout = true;
    // What happens then in its place, for a wait that the game can do without. It must end the wait.
    std::function<void()> giveUp = {};
    // How dark everything else becomes, and whether it does so slowly. The first wait decides.
    double dim = 0.75;
    bool fade = false;
};

class Loading {
public:
    Loading() = default;
    Loading(const Loading&) = delete;
    Loading& operator=(const Loading&) = delete;
    ~Loading() { stop(); }

    // Starts anew if the wait is under way. Without effect once the connection is lost, so that its notice is seen.
    void start(const LoadingOptions& options = {});
    void stop();
    // Lets the next scene end the wait, which has its full time again. Without effect if the scene has come already.
    void leaveToScene();

private:
    Weak<LoadingWindow> _window;
    int _wait = 0;
};

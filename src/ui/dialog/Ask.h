// Asks the server for a screen and sees to everything around it: the screen is switched off, the loading window stands
// until the answer comes, and an error shows as a dialog.
//
//   ask(FriendDALC::doSendRequest(name), {.asker = this, .show = [this](const Message& answer) { … }});
//
// An answer has two halves. What it changes in the character happens in any case; what it shows goes with the asker.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "dalcs/Request.h"

class GameScreen;

struct Ask {
    GameScreen* asker = nullptr;
    // What the loading window says; nothing in place of it leaves that window out.
    std::optional<std::string> loading = "";
    // How dark everything else becomes.
    double dim = 0.75;
    std::function<void(const Message& answer)> apply = {};
    std::function<void(const Message& answer)> show = {};
    // In place of the error dialog; it belongs to the asker, too.
    std::function<void(int errorCode)> failed = {};
};

void ask(const Ref<Request>& request, const Ask& ask);

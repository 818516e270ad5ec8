// Sends a request for a window and sees to everything around it: the window is disabled, the loading window stands
// until the reply comes, and an error shows as a dialog.
//
//   ask(*this, FriendDALC::doSendRequestByName(name), {.show = [this](const Message& reply) { … }});
//
// A reply has two halves. What it changes in the character always happens; what it shows ends with the owner. Both end
// with the login. A request that belongs to no window has me() as its owner; what it shows ends with the scene.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "dalcs/Request.h"

struct Ask {
    // Whether an owner that is a screen is disabled until the reply or another scene comes.
    bool disable = true;
    // The text of the loading window; std::nullopt for no such window.
    std::optional<std::string> loading = "";
    // How dark the loading window makes everything else.
    double dim = 0.75;
    // Whether the loading window stays after a success, for the push that follows to take it down.
    bool keepLoading = false;

    // The character's half: `always` runs first and also on an error, `apply` on a success. Both run even if the owner
    // is gone, so they must not use it. The only window for them to open is the list of received items.
    Request::Answered always = {};
    Request::Answered apply = {};

    // The owner's half: `show` runs after `apply`; `failed` runs in place of the error dialog.
    Request::Answered show = {};
    // Without a loading window it also runs when no answer comes in time, with ErrorCode::NO_ANSWER. With one, the
    // connection ends then.
    std::function<void(int errorCode)> failed = {};
};

void ask(Object& owner, const Ref<Request>& request, const Ask& ask = {});

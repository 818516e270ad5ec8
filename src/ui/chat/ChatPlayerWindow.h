// The moderators' tools for one player: mute, unmute, and the ways to the profile, a conversation and earlier mutes.
#pragma once

#include "dalcs/Request.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/game/GameSpriteWindow.h"

class ChatPlayerWindow : public GameSpriteWindow {
public:
    // `log` is the HTML of the chat that the moderator is looking at. It is stored with a mute.
    ChatPlayerWindow(int charID, const std::string& name, const std::string& log = {});

    int charID() const { return _charID; }

private:
    void requestInfo();
    void showInfo(int mutes, bool muted);
    void doMute();
    void doUnmute();
    void send(const Ref<Request>& request, const std::string& success);

    const int _charID;
    const std::string _name, _log;
    // What the duration field offers, in seconds.
    const std::vector<int> _durations;

    Dropdown& duration;
    Dropdown& reason;
};

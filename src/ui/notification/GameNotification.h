// The banner at the top of the screen. It shows notices one at a time, in the order of their arrival: most for a time
// that grows with their length, those with buttons until they are answered. While a window is open, it rests at the
// lower edge, where windows have no controls.
//
//   notifications().addToQueue({Notice::TYPE_PLAYER_LOGIN, charID, Util::verbatim(name)});
#pragma once

#include <array>

#include "model/notification/Notice.h"
#include "ui/game/GameSprite.h"

class Queue;

class GameNotification : public GameSprite {
public:
    GameNotification();
    ~GameNotification() override;

    // Drops a notice that the settings filter out or that cannot be read.
    void addToQueue(const Notice& notice);
    // Drops the waiting notices of a type, and ends the one that shows if it is of that type. With a guild, only
    // invitations to that guild go.
    void removeNotificationType(int type, int guildID = 0);
    // The type of the notice that shows; -1 for none.
    int type() const { return _notice ? _notice->type : -1; }
    // Moves the banner to where it is not in the way. Call it when windows or the scene have changed.
    void settle();

    // Drops the waiting notices and leaves the screen.
    void clear() override;

private:
    void center() override;
    void show(const Notice& notice, const std::string& text);
    void showMessage(const std::string& text, double buttonsWidth);
    void fadeMessage();
    void onAnswer(int button);
    void onNamePress();
    void lightName(double brightness);
    void end();
    void checkSettled();
    void onQueueComplete();
    double bgWidth() const { return bg.width(); }
    void setBgWidth(double width);

    const Ref<Queue> _queue;
    std::optional<Notice> _notice;
    // Whether it rests at the lower edge.
    bool _low = false;
    Ref<Sprite> _message;

    DisplayObject& bg = part<DisplayObject>("bg");
    DisplayObject& nameArea = part<DisplayObject>("nameArea");
    const std::array<DisplayObject*, 3> buttons{&part<DisplayObject>("leftBtn"), &part<DisplayObject>("middleBtn"),
                                                &part<DisplayObject>("rightBtn")};
};

// The banner of this login.
GameNotification& notifications();

// Which of the shop's changing offers is on for the player, and until when. Then it asks the server for the next.
#pragma once

#include "runtime/base/Object.h"

class Character;
class Deadline;
class Message;

class ShopRotation : public Object {
public:
    // Its changes are told by the character.
    explicit ShopRotation(Character& character);
    ~ShopRotation() override;

    // Below 0 before the server has told it.
    int id() const { return _id; }
    // Below 0 while the next offer is ahead, then 0.
    double milliseconds() const;
    int seconds() const;

    // Takes what a message says of it.
    void checkChanges(const Message& message);
    void stop();

private:
    void setMilliseconds(double milliseconds);
    void update();
    void onUpdated(const Message& answer);
    void onSecond();

    Character& _character;
    int _id = -1;
    const Ref<Deadline> _deadline;
};

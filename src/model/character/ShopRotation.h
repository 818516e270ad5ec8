// The player's current shop rotation and its remaining time. Requests the next one when it ends. It also tells when a
// sale begins or ends, with the same event.
#pragma once

#include "runtime/base/Object.h"

class Character;
class Deadline;
class Message;

class ShopRotation : public Object {
public:
    // The character sends the change events.
    explicit ShopRotation(Character& character);
    ~ShopRotation() override;

    // Negative until the server has sent it.
    int id() const { return _id; }
    // Below 0 while the next offer is ahead, then 0.
    double milliseconds() const;
    int seconds() const;

    // Applies the rotation's values in a message.
    void checkChanges(const Message& message);
    void stop();

private:
    void setMilliseconds(double milliseconds);
    void update(bool idleTimer);
    void onUpdated(const Message& answer);
    void onSecond();
    void awaitSaleChange();

    Character& _character;
    int _id = -1;
    const Ref<Deadline> _deadline, _saleChange;
};

// The logged-in player's character: everything that the server has told of it.
#pragma once

#include <string>

#include "runtime/base/EventDispatcher.h"

class Message;

class Character : public EventDispatcher {
public:
    static Ref<Character> fromMessage(const Message& message);

    explicit Character(int id) : id(id) {}

    const int id;
    const std::string& name() const { return _name; }
    int level() const { return _level; }
    // Whether the server lets this player use the tools of the staff.
    bool admin() const { return _admin; }

private:
    std::string _name;
    int _level = 1;
    bool _admin = false;
};

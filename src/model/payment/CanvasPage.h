// The script of the page that hosts the game on the social network. This base stands for no page.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/base/Object.h"

class CanvasPage : public Object {
public:
    // Gets the page's one argument as JSON.
    using Callback = std::function<void(const std::string& json)>;

    virtual bool available() const { return false; }
    // Both return false if the page refuses. An empty callback removes the name.
    virtual bool addCallback(const std::string& /*name*/, Object* /*owner*/, Callback /*callback*/) { return false; }
    // `arguments` is a JSON array.
    virtual bool call(const std::string& /*function*/, const std::string& /*arguments*/) { return false; }
};

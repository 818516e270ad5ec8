// A display object that has its own way of leaving the screen.
#pragma once

class Removable {
public:
    virtual void remove() = 0;

protected:
    ~Removable() = default;
};

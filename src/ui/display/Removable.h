// A display object with its own remove().
#pragma once

class Removable {
public:
    virtual void remove() = 0;

protected:
    ~Removable() = default;
};

// What the program knows of itself.
#pragma once

class AppInfo {
public:
    // The developers' fast mode, and how much faster it is.
    static inline bool TESTING = false;
    static constexpr double TESTING_SPEED = 3;
};

// Which frame of a picture a clip shows when: its animations, 30 ticks a second, or else its frames one by one, each
// labelled with its name.
#pragma once

#include <vector>

#include "runtime/layout/ArtText.h"
#include "runtime/layout/Timeline.h"

struct FlipBook {
    struct Page {
        int frame;    // of the clip, from which on it shows
        int picture;  // the frame of the picture
        // By how many art pixels it is moved.
        Point moved;
    };

    explicit FlipBook(const ArtText& art);

    int frames = 0;
    std::vector<Timeline::Label> labels;
    std::vector<Page> pages;
};

/*
 * Strings the steps of a picture's animations together on one run of clip frames and labels where
 * each animation starts, or without steps gives each frame of the picture its own page and label.
 */
#include "runtime/layout/FlipBook.h"

#include <algorithm>

FlipBook::FlipBook(const ArtText& art) {
    for (const ArtText::Step& step : art.steps) {
        // Steps of 3 and 2 ticks begin at the frames 1 and 4.
        pages.push_back({frames + 1, step.frame, {double(step.dx), double(step.dy)}});
        frames += step.ticks;
    }
    for (const ArtText::Label& label : art.labels)
        labels.push_back({label.name, pages[std::size_t(label.first)].frame});
    if (!pages.empty())
        return;
    frames = art.frameCount();
    for (int frame = 1; frame <= frames; ++frame)
        pages.push_back({frame, frame, {}});
    for (const std::string& name : art.frames)
        labels.push_back({name, int(labels.size()) + 1});
}

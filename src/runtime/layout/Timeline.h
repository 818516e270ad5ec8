// What a layout or a clip file describes: frames, some of them labelled, and the children that they place.
// One description serves any number of containers.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "runtime/display/Picture.h"

class DisplayObject;

struct Timeline {
    // Where a frame puts a child. The size is that of a text's box or of stretching art; other children have none.
    struct Place {
        double x = 0, y = 0;
        double scaleX = 1, scaleY = 1;
        double rotation = 0;
        std::optional<Point> size{};
    };

    // Holds from its frame on, until the next key of the same slot.
    struct Key {
        int frame = 1;
        bool shown = true;
        Place place{};
        // What a Bitmap shows from here on. Without one it keeps its picture.
        Ref<Picture> picture{};

        // Writes the place and the picture, and nothing else of the child.
        void apply(DisplayObject& child) const;
    };

    // A child, from the lowest to the highest. It is one object for the life of its container.
    struct Slot {
        std::string name;
        std::function<Ref<DisplayObject>()> make;
        std::vector<Key> keys;

        // A new object under the slot's name.
        Ref<DisplayObject> build() const;
        // Null if the child is not in that frame.
        const Key* at(int frame) const;
    };

    struct Label {
        std::string name;
        int frame = 1;
    };

    // 0 where there is no such label.
    int labelled(const std::string& label) const;
    // The label of the frame or of the nearest labelled one before it; empty before the first.
    const std::string& labelAt(int frame) const;

    // The file name, for error messages.
    std::string source;
    int frames = 1;
    std::vector<Label> labels;  // by their frames
    std::vector<Slot> slots;
    std::optional<Rectangle> box;
    // Whether a clip made of it runs from the start, as served art does.
    bool runs = false;
};

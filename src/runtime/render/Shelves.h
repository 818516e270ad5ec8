// Allocates rectangles on a texture page: shelves from top to bottom, and places along each shelf.
#pragma once

#include <optional>
#include <vector>

class Shelves {
public:
    struct Place {
        int x, y;
    };

    // Heights are rounded up, so that pictures of about the same height follow each other on a shelf.
    static constexpr int STEP = 8;

    Shelves(int width, int height);

    // Empty if there is no room left.
    std::optional<Place> take(int width, int height);
    void giveBack(Place place, int width);

private:
    struct Gap {
        int begin, end;
    };
    struct Shelf {
        int y, height;
        std::vector<Gap> gaps;
    };

    bool free(const Shelf& shelf) const;
    std::size_t choose(int width, int height) const;

    int _width;
    std::vector<Shelf> _shelves;
};

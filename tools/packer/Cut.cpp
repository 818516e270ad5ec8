/*
 * Cuts windows of fixed size out of drawn frames. Everything rests on cut, which accepts a window
 * that reaches past the picture and leaves that part transparent; the other functions only work
 * out where the window lies. That is how small pictures get centred and icons get their margin.
 */
#include "tools/packer/Cut.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr int PIECE_SIZE = 56, ICON_SIZE = 24, ICON_MARGIN = 1, PROMOTION_WIDTH = 230, PROMOTION_HEIGHT = 130;

}  // namespace

Pixels cut(const Pixels& pixels, int left, int top, int width, int height) {
    Pixels part{width, height, std::vector<std::uint8_t>(std::size_t(width * height) * 4)};
    // The columns that picture and window share. For a window wholly beside the picture begin is
    // not below end, and the loop copies nothing.
    const int begin = std::max(0, left), end = std::min(pixels.width, left + width);
    for (int y = std::max(0, top); y < std::min(pixels.height, top + height) && begin < end; ++y)
        std::copy(&pixels.bytes[std::size_t(y * pixels.width + begin) * 4],
                  &pixels.bytes[std::size_t(y * pixels.width + end - 1) * 4] + 4,
                  &part.bytes[std::size_t((y - top) * width + begin - left) * 4]);
    return part;
}

Pixels piece(const ArtText& art, int frame, const Palette& palette) {
    const int left = int(art.pivot.x) - PIECE_SIZE / 2, top = int(art.pivot.y) - PIECE_SIZE / 2;
    // The window must cover the whole picture, so nothing is cut off: a pivot at x = 30 gives left
    // = 2 and throws.
    if (left > 0 || top > 0 || left + PIECE_SIZE < art.width || top + PIECE_SIZE < art.height)
        throw std::runtime_error(art.source + ": a piece of equipment reaches too far from its pivot");
    return cut(art.pixels(frame, palette), left, top, PIECE_SIZE, PIECE_SIZE);
}

Pixels promotion(const ArtText& art, int frame, const Palette& palette) {
    return cut(art.pixels(frame, palette), (art.width - PROMOTION_WIDTH) / 2, (art.height - PROMOTION_HEIGHT) / 2,
               PROMOTION_WIDTH, PROMOTION_HEIGHT);
}

Pixels portrait(const ArtText& art, const Palette& palette) {
    const int inner = ICON_SIZE - 2 * ICON_MARGIN;
    const Pixels rest = art.pixels(1, palette);
    const int top = int(rest.ink().y);
    // Only the top 11 rows count as the head, so wide shoulders or arms further down do not shift
    // the face. This cut starts at column 0, so head.x holds for rest too.
    const Rectangle head = cut(rest, 0, top, rest.width, inner / 2).ink();
    // Centres 22 columns on the head: x = 10 and width 16 give 10 + (16 - 22) / 2 = 7.
    const Pixels face = cut(rest, int(head.x + (head.width - inner) / 2), top, inner, inner);
    // A second cut from -1 makes the margin transparent even where the creature goes on beyond the
    // face.
    return cut(face, -ICON_MARGIN, -ICON_MARGIN, ICON_SIZE, ICON_SIZE);
}

/*
 * Turns frames of text art into cropped pictures with numbered colours, and gathers them with the
 * clips that show them in one ClipArt. Frames come in through key, while the ovals for shadows and
 * lights are drawn here; both end in show, which stores the picture and asks color for the number
 * of each cell. Clips, pictures and colours are named by their place in lists that only grow, so a
 * number once given stays valid. A child clip must be added before the slot that names it.
 */
#include "tools/packer/ClipMaker.h"

#include <algorithm>
#include <stdexcept>

#include "runtime/layout/FlipBook.h"
#include "tools/packer/Cut.h"

namespace {

constexpr std::uint8_t SHADOW_ALPHA = 102;  // 40 %

// A point that is counted from the middle of an oval.
bool inOval(int x, int y, double halfWidth, double halfHeight) {
    const double across = x / halfWidth, down = y / halfHeight;
    return across * across + down * down <= 1;
}

// Replaces colour and alpha of every pixel that is not fully transparent, so even an alpha of 1
// becomes SHADOW_ALPHA.
void darken(Pixels& pixels, const Palette& palette) {
    const Color ink = palette['0'].value_or(0);
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4)
        if (pixels.bytes[i + 3] > 0) {
            pixels.bytes[i] = std::uint8_t(redOf(ink));
            pixels.bytes[i + 1] = std::uint8_t(greenOf(ink));
            pixels.bytes[i + 2] = std::uint8_t(blueOf(ink));
            pixels.bytes[i + 3] = SHADOW_ALPHA;
        }
}

}  // namespace

ClipArt::Key ClipMaker::key(const ArtText& art, int frame, Look look, Point at) {
    Pixels pixels = art.pixels(frame, _palette);
    // Darkening comes before show, since show compares and stores the final colours.
    if (look == SHADOW)
        darken(pixels, _palette);
    ClipArt::Key shown = show(pixels, art.pivot);
    shown.place = {.x = at.x, .y = at.y};
    return shown;
}

int ClipMaker::add(ClipArt::Clip clip) {
    _art.clips.push_back(std::move(clip));
    return int(_art.clips.size()) - 1;
}

int ClipMaker::add(const ArtText& art, bool shadow) {
    // Several frames without steps are alternatives to choose from, not an animation, so they
    // become named children.
    ClipArt::Clip clip = art.steps.empty() && art.frames.size() > 1 ? variants(art) : flipBook(art);
    if (shadow)
        clip.slots.insert(clip.slots.begin(), shadowUnder(art));
    // Inserted at the front after the shadow, so the order of slots is light, shadow, picture.
    if (art.light > 0)
        clip.slots.insert(clip.slots.begin(), lightAround(art));
    return add(std::move(clip));
}

ClipArt::Clip ClipMaker::flipBook(const ArtText& art) {
    const FlipBook book(art);
    ClipArt::Slot picture;
    for (const FlipBook::Page& page : book.pages) {
        picture.keys.push_back(key(art, page.picture, SOLID, page.moved));
        picture.keys.back().frame = page.frame;
    }
    return {book.frames, book.labels, {std::move(picture)}};
}

ClipArt::Clip ClipMaker::variants(const ArtText& art) {
    ClipArt::Clip clip;
    clip.frames = int(art.frames.size());
    for (int frame = 1; frame <= clip.frames; ++frame) {
        const std::string& name = art.frames[std::size_t(frame) - 1];
        // The frame becomes a clip of its own, added before its parent. The -1 says that the slot
        // has no child clip and shows the pictures of its keys.
        int picture = add(ClipArt::Clip{1, {}, {{"", -1, {key(art, frame)}}}});
        clip.labels.push_back({name, frame});
        // Each child is shown for one frame: of three, the second gets keys at 2 and, hidden, at
        // 3. The last loses its hiding key, which would lie beyond the end of the clip.
        clip.slots.push_back({name, picture, {{.frame = frame}, {.frame = frame + 1, .shown = false}}});
        if (frame == clip.frames)
            clip.slots.back().keys.pop_back();
    }
    return clip;
}

// A flat oval as wide as the creature at rest, under its feet.
ClipArt::Slot ClipMaker::shadowUnder(const ArtText& art) {
    if (!art.box)
        throw std::runtime_error(art.source + ": a creature needs a box, for its shadow");
    // A box 40 wide gives int(16.8) = 16, so an oval of 33 by 7 pixels; a box 9 wide would give 3
    // and is raised to 4.
    const int halfWidth = std::max(4, int(art.box->width * 0.42)), halfHeight = 3;
    Pixels oval{2 * halfWidth + 1, 2 * halfHeight + 1, {}};
    for (int y = -halfHeight; y <= halfHeight; ++y)
        for (int x = -halfWidth; x <= halfWidth; ++x)
            oval.bytes.insert(oval.bytes.end(), {0, 0, 0, std::uint8_t(inOval(x, y, halfWidth, halfHeight))});
    // The alpha of 0 or 1 written above only marks which cells belong to the oval; this gives them
    // their real colour.
    darken(oval, _palette);
    // The extra 1 puts the pivot one row below the oval's middle row.
    return {"", -1, {show(oval, {double(halfWidth), double(halfHeight + 1)})}};
}

// Three flat ovals, each barely there.
ClipArt::Slot ClipMaker::lightAround(const ArtText& art) {
    constexpr double OVALS[] = {1, 0.72, 0.42}, FLATNESS = 0.45, ALPHA = 0.1;
    const int halfWidth = art.light, halfHeight = int(FLATNESS * art.light);
    const Color color = _palette['n'].value_or(0);
    Pixels light{2 * halfWidth + 1, 2 * halfHeight + 1, {}};
    for (int y = -halfHeight; y <= halfHeight; ++y)
        for (int x = -halfWidth; x <= halfWidth; ++x) {
            // The share of ground that still shows through. Each oval around the point leaves 0.9
            // of it, so the alpha is 25 in the outer ring, 48 in the next and 69 in the middle,
            // where 1 - 0.729 = 0.271.
            double dark = 1;
            for (double size : OVALS)
                dark *= inOval(x, y, size * art.light, size * FLATNESS * art.light) ? 1 - ALPHA : 1;
            light.bytes.insert(light.bytes.end(), {std::uint8_t(redOf(color)), std::uint8_t(greenOf(color)),
                                                   std::uint8_t(blueOf(color)), std::uint8_t(255 * (1 - dark))});
        }
    return {"light", -1, {show(light, {double(halfWidth), double(halfHeight)})}};
}

// Stores a picture without its empty rim, and once only.
ClipArt::Key ClipMaker::show(const Pixels& pixels, Point pivot) {
    const Rectangle ink = pixels.ink();
    if (ink.empty())
        return {.shown = false};
    // The pivot moves with the cut: a pivot at (10, 12) and ink from (3, 5) on give (7, 7), and
    // the picture stays in its place.
    ClipArt::Picture picture{int(ink.width), int(ink.height), {pivot.x - ink.x, pivot.y - ink.y}};
    for (int y = int(ink.y); y < int(ink.bottom()); ++y)
        for (int x = int(ink.x); x < int(ink.right()); ++x)
            picture.cells.push_back(color(&pixels.bytes[std::size_t(y * pixels.width + x) * 4]));
    // The height may be missing from the key because it follows from width and number of cells.
    // The index offered is the one a new picture would get; for a known picture emplace ignores it
    // and gives the old entry.
    auto [known, added] = _known.emplace(std::tuple(picture.width, picture.pivot.x, picture.pivot.y, picture.cells),
                                         _art.pictures.size());
    if (added)
        _art.pictures.push_back(std::move(picture));
    return {.picture = int(known->second)};
}

std::uint8_t ClipMaker::color(const std::uint8_t* pixel) {
    if (pixel[3] == 0)
        return 0;
    // The cast matters: a red of 128 or more, shifted as a plain int, would run into the sign bit.
    const std::uint32_t value = std::uint32_t(pixel[0]) << 24 | pixel[1] << 16 | pixel[2] << 8 | pixel[3];
    auto known = std::find(_art.palette.begin(), _art.palette.end(), value);
    if (known == _art.palette.end()) {
        // A cell is one byte and 0 means transparent, which leaves the numbers 1 to 255 for
        // colours.
        if (_art.palette.size() == 255)
            throw std::runtime_error("a clip has more than 255 colours");
        // known is the end here, so this appends and earlier numbers do not shift.
        known = _art.palette.insert(known, value);
    }
    return std::uint8_t(known - _art.palette.begin() + 1);
}

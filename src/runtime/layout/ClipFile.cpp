/*
 * Turns a packed clip file into timelines that can be shown. The pictures are converted first,
 * then the clips in their order, each into a timeline whose slots build either a bitmap or a clip
 * around an earlier timeline. The last timeline is the whole and the only one returned; it keeps
 * those inside it alive. A runtime error on the way ends in a warning and null.
 */
#include "runtime/layout/ClipFile.h"

#include <stdexcept>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/layout/ClipArt.h"
#include "runtime/platform/Log.h"

namespace {

Ref<Picture> pictureOf(const ClipArt::Picture& picture, const std::vector<std::uint32_t>& palette) {
    Pixels pixels{picture.width, picture.height, {}};
    pixels.bytes.reserve(picture.cells.size() * 4);
    // Each cell gives four bytes, the highest of its colour first: cell 1 with the colour
    // 0x11223344 gives 0x11, 0x22, 0x33, 0x44, and cell 0 gives four zeros.
    for (std::uint8_t cell : picture.cells)
        for (int shift = 24; shift >= 0; shift -= 8)
            pixels.bytes.push_back(cell ? std::uint8_t(palette[cell - 1u] >> shift) : 0);
    return Picture::fromPixels(std::move(pixels), 1, picture.pivot);
}

class TimelineMaker {
public:
    TimelineMaker(const ClipArt& art, const std::string& source) : _source(source) {
        // Pictures come before clips, because the slots look up both lists while they are made.
        for (const ClipArt::Picture& picture : art.pictures)
            _pictures.push_back(pictureOf(picture, art.palette));
        for (const ClipArt::Clip& clip : art.clips)
            _clips.push_back(timeline(clip));
    }

    const std::shared_ptr<const Timeline>& whole() const { return _clips.back(); }

private:
    std::shared_ptr<const Timeline> timeline(const ClipArt::Clip& clip) const {
        auto timeline = std::make_shared<Timeline>();
        timeline->source = _source;
        timeline->frames = clip.frames;
        timeline->labels = clip.labels;
        timeline->runs = true;
        for (const ClipArt::Slot& slot : clip.slots)
            timeline->slots.push_back(slotOf(slot));
        return timeline;
    }

    Timeline::Slot slotOf(const ClipArt::Slot& slot) const {
        Timeline::Slot result{slot.name, [] { return make<Bitmap>(); }, {}};
        // The function holds its own pointer to the inner timeline, so it still works when this
        // maker is gone.
        if (slot.clip >= 0)
            result.make = [inner = _clips[std::size_t(slot.clip)]] { return make<Clip>(inner); };
        for (const ClipArt::Key& key : slot.keys) {
            // In a slot that shows a clip, the pictures of the keys are ignored.
            bool pictured = slot.clip < 0 && key.picture >= 0;
            result.keys.push_back(
                {key.frame, key.shown, key.place, pictured ? _pictures[std::size_t(key.picture)] : nullptr});
        }
        return result;
    }

    const std::string& _source;
    std::vector<Ref<Picture>> _pictures;
    std::vector<std::shared_ptr<const Timeline>> _clips;
};

}  // namespace

std::shared_ptr<const Timeline> ClipFile::read(std::span<const std::uint8_t> file, const std::string& source) try {
    return TimelineMaker(ClipArt::unpack(file), source).whole();
} catch (const std::runtime_error& fault) {
    warn("the clip " + source + " cannot be shown: " + fault.what());
    return nullptr;
}

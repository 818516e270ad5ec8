/*
 * Turns clip art into a byte file and back. Packing runs a copy of the art through the writing
 * form of one format description and puts a mark and a length in front. Unpacking takes these off,
 * expands the content if the length is not 0, reads it through the same description and checks the
 * result before handing it out. Since both directions walk the same transfer functions, the order
 * of the calls in them is the order in the file. Reading itself only guards against running out of
 * bytes; value ranges and references are checked afterwards on the finished art.
 */
#include "runtime/layout/ClipArt.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <stdexcept>

#include "runtime/storage/Compression.h"

namespace {

constexpr std::uint8_t MARK[] = {'O', 'R', 'M', '1'};
// The content starts at byte 8, after four bytes of mark and four of length.
constexpr std::size_t HEAD = sizeof MARK + sizeof(std::uint32_t);
// Far above what any art needs: a broken file must not take the memory or the time of the whole program.
constexpr std::uint32_t MAX_SIZE = 16 << 20;
constexpr int MAX_FRAMES = 100000, MAX_OBJECTS = 10000, MAX_DEPTH = 16;

void expect(bool sound, const char* fault) {
    if (!sound)
        throw std::runtime_error(fault);
}

class Writer {
public:
    std::vector<std::uint8_t> bytes;

protected:
    // Takes a reference only to match the Reader, so that Format can call either; the value stays
    // as it is. 258 becomes the bytes 2, 1, 0, 0.
    void number(std::uint32_t& value) {
        for (int shift = 0; shift < 32; shift += 8)
            bytes.push_back(std::uint8_t(value >> shift));
    }
    // The size goes unused here because the list knows its own; the Reader needs it.
    template <class List>
    void block(List& block, std::size_t) {
        bytes.insert(bytes.end(), block.begin(), block.end());
    }
};

class Reader {
public:
    // Keeps a view and no copy, so the bytes must outlive the reader.
    explicit Reader(std::span<const std::uint8_t> bytes) : _left(bytes) {}

protected:
    void number(std::uint32_t& value) {
        // The caller's variable still holds an old value, and the loop only adds bits to it.
        value = 0;
        // The range of the loop is evaluated once, so take() moves on by four bytes and not by
        // four for each turn.
        for (int shift = 0; std::uint8_t byte : take(sizeof value)) {
            value |= std::uint32_t(byte) << shift;
            shift += 8;
        }
    }
    template <class List>
    void block(List& block, std::size_t size) {
        // Taken before the assignment, so that a size beyond the rest of the file throws before
        // any memory is claimed for it.
        std::span<const std::uint8_t> bytes = take(size);
        block.assign(bytes.begin(), bytes.end());
    }

private:
    std::span<const std::uint8_t> take(std::size_t size) {
        // Must come first: first() has no defined result for more bytes than the span holds.
        expect(size <= _left.size(), "it ends too early");
        std::span<const std::uint8_t> taken = _left.first(size);
        _left = _left.subspan(size);
        return taken;
    }

    std::span<const std::uint8_t> _left;
};

// The one description of the format, for both directions. All numbers have four bytes, the lowest first.
template <class Stream>
class Format : public Stream {
public:
    using Stream::Stream;

    void transfer(ClipArt& art) {
        list(art.palette);
        list(art.pictures);
        list(art.clips);
    }

private:
    template <class T>
    void list(std::vector<T>& elements) {
        // When writing, this is the count to store. When reading, number() replaces it by the
        // count from the file.
        std::uint32_t size = std::uint32_t(elements.size());
        this->number(size);
        for (std::uint32_t i = 0; i < size; ++i) {
            if (i == elements.size())  // reading: memory grows with what is really there
                elements.emplace_back();
            transfer(elements[i]);
        }
    }

    void transfer(std::uint32_t& value) { this->number(value); }
    // The bits pass through unchanged, so -1 is written as four bytes of 255 and comes back as -1.
    void transfer(int& value) {
        std::uint32_t bits = std::uint32_t(value);
        this->number(bits);
        value = int(bits);
    }
    void transfer(bool& value) {
        int number = value;
        transfer(number);
        value = number != 0;
    }
    void transfer(double& value) {
        // The file holds a float, so a double keeps only about seven digits on its way through.
        std::uint32_t bits = std::bit_cast<std::uint32_t>(float(value));
        this->number(bits);
        value = std::bit_cast<float>(bits);
    }
    void transfer(std::string& text) {
        std::uint32_t size = std::uint32_t(text.size());
        this->number(size);
        this->block(text, size);
    }
    void transfer(ClipArt::Picture& picture) {
        transfer(picture.width);
        transfer(picture.height);
        transfer(picture.pivot.x);
        transfer(picture.pivot.y);
        // The number of cells is not stored but follows from the size. A picture to be packed must
        // therefore have exactly width times height cells, or everything behind it is read from
        // the wrong place. A negative size from a file still cannot read past the end, as take()
        // limits the product; checkPicture() then refuses it.
        this->block(picture.cells, std::size_t(picture.width) * std::size_t(picture.height));
    }
    void transfer(Timeline::Label& label) {
        transfer(label.name);
        transfer(label.frame);
    }
    void transfer(ClipArt::Key& key) {
        transfer(key.frame);
        transfer(key.shown);
        transfer(key.picture);
        Timeline::Place& place = key.place;
        for (double* value : {&place.x, &place.y, &place.scaleX, &place.scaleY, &place.rotation})
            transfer(*value);
    }
    void transfer(ClipArt::Slot& slot) {
        transfer(slot.name);
        transfer(slot.clip);
        list(slot.keys);
    }
    void transfer(ClipArt::Clip& clip) {
        transfer(clip.frames);
        list(clip.labels);
        list(clip.slots);
    }
};

// ---- validation ----

template <class Marked>
bool inOrder(const std::vector<Marked>& marks, int frames) {
    // Frames may repeat but not go back, and they lie between 1 and the length. With 5 frames, 1,
    // 3, 3 passes, while 0, or 3 before 2, or 6 does not.
    int last = 0;
    for (const Marked& mark : marks) {
        if (mark.frame < std::max(last, 1) || mark.frame > frames)
            return false;
        last = mark.frame;
    }
    return true;
}

void checkPlace(std::initializer_list<double> values) {
    for (double value : values)
        expect(std::abs(value) < 1e6, "something lies at an impossible place");  // false for what is no number
}

void checkPicture(const ClipArt& art, const ClipArt::Picture& picture) {
    expect(std::min(picture.width, picture.height) > 0 && std::max(picture.width, picture.height) <= Picture::MAX_SIZE,
           "a picture has an impossible size");
    // Cells count the colours from 1, so a cell equal to the palette's size is still valid. There
    // is a largest cell to look at, because the size was found positive just before.
    expect(*std::max_element(picture.cells.begin(), picture.cells.end()) <= art.palette.size(),
           "a picture uses a colour that is not there");
    checkPlace({picture.pivot.x, picture.pivot.y});
}

void checkKey(const ClipArt& art, const ClipArt::Key& key) {
    // -1 stands for no picture.
    expect(key.picture >= -1 && key.picture < int(art.pictures.size()), "a key names no picture");
    const Timeline::Place& place = key.place;
    checkPlace({place.x, place.y, place.scaleX, place.scaleY, place.rotation});
}

// How many objects a clip consists of, and how deep they lie in each other.
struct Extent {
    int objects = 0, depth = 1;
};

// A slot may name only a clip that has been checked already. So no clip can contain itself, and
// the extents of the earlier clips can be added up without walking into them again.
Extent checkClip(const ClipArt& art, const ClipArt::Clip& clip, const std::vector<Extent>& earlier) {
    expect(clip.frames > 0 && clip.frames <= MAX_FRAMES, "a clip has an impossible length");
    expect(inOrder(clip.labels, clip.frames), "a label lies outside its clip");
    Extent extent;
    for (const ClipArt::Slot& slot : clip.slots) {
        expect(slot.clip >= -1 && slot.clip < int(earlier.size()), "a child names no earlier clip");
        expect(inOrder(slot.keys, clip.frames), "a key lies outside its clip");
        for (const ClipArt::Key& key : slot.keys)
            checkKey(art, key);
        // A slot without a clip counts as one object of depth 1. One that shows a clip of 3
        // objects and depth 2 adds 4 objects and makes this clip at least 3 deep.
        Extent inner = slot.clip < 0 ? Extent{0, 0} : earlier[std::size_t(slot.clip)];
        extent.objects += 1 + inner.objects;
        extent.depth = std::max(extent.depth, 1 + inner.depth);
        // Tested after each slot, so the sum stays near the limit and cannot overflow however many
        // slots follow.
        expect(extent.objects <= MAX_OBJECTS && extent.depth <= MAX_DEPTH, "it consists of too many objects");
    }
    return extent;
}

void check(const ClipArt& art) {
    // The last clip is the whole, so its reader relies on there being one.
    expect(!art.clips.empty(), "it has no clip");
    for (const ClipArt::Picture& picture : art.pictures)
        checkPicture(art, picture);
    std::vector<Extent> earlier;
    // While a clip is checked, the list holds exactly the extents of those before it.
    for (const ClipArt::Clip& clip : art.clips)
        earlier.push_back(checkClip(art, clip, earlier));
}

// After the mark stands the length of the content, or 0 where it is not compressed.
std::vector<std::uint8_t> contentOf(std::span<const std::uint8_t> file) {
    // The length is tested first, since the comparison reads the first four bytes. A file with
    // nothing behind its head is refused too.
    expect(file.size() > HEAD && std::equal(std::begin(MARK), std::end(MARK), file.begin()), "it is no clip file");
    std::uint32_t size = 0;
    for (std::size_t i = 0; i < sizeof size; ++i)
        size |= std::uint32_t(file[sizeof MARK + i]) << 8 * i;
    // Limits both the file and the length it claims before anything is copied or expanded.
    expect(std::max<std::size_t>(size, file.size()) <= MAX_SIZE, "it is too large");
    const std::span<const std::uint8_t> stored = file.subspan(HEAD);
    if (size == 0)
        return {stored.begin(), stored.end()};
    const std::string content = uncompressString({reinterpret_cast<const char*>(stored.data()), stored.size()}, size);
    expect(content.size() == size, "it is damaged");
    return {content.begin(), content.end()};
}

}  // namespace

std::vector<std::uint8_t> ClipArt::pack(bool compressed) const {
    Format<Writer> stream;
    // The transfer functions take references that can be changed, because reading fills them; a
    // const art therefore needs a copy.
    ClipArt copy = *this;
    stream.transfer(copy);
    std::string content(stream.bytes.begin(), stream.bytes.end());
    std::vector<std::uint8_t> file(std::begin(MARK), std::end(MARK));
    // Writes the length before compression, lowest byte first, so it has to run before the content
    // is replaced below.
    for (std::size_t i = 0; i < HEAD - sizeof MARK; ++i)
        file.push_back(compressed ? std::uint8_t(content.size() >> 8 * i) : 0);
    if (compressed)
        content = compressString(content);
    file.insert(file.end(), content.begin(), content.end());
    return file;
}

ClipArt ClipArt::unpack(std::span<const std::uint8_t> file) {
    // Has to stay alive until the transfer is done, as the reader only looks into it.
    const std::vector<std::uint8_t> content = contentOf(file);
    ClipArt art;
    Format<Reader>(content).transfer(art);
    check(art);
    return art;
}

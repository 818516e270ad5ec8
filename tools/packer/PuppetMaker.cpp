/*
 * Builds a puppet's clips from the inside out: single frames in each skin colour, then body parts,
 * then the pieces worn over them, and last the whole that moves them. The motion decides which
 * parts there are and in what order; figure and mount make a clip for a part and note its number
 * by the part's name, and assemble puts those numbers into slots. Each call works with a fresh
 * Puppet, so no pictures or numbers are shared between results. Motions and skin colours are read
 * once, in the constructor.
 */
#include "tools/packer/PuppetMaker.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

// What the pictures of the body are drawn in, as skin colour 0.
const std::string SKIN_KEYS = "fghiP";
// Needs a picture figure/hair-1 to figure/hair-17 each; a missing one throws.
constexpr int HAIR_STYLES = 17;

// Which picture shows the bare body in a part. Both hands share one, and so do both feet.
const std::map<std::string, std::string> BODY{{"torso", "torso"},    {"head", "head"},     {"leftHand", "hand"},
                                              {"rightHand", "hand"}, {"leftFoot", "foot"}, {"rightFoot", "foot"}};

// Lines of `skin NUMBER KEYS NAME`, in the order of their numbers.
std::vector<std::string> skinsOf(const std::string& text) {
    std::vector<std::string> skins;
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string kind, keys;
        std::size_t number = 0;
        // Lines of another kind, or without a number and keys, are passed over. The name after the
        // keys is not read.
        if (words >> kind >> number >> keys && kind == "skin") {
            // The number must equal the place in the list, because skinned turns that place into a
            // frame. One key is needed for each of SKIN_KEYS, or recoloured would read past the
            // end.
            if (number != skins.size() || keys.size() != SKIN_KEYS.size())
                throw std::runtime_error("colours.txt: skin " + std::to_string(number) +
                                         " is out of order or too short");
            skins.push_back(keys);
        }
    }
    return skins;
}

// Works on its own copy of the art. With the keys "abcde" each g, at place 1, becomes b. Every
// cell is looked up once, so a new key that is itself in SKIN_KEYS is not replaced again.
ArtText recoloured(ArtText art, const std::string& keys) {
    for (std::string& row : art.rows)
        for (char& key : row)
            if (std::size_t place = SKIN_KEYS.find(key); place != std::string::npos)
                key = keys[place];
    return art;
}

// Builds the clips of one puppet, innermost first.
class Puppet {
public:
    Puppet(const ArtFolder& art, const std::vector<std::string>& skins)
        : _art(art),
          _skins(skins),
          _maker(art.palette()) {}

    const ClipArt& art() const { return _maker.art(); }

    // The puppet itself, of the clips or pictures that show its parts.
    void assemble(const Motion& motion, const std::map<std::string, int>& clips) {
        ClipArt::Clip whole{motion.frames, motion.labels, {}};
        for (const Motion::Part& part : motion.parts) {
            auto clip = clips.find(part.name);
            // A part without a clip gets -1, and its keys then carry the pictures themselves.
            whole.slots.push_back(
                {part.name, clip == clips.end() ? -1 : clip->second, keys(part, clip == clips.end())});
        }
        // Added after all its parts, so the whole puppet is the last clip of the art.
        _maker.add(std::move(whole));
    }

    int shadow(const std::string& picture) {
        return _maker.add(ClipArt::Clip{1, {}, {{"", -1, {_maker.key(_art.picture(picture), 1, ClipMaker::SHADOW)}}}});
    }

    // A part of the bare body, with a frame for each cut that its picture has.
    ClipArt::Clip body(const std::string& picture) {
        const ArtText art = _art.picture("figure/" + picture);
        ClipArt::Clip part;
        part.frames = art.frameCount();
        for (int frame = 1; frame <= part.frames; ++frame) {
            // Every cut has its own slot, all named "skin", of which one shows at a time: with two
            // cuts the first has keys at 1 and, hidden, at 2.
            ClipArt::Slot skin{"skin", skinned(art, frame), {{.frame = frame}}};
            if (frame < part.frames)
                skin.keys.push_back({.frame = frame + 1, .shown = false});
            part.slots.push_back(std::move(skin));
        }
        // Named cuts become labels, counted from frame 1; a picture without names gets none.
        for (std::size_t i = 0; i < art.frames.size(); ++i)
            part.labels.push_back({art.frames[i], int(i) + 1});
        return part;
    }

    ClipArt::Clip head(const Motion& eyes) {
        ClipArt::Clip head = body("head");
        // The hair comes after the eyelids in the order of slots, and dressed finds it by this
        // name.
        head.slots.push_back({"overlay", eyelids(eyes), {{}}});
        head.slots.push_back({"hair", hair(), {{}}});
        return head;
    }

    // Lays the pieces that a part takes over its clip.
    int dressed(const std::string& name, ClipArt::Clip part, const std::vector<std::string>& pieces) {
        for (const std::string& piece : pieces) {
            const ArtText art = _art.picture("figure/" + piece);
            // Comes before the check of the parts, so a piece can take the hair away even from a
            // part it does not itself cover.
            if (std::find(art.hides.begin(), art.hides.end(), "hair") != art.hides.end())
                std::erase_if(part.slots, [](const ClipArt::Slot& slot) { return slot.name == "hair"; });
            if (std::find(art.parts.begin(), art.parts.end(), name) == art.parts.end())
                continue;
            ClipArt::Slot worn;
            // Frames of piece and part go together by number, and the shorter one sets the end. A
            // piece with one frame on a part with two gets a single key, which is not hidden
            // again, so both cuts wear it.
            for (int frame = 1; frame <= std::min(part.frames, art.frameCount()); ++frame) {
                worn.keys.push_back(_maker.key(art, frame));
                worn.keys.back().frame = frame;
            }
            part.slots.push_back(std::move(worn));
        }
        return _maker.add(std::move(part));
    }

private:
    std::vector<ClipArt::Key> keys(const Motion::Part& part, bool picture) {
        std::vector<ClipArt::Key> keys;
        const ArtText art = picture ? _art.picture("figure/" + part.picture) : ArtText{};
        for (const Motion::Key& from : part.keys) {
            ClipArt::Key key;
            // A motion key that names no frame takes the first of the picture. Parts with a clip
            // need no picture, as the clip shows itself.
            if (picture)
                key = _maker.key(art, from.picture.empty() ? 1 : art.frameNamed(from.picture));
            key.frame = from.frame;
            key.shown = from.shown;
            // The motion counts from the place of rest: rest (10, 20) with an offset of 3, -2
            // gives (13, 18).
            key.place.x += part.rest.x + from.x;
            key.place.y += part.rest.y + from.y;
            key.place.rotation = from.turn;
            keys.push_back(key);
        }
        return keys;
    }

    // One frame of a picture in every skin colour.
    int skinned(const ArtText& art, int frame) {
        ClipArt::Clip clip{int(_skins.size()), {}, {{}}};
        for (const std::string& keys : _skins) {
            clip.slots[0].keys.push_back(_maker.key(recoloured(art, keys), frame));
            // The key is already in the list, so the size is its frame: skin colour 0 is at frame
            // 1, colour 1 at frame 2.
            clip.slots[0].keys.back().frame = int(clip.slots[0].keys.size());
        }
        return _maker.add(std::move(clip));
    }

    int hair() {
        ClipArt::Clip clip{HAIR_STYLES, {}, {{}}};
        for (int style = 1; style <= HAIR_STYLES; ++style) {
            // Drawn in the picture's own colours, without recoloured; style and frame have the
            // same number.
            clip.slots[0].keys.push_back(_maker.key(_art.picture("figure/hair-" + std::to_string(style)), 1));
            clip.slots[0].keys.back().frame = style;
        }
        return _maker.add(std::move(clip));
    }

    // The lids take the skin's colour, so each of their pictures is a clip of its own, shown while the motion says so.
    int eyelids(const Motion& eyes) {
        // Only the first part of the motion counts, and at throws if there is none.
        const Motion::Part& part = eyes.parts.at(0);
        const ArtText art = _art.picture("figure/" + part.picture);
        ClipArt::Clip clip{eyes.frames, {}, {}};
        for (const std::string& name : art.frames) {
            ClipArt::Slot lid{name, skinned(art, art.frameNamed(name)), {}};
            // Each lid gets a key for every key of the motion, shown only where that key names it.
            // At a key for "half" the slot "half" appears and "shut" is hidden; a key without a
            // picture hides both. Offsets and turns are not taken over.
            for (const Motion::Key& key : part.keys)
                lid.keys.push_back({.frame = key.frame, .shown = key.shown && key.picture == name});
            clip.slots.push_back(std::move(lid));
        }
        return _maker.add(std::move(clip));
    }

    const ArtFolder& _art;
    const std::vector<std::string>& _skins;
    ClipMaker _maker;
};

}  // namespace

// Keeps a reference to the art, which must outlive this object. Faults in either file are thrown
// here, before any puppet is built.
PuppetMaker::PuppetMaker(const ArtFolder& art)
    : _art(art),
      _motions(Motion::parse(art.text("figure/motion.txt"), "figure/motion.txt")),
      _skins(skinsOf(art.text("figure/colours.txt"))) {}

ClipArt PuppetMaker::figure(const std::vector<std::string>& pieces) const {
    // Throws std::out_of_range if the file has no clip "figure"; "eyes" below is looked up the
    // same way.
    const Motion& motion = _motions.at("figure");
    Puppet puppet(_art, _skins);
    std::map<std::string, int> clips;
    for (const Motion::Part& part : motion.parts)
        if (part.name == "shadow")
            clips[part.name] = puppet.shadow("figure/shadow");
        else if (part.name == "head")
            clips[part.name] = puppet.dressed(part.name, puppet.head(_motions.at("eyes")), pieces);
        else if (auto picture = BODY.find(part.name); picture != BODY.end())
            clips[part.name] = puppet.dressed(part.name, puppet.body(picture->second), pieces);
        else
            clips[part.name] = puppet.dressed(part.name, {}, pieces);
    puppet.assemble(motion, clips);
    return puppet.art();
}

ClipArt PuppetMaker::mount(const std::string& name) const {
    const Motion& motion = _motions.at(name);
    Puppet puppet(_art, _skins);
    // Parts of the motion other than these two have no clip here, so assemble shows their
    // pictures. "character" is an empty clip that only marks the moving seat.
    puppet.assemble(
        motion, {{"shadow", puppet.shadow("figure/mount-shadow")}, {"character", puppet.dressed("character", {}, {})}});
    return puppet.art();
}

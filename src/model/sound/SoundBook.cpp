/*
 * Loads the sounds and the pools that refer to them, and draws a random sound from a pool.
 */
#include "model/sound/SoundBook.h"

#include "model/utility/Random.h"

namespace {

std::vector<Ref<SoundRef>> soundsOf(const std::vector<std::string>& links) {
    std::vector<Ref<SoundRef>> sounds;
    for (const std::string& link : links)
        sounds.push_back(SoundBook::lookup(link));
    return sounds;
}

}  // namespace

SoundPoolRef::SoundPoolRef(int id, const XMLReader& row)
    : id(id),
      link(row["link"].text()),
      sounds(soundsOf(row["sounds"].texts())) {}

Ref<SoundRef> SoundPoolRef::getRandomSound() const {
    // The bounds are indexes, so three sounds give 0 and 2. An empty pool must return first, or -1
    // would become the upper bound.
    return sounds.empty() ? nullptr : sounds[Util::randomInt(0, int(sounds.size()) - 1)];
}

void SoundBook::init(const XMLReader& document) {
    // The sounds are read first because a pool looks up its links while it is being constructed.
    AudioBook::init(document);
    _pools.read(document.children("pool"));
}

/*
 * Loads a row's audio file on demand and keeps the resulting Sound. load() hands read() to
 * AssetSource to take in the bytes, then announces the end of the attempt. Rows filled from
 * packaged files are also listed in localRefs, weakly, so that releaseLocal() can empty those
 * still alive.
 */
#include "model/audio/AudioRef.h"

#include "model/assets/AssetSource.h"
#include "runtime/platform/Log.h"

namespace {

// The rows that have loaded a packaged file.
std::vector<Weak<AudioRef>> localRefs;

}  // namespace

AudioRef::AudioRef(const char* folder, const XMLReader& row)
    : link(row["link"].link()),
      url(folder + row["url"].text()),
      volume(row["volume"].real()),
      _statedDuration(row["duration"].integer()),
      _loadLocal(row["loadLocal"].flag(true)) {}

void AudioRef::load() {
    if (_loading || loaded())
        return;
    _loading = true;
    auto use = [this](const std::string& bytes, bool local) { return read(bytes, local); };
    AssetSource::load(url, _loadLocal, this, use, [this](const AssetSource::Outcome& outcome) {
        if (!outcome.found)
            error("Couldn't load url " + url + ": " + outcome.error);
        // Both flags are settled before the event, as its listeners may ask loaded() or call
        // load() again.
        _loading = false;
        _missing = outcome.missing;
        dispatchEvent(Event::COMPLETE);
    });
}

bool AudioRef::read(const std::string& bytes, bool local) {
    const Ref<Sound> sound =
        make<Sound>(std::span(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()), url);
    if (sound->seconds() <= 0)
        return false;
    _sound = sound;
    if (local)
        localRefs.push_back(this);
    return true;
}

double AudioRef::duration() const {
    // The stated value is in milliseconds and wins over the file's own length: 2500 gives 2.5.
    return _statedDuration > 0 ? _statedDuration / 1000.0 : _sound ? _sound->seconds() : 0;
}

void AudioRef::releaseLocal() {
    for (const Weak<AudioRef>& audio : std::exchange(localRefs, {})) {
        if (audio)
            audio->_sound = nullptr;
    }
}

// The common base of sounds and music tracks. The file is loaded at first use.
#pragma once

#include <string>

#include "model/xml/XMLReader.h"
#include "runtime/audio/Sound.h"
#include "runtime/base/EventDispatcher.h"

// Sends Event::COMPLETE at the end of each load, also without a file.
class AudioRef : public EventDispatcher {
public:
    AudioRef(const char* folder, const XMLReader& row);

    const std::string link;
    const std::string url;
    const double volume;

    // Tries again what has failed before.
    void load();
    bool loading() const { return _loading; }
    // Whether the file has come, or is known to be missing.
    bool loaded() const { return _sound || _missing; }
    // Null before it is loaded, and when it could not be.
    const Ref<Sound>& sound() const { return _sound; }
    // In seconds, as the row states it or as the file has it.
    double duration() const;

    // Frees all packaged files, which can be read again.
    static void releaseLocal();

private:
    bool read(const std::string& bytes, bool local);

    const int _statedDuration;
    const bool _loadLocal;
    Ref<Sound> _sound;
    bool _loading = false, _missing = false;
};

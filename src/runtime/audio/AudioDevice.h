// The sound hardware, through OpenAL.
#pragma once

#include <memory>
#include <vector>

#include "runtime/audio/SoundFile.h"

// One stream, decoded a little ahead while it plays.
class Voice {
public:
    // `begun` is the start time on the run clock; after a stall, playback continues at the right position.
    Voice(std::shared_ptr<const SoundFile> file, double begun, double volume, bool loop);
    ~Voice();

    void setVolume(double volume);
    void stop() { _stopped = true; }
    // Refills the buffers. Returns false once the sound has finished.
    bool feed();

private:
    void rewind();
    void queueNext();

    std::shared_ptr<const SoundFile> _file;
    SoundReader _reader;
    double _begun;
    unsigned _source = 0;
    std::vector<unsigned> _freeBuffers;
    bool _loop, _ended = false, _stopped = false;
};

class AudioDevice {
public:
    // Logs one line if the device cannot be opened.
    static void open();
    static void close();

    // Empty without a device. The voice plays until it ends or is stopped.
    static std::weak_ptr<Voice> play(const std::shared_ptr<const SoundFile>& file, double begun, double volume,
                                     bool loop);
    static void run();
};

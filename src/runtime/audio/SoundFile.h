// An Ogg Vorbis file in memory, and a reader that decodes it piece by piece.
#pragma once

#include <vorbis/vorbisfile.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct SoundFile {
    std::vector<std::uint8_t> bytes;
    int channels = 0;
    int rate = 0;
    double seconds = 0;
    // The position from which a looping sound repeats.
    double loopStart = 0;

    // Returns null and logs the source if the file cannot be played.
    static std::shared_ptr<const SoundFile> open(std::vector<std::uint8_t> bytes, const std::string& source);

    // The place in the file after so many seconds of playing.
    double place(double played, bool loop) const;
};

class SoundReader {
public:
    explicit SoundReader(std::shared_ptr<const SoundFile> file);
    ~SoundReader();
    SoundReader(const SoundReader&) = delete;
    SoundReader& operator=(const SoundReader&) = delete;

    bool isOpen() const { return _open; }
    OggVorbis_File& vorbis() { return _vorbis; }
    void seek(double seconds);
    // Samples of 16 bits, the channels interleaved: about as many seconds as asked for, none at the end.
    std::vector<std::int16_t> read(double seconds);

private:
    static std::size_t readBytes(void* target, std::size_t size, std::size_t count, void* reader);
    static int seekBytes(void* reader, ogg_int64_t offset, int from);
    static long tellBytes(void* reader);

    std::shared_ptr<const SoundFile> _file;
    std::size_t _place = 0;
    OggVorbis_File _vorbis;
    bool _open;
};

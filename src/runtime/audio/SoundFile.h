// An Ogg Vorbis file, taken apart into its packets, and a reader that decodes them piece by piece.
#pragma once

#include <vorbis/codec.h>

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct SoundFile {
    struct Packet {
        std::size_t end;
        // The position that the file names at the end of each page, otherwise below 0.
        std::int64_t position;
        // How many samples have been played once it is decoded.
        std::int64_t played;
    };

    // The packets, one after the other: three headers, then the sound.
    std::vector<std::uint8_t> bytes;
    std::vector<Packet> packets;
    int channels = 0;
    int rate = 0;
    // Which of the decoded samples are played.
    std::int64_t begin = 0, end = 0;
    double seconds = 0;
    // The position from which a looping sound repeats.
    double loopStart = 0;

    // Returns null and logs the source if the file cannot be played.
    static std::shared_ptr<const SoundFile> open(std::span<const std::uint8_t> ogg, const std::string& source);

    ogg_packet packet(std::size_t number) const;
    // The place in the file after so many seconds of playing.
    double place(double played, bool loop) const;

private:
    void unpack(std::span<const std::uint8_t> ogg);
    void measure(vorbis_info& info);
};

class SoundReader {
public:
    explicit SoundReader(std::shared_ptr<const SoundFile> file);
    ~SoundReader();
    SoundReader(const SoundReader&) = delete;
    SoundReader& operator=(const SoundReader&) = delete;

    // Comes before the first read.
    void seek(double seconds);
    // Samples of 16 bits, the channels interleaved: about as many seconds as asked for, none at the end.
    std::vector<std::int16_t> read(double seconds);

private:
    friend struct SoundFile;

    // Decodes until there are samples, and returns their number: 0 at the end.
    int decode(float*** samples);
    void take(int samples);

    std::shared_ptr<const SoundFile> _file;
    std::size_t _next = 0;
    std::int64_t _position = 0;
    vorbis_info _info;
    vorbis_comment _comment;
    vorbis_dsp_state _decoder{};
    vorbis_block _block{};
    bool _open = false;
};

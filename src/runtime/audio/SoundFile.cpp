#include "runtime/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>

#include "runtime/audio/SoundHeaders.h"
#include "runtime/platform/Log.h"

std::shared_ptr<const SoundFile> SoundFile::open(std::vector<std::uint8_t> bytes, const std::string& source) {
    if (!hasModestCodebooks(bytes)) {
        warn("Cannot play " + source + ": not an Ogg Vorbis file, or a harmful one");
        return nullptr;
    }
    auto file = std::make_shared<SoundFile>();
    file->bytes = std::move(bytes);
    SoundReader reader(file);
    const vorbis_info* info = reader.isOpen() ? ov_info(&reader.vorbis(), -1) : nullptr;
    double seconds = info ? ov_time_total(&reader.vorbis(), -1) : 0;
    if (seconds <= 0 || ov_streams(&reader.vorbis()) != 1 || info->channels > 2 || info->rate < 8000 ||
        info->rate > 192000) {
        warn("Cannot play " + source + ": not a mono or stereo Ogg Vorbis file");
        return nullptr;
    }
    file->channels = info->channels;
    file->rate = int(info->rate);
    file->seconds = seconds;
    if (const char* start = vorbis_comment_query(ov_comment(&reader.vorbis(), -1), "LOOPSTART", 0))
        file->loopStart = std::clamp(double(std::strtol(start, nullptr, 10)) / file->rate, 0.0, seconds);
    return file;
}

double SoundFile::place(double played, bool loop) const {
    if (played < seconds)
        return played;
    return loop && loopStart < seconds ? loopStart + std::fmod(played - seconds, seconds - loopStart) : seconds;
}

SoundReader::SoundReader(std::shared_ptr<const SoundFile> file) : _file(std::move(file)) {
    _open = ov_open_callbacks(this, &_vorbis, nullptr, 0, {readBytes, seekBytes, nullptr, tellBytes}) == 0;
}

SoundReader::~SoundReader() {
    if (_open)
        ov_clear(&_vorbis);
}

void SoundReader::seek(double seconds) {
    ov_time_seek(&_vorbis, seconds);
}

std::vector<std::int16_t> SoundReader::read(double seconds) {
    constexpr int LITTLE_ENDIAN_ORDER = 0, WORD = 2, SIGNED = 1;
    std::size_t wanted = std::size_t(seconds * _file->rate) * _file->channels;
    std::vector<std::int16_t> samples;
    while (samples.size() < wanted) {
        std::int16_t piece[4096];
        int stream;
        long bytes =
            ov_read(&_vorbis, reinterpret_cast<char*>(piece), sizeof piece, LITTLE_ENDIAN_ORDER, WORD, SIGNED, &stream);
        if (bytes == OV_HOLE)
            continue;  // damaged data have been skipped
        if (bytes <= 0)
            break;
        samples.insert(samples.end(), piece, piece + bytes / sizeof *piece);
    }
    return samples;
}

std::size_t SoundReader::readBytes(void* target, std::size_t size, std::size_t count, void* reader) {
    auto& self = *static_cast<SoundReader*>(reader);
    std::size_t length = std::min(size * count, self._file->bytes.size() - self._place);
    std::copy_n(self._file->bytes.data() + self._place, length, static_cast<std::uint8_t*>(target));
    self._place += length;
    return size ? length / size : 0;
}

int SoundReader::seekBytes(void* reader, ogg_int64_t offset, int from) {
    auto& self = *static_cast<SoundReader*>(reader);
    ogg_int64_t size = ogg_int64_t(self._file->bytes.size());
    ogg_int64_t place = offset + (from == SEEK_CUR ? ogg_int64_t(self._place) : from == SEEK_END ? size : 0);
    if (place < 0 || place > size)
        return -1;
    self._place = std::size_t(place);
    return 0;
}

long SoundReader::tellBytes(void* reader) {
    return long(static_cast<SoundReader*>(reader)->_place);
}

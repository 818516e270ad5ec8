#include "localworld/SaveFile.h"

#include <fmt/format.h>

#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"
#include "runtime/storage/Storage.h"

std::string SaveFile::read() {
    if (!std::filesystem::exists(_path))
        return {};
    // Whatever was written must be read again, however large it has become.
    constexpr std::size_t LIMIT = std::size_t(4) << 30;
    _written = uncompressString(readFile(_path).value_or(""), LIMIT);
    if (_written.empty())
        warn(fmt::format("The saved world is damaged. It was moved to {}, and a new world begins.",
                         setAside("damaged").string()));
    return _written;
}

void SaveFile::write(const std::string& data) {
    if (data == _written)
        return;
    const bool written = writeFileSafely(_path, compressString(data));
    if (written)
        _written = data;
    else if (!_failing)
        warn("The world cannot be saved to " + _path.string());
    _failing = !written;
}

std::filesystem::path SaveFile::setAside(const std::string& suffix) {
    std::filesystem::path aside;
    for (int number = 1; aside.empty() || std::filesystem::exists(aside); ++number)
        aside = fmt::format("{}.{}-{}", _path.string(), suffix, number);
    std::filesystem::rename(_path, aside);
    return aside;
}

/*
 * Replaces files as a whole and finds the folder for them. A change is written to a locked file
 * beside the target, synced and then renamed over it, so readers of the target see no half-written
 * state. The lock belongs to the file beside, not to the target, which gets a new inode with each
 * change.
 */
#include "runtime/storage/Storage.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>

namespace {

namespace fs = std::filesystem;

// Owns a descriptor. Closing it also gives up the lock, and a copy would close the same number
// twice.
class File {
public:
    File(const fs::path& path, int flags) : _number(open(path.c_str(), flags | O_CLOEXEC, 0666)) {}
    File(const File&) = delete;
    File& operator=(const File&) = delete;
    ~File() {
        if (_number >= 0)
            close(_number);
    }

    bool isOpen() const { return _number >= 0; }
    bool lock() const {
        while (flock(_number, LOCK_EX) != 0)
            if (errno != EINTR)
                return false;
        return true;
    }
    // Whether the file still has this name.
    bool isAt(const fs::path& path) const {
        struct stat opened, named;
        return fstat(_number, &opened) == 0 && stat(path.c_str(), &named) == 0 && opened.st_ino == named.st_ino &&
               opened.st_dev == named.st_dev;
    }
    // Empties the file, rather than asking whether it is empty.
    bool empty() const { return ftruncate(_number, 0) == 0; }
    bool write(std::string_view content) const {
        while (!content.empty()) {
            // The system may take only a part: of 10000 bytes it may write 4096, and the next
            // round offers the other 5904. After an interruption nothing is removed and the same
            // bytes are tried again.
            ssize_t written = ::write(_number, content.data(), content.size());
            if (written < 0 && errno != EINTR)
                return false;
            content.remove_prefix(std::max<ssize_t>(written, 0));
        }
        return true;
    }
    // Some file systems know no such thing for folders.
    bool sync() const { return fsync(_number) == 0 || errno == EINVAL; }

private:
    int _number;
};

fs::path chosenFolder;

}  // namespace

bool writeFileSafely(const fs::path& path, const std::string& content) {
    return changeFileSafely(path, [&] { return content; });
}

bool changeFileSafely(const fs::path& path, const std::function<std::string()>& content) {
    std::error_code ignored;
    fs::path folder = path.has_parent_path() ? path.parent_path() : ".";
    fs::create_directories(folder, ignored);
    fs::path beside = path;
    beside += ".new";
    for (;;) {
        // Opened without O_TRUNC, since another program may hold the lock and be writing to it.
        // What a killed program left is emptied below, under the lock.
        File file(beside, O_WRONLY | O_CREAT | O_NOFOLLOW);
        if (!file.isOpen() || !file.lock())
            return false;
        // While this program waited for the lock, another one may have finished the file that it had opened.
        if (!file.isAt(beside))
            continue;
        // The content must reach the disk before the rename, and the folder's sync then makes the
        // rename itself last. A failure before the rename leaves the old file as it was.
        return file.empty() && file.write(content()) && file.sync() && std::rename(beside.c_str(), path.c_str()) == 0 &&
               File(folder, O_RDONLY | O_DIRECTORY).sync();
    }
}

std::optional<std::string> readFile(const fs::path& path) {
    std::error_code missing;
    const std::uintmax_t size = fs::file_size(path, missing);
    if (missing)
        return std::nullopt;
    std::string content(size, '\0');
    std::ifstream file(path, std::ios::binary);
    // An empty file gives an empty string, not std::nullopt. A file that shrank since its size was
    // taken fails here.
    if (!file.read(content.data(), std::streamsize(size)))
        return std::nullopt;
    return content;
}

fs::path storageFolder() {
    if (!chosenFolder.empty())
        return chosenFolder;
    char* folder = SDL_GetPrefPath("", "ormsgate");
    fs::path found = folder ? folder : ".";
    SDL_free(folder);
    return found;
}

void setStorageFolder(const fs::path& folder) {
    chosenFolder = folder;
}

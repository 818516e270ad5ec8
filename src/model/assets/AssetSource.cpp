/*
 * Finds the bytes of a content file in the package or on the host. load() turns away paths that
 * step out of the content, then offers each copy to the use callback and moves on when it is
 * rejected. The outcome goes to done at the end of that chain.
 */
#include "model/assets/AssetSource.h"

#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Random.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Package.h"
#include "runtime/time/Timer.h"

namespace {

constexpr int NOT_FOUND = 404, ATTEMPTS = 2;
constexpr std::size_t MOST_BYTES = 16u << 20;
constexpr double RETRY_MILLISECONDS = 1000;

int cacheIndex = 0;

bool hasOwnCopies() {
    return AppInfo::isMobile() || AppInfo::platform() == AppInfo::PLATFORM_LOCAL;
}

// The program's package is such a folder of its own.
std::optional<std::string> ownCopy(const std::string& path) {
    // The prefix is cut off, so "assets/rune/a.png" is looked up as "rune/a.png". Other paths have
    // no packaged copy.
    constexpr std::string_view FOLDER = "assets/";
    return path.starts_with(FOLDER) ? packagedFile(path.substr(FOLDER.size())) : std::nullopt;
}

// Whether one of the path's steps is "..", in any spelling that a host may take for it.
bool leavesContent(const std::string& path) {
    // Longer than any file name, and than what the replacements below go through.
    constexpr std::size_t LONGEST = 500;
    if (path.size() > LONGEST)
        return true;
    // The added slashes let one search find ".." at either end as well: "../a" becomes "/../a/".
    std::string plain = "/" + path + "/";
    // Separators are unified first and dots after them, so "a%5c%2e%2e/b" ends as "/a/../b/" and
    // is refused.
    for (const char* separator : {"\\", "%2f", "%5c", "?", "#", ";"})
        plain = Util::fillPlaceholder(std::move(plain), separator, "/");
    return Util::fillPlaceholder(std::move(plain), "%2e", ".").find("/../") != std::string::npos;
}

struct Download {
    void start(int attempts) const;

    std::string path;
    Object* owner;
    AssetSource::Use use;
    AssetSource::Done done;
    std::function<void(double)> progress;
};

void Download::start(int attempts) const {
    const HttpRequest request{.url = AssetSource::getLocalizedUrl(path),
                              .bypassCache = AppInfo::isMobile(),
                              .allowPlain = true,
                              .maxBytes = MOST_BYTES};
    // The callback holds a copy of the whole download, since the local object in load() is gone
    // when the response arrives.
    const auto end = [*this, attempts](const HttpResponse& response) {
        if (response.ok && use(response.body, false))
            return done({.found = true});
        const bool missing = response.status == NOT_FOUND;
        // Damaged bytes use up an attempt just as a failed connection does, but a 404 is final.
        if (attempts > 1 && !missing)
            return Timers::after(RETRY_MILLISECONDS, owner, [*this, attempts] { start(attempts - 1); });
        done({.missing = missing, .error = response.ok ? "The file is damaged" : response.error});
    };
    Http::send(request, owner, end, [progress = progress](std::size_t received, std::size_t total) {
        // Without a known total there is no share to report, and the division would be by zero.
        if (progress && total > 0)
            progress(double(received) / double(total));
    });
}

}  // namespace

void AssetSource::load(const std::string& path, bool loadLocal, Object* owner, Use use, Done done,
                       std::function<void(double)> progress) {
    // Even a refusal waits for the event loop, so done does not run before load() has returned.
    if (leavesContent(path))
        return Timers::after(0, owner, [done] { done({.missing = true, .error = "The path leaves the content"}); });
    const Download download{path, owner, use, done, progress};
    if (!loadLocal || !hasOwnCopies())
        return download.start(ATTEMPTS);
    Timers::after(0, owner, [=] {
        const std::optional<std::string> bytes = ownCopy(path);
        // An absent or unusable packaged copy is not an error yet; the host still gets its full
        // number of attempts.
        if (bytes && use(*bytes, true))
            done({.found = true});
        else
            download.start(ATTEMPTS);
    });
}

void AssetSource::renew() {
    ++cacheIndex;
}

std::string AssetSource::getLocalizedUrl(const std::string& path) {
    // With version "12" the suffix is "?v=120" at first and "?v=121" after one renew().
    std::string url = AppInfo::contentUrl() + path + "?v=" + AppInfo::getVersion() + std::to_string(cacheIndex);
    if (!AppInfo::live())
        url += std::to_string(Util::randomInt(1, 999999));
    return url;
}

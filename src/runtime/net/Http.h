// Downloads and form posts, in the program's one event loop. Nothing here blocks.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "runtime/base/Object.h"

struct HttpRequest {
    std::string url = {};
    // The URL's query parameters.
    std::vector<std::pair<std::string, std::string>> query = {};
    std::vector<std::pair<std::string, std::string>> headers = {};
    // A post when there is a form or a body, else a get.
    std::vector<std::pair<std::string, std::string>> form = {};
    std::string body = {};
    std::string contentType = {};
    // Neither answered from a cache nor kept in one.
    bool bypassCache = false;
    // Whether plain http may go to another machine: only for what is public and steers nothing, such as art. Whatever
    // it says, https is never redirected to http.
    bool allowPlain = false;
    // The transfer fails after this long without data.
    double timeoutSeconds = 30;
    std::size_t maxBytes = 64u << 20;
};

struct HttpResponse {
    // Whether an answer of status 200 to 299 arrived whole.
    bool ok = false;
    int status = 0;
    std::string body = {};
    std::string error = {};
};

class Http {
public:
    // Both callbacks end with the owner. `total` is 0 while it is unknown.
    static void send(HttpRequest request, Object* owner, std::function<void(const HttpResponse&)> done,
                     std::function<void(std::size_t received, std::size_t total)> progress = {});

    // The host that an address names; empty if it names none.
    static std::string hostOf(const std::string& address);

    static void run();
    static bool busy();
    static void clear();
};

#include "localworld/WebServer.h"

#include <fmt/format.h>
#include <httplib.h>

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <map>
#include <random>
#include <thread>

#include "runtime/storage/Storage.h"

namespace {

constexpr int PATIENCE_SECONDS = 60;
constexpr std::size_t MAX_POST_BYTES = 1 << 20;

// The system hands out none of these by itself, so a saved world finds its own free again.
int randomPort() {
    constexpr int FIRST = 20000, LAST = 32000;
    std::random_device random;
    return std::uniform_int_distribution(FIRST, LAST)(random);
}

}  // namespace

struct WebServer::Service {
    Service(const Faults& worldFaults, const std::filesystem::path& folder) : faults(worldFaults), content(folder) {}

    std::optional<std::string> file(const std::string& path);
    std::optional<std::string> post(const std::string& path, const std::string& data);
    bool route(const std::string& path, const httplib::Request& request, httplib::Response& response);
    void answer(const std::string& path, std::optional<std::string> text, httplib::Response& response);

    const Faults& faults;
    const std::filesystem::path content;
    httplib::Server server;
    std::thread thread;

    std::mutex mutex;
    std::map<std::string, std::string> files;
    std::map<std::string, Form> forms;
    std::map<std::string, Route> routes;
    // Releases the handlers that delay their answer.
    std::condition_variable changed;
    bool stopping = false;
    std::atomic<int> delayed = 0;
};

WebServer::WebServer(const Faults& faults, const std::filesystem::path& content, int port)
    : _service(std::make_unique<Service>(faults, content)) {
    httplib::Server& server = _service->server;
    server.Get("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
        const std::string path = request.matches[1];
        if (!_service->route(path, request, response))
            _service->answer(path, _service->file(path), response);
    });
    server.Post("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
        const std::string path = request.matches[1];
        if (!_service->route(path, request, response))
            _service->answer(path, _service->post(path, request.get_param_value("data")), response);
    });
    // A kept-alive connection would hold its thread and delay the server's shutdown.
    server.set_keep_alive_max_count(1);
    // On a busy machine a request may come long after its connection.
    server.set_read_timeout(PATIENCE_SECONDS);
    server.set_write_timeout(PATIENCE_SECONDS);
    server.set_payload_max_length(MAX_POST_BYTES);
    const char* host = "127.0.0.1";
    // Without the server's default of sharing a port with other processes.
    server.set_socket_options([](int socket) {
        const int on = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    });
    _port = port;
    while (_port <= 0 || !server.bind_to_port(host, _port))
        _port = randomPort();
    _address = fmt::format("http://{}:{}/", host, _port);
    _service->thread = std::thread([this] { _service->server.listen_after_bind(); });
    while (!server.is_running())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

WebServer::~WebServer() {
    stop();
}

void WebServer::stop() {
    if (!_service->thread.joinable())
        return;
    {
        const std::lock_guard lock(_service->mutex);
        _service->stopping = true;
    }
    _service->changed.notify_all();
    _service->server.stop();
    _service->thread.join();
}

void WebServer::setFile(const std::string& path, const std::string& text) {
    const std::lock_guard lock(_service->mutex);
    _service->files[path] = text;
}

void WebServer::setForm(const std::string& path, Form form) {
    const std::lock_guard lock(_service->mutex);
    _service->forms[path] = std::move(form);
}

bool WebServer::delaying() const {
    return _service->delayed > 0;
}

void WebServer::setRoute(const std::string& prefix, Route route) {
    const std::lock_guard lock(_service->mutex);
    _service->routes[prefix] = std::move(route);
}

// Returns whether a route has answered.
bool WebServer::Service::route(const std::string& path, const httplib::Request& request, httplib::Response& response) {
    std::unique_lock lock(mutex);
    const auto found = std::ranges::find_if(routes, [&](const auto& each) { return path.starts_with(each.first); });
    if (found == routes.end())
        return false;
    const auto [prefix, handle] = *found;
    lock.unlock();
    const Answer result = handle(path.substr(prefix.size()), Fields(request.params.begin(), request.params.end()));
    response.status = result.status;
    answer(path, result.text, response);
    return true;
}

std::optional<std::string> WebServer::Service::post(const std::string& path, const std::string& data) {
    Form form;
    {
        const std::lock_guard lock(mutex);
        if (const auto found = forms.find(path); found != forms.end())
            form = found->second;
    }
    return form ? std::optional(form(data)) : std::nullopt;
}

std::optional<std::string> WebServer::Service::file(const std::string& path) {
    {
        const std::lock_guard lock(mutex);
        if (const auto found = files.find(path); found != files.end())
            return found->second;
    }
    const std::filesystem::path within = std::filesystem::path(path).lexically_normal();
    if (within.empty() || *within.begin() != "content" || !within.has_filename())
        return std::nullopt;
    return readFile(content / within.lexically_relative("content"));
}

void WebServer::Service::answer(const std::string& path, std::optional<std::string> text, httplib::Response& response) {
    if (!text) {
        response.status = 404;
        return;
    }
    const std::optional<Fault> fault = faults.at(path);
    if (fault && fault->kind == Fault::DELAY) {
        std::unique_lock lock(mutex);
        ++delayed;
        changed.wait_for(lock, std::chrono::milliseconds(fault->value), [this] { return stopping; });
        --delayed;
    }
    if (fault && fault->kind == Fault::GARBLE)
        for (char& letter : *text)
            letter = char(letter * 7 + 1);
    const char* type = "application/octet-stream";
    if (fault && fault->kind == Fault::REFUSE)
        response.status = fault->value;
    else if (fault && fault->kind == Fault::DROP)
        response.set_content_provider(text->size() + 1, type, [](size_t, size_t, httplib::DataSink&) { return false; });
    else
        response.set_content(*text, type);
}

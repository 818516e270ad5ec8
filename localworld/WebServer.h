// The world's web server: generated files, and a folder of art and sound. It answers on its own threads.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "localworld/Faults.h"

class WebServer {
public:
    // Serves the folder as "content/", on the given port if it is free, else on another one.
    WebServer(const Faults& faults, const std::filesystem::path& content, int port);
    ~WebServer();

    // Ends all answers and waits for the last one.
    void stop();

    int port() const { return _port; }
    // Ends with "/".
    const std::string& address() const { return _address; }
    // Adds or replaces a generated file.
    void setFile(const std::string& path, const std::string& text);
    // Handles posts to an address, given the form's field "data". Called on any thread, until this server ends.
    using Form = std::function<std::string(const std::string& data)>;
    void setForm(const std::string& path, Form form);
    // Answers gets and posts to every address that begins with `prefix`, with a status of its own. It is given the rest
    // of the path, and the fields of the query or form. Called on any thread, until this server ends.
    struct Answer {
        int status;
        std::string text;
    };
    using Fields = std::map<std::string, std::string>;
    using Route = std::function<Answer(const std::string& rest, const Fields& fields)>;
    void setRoute(const std::string& prefix, Route route);
    // Whether a DELAY fault is holding back an answer at this moment.
    bool delaying() const;

private:
    struct Service;

    std::unique_ptr<Service> _service;
    int _port = 0;
    std::string _address;
};

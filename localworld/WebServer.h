// The web side of the world: small files that it makes up itself, and a folder of art and sound. Whatever it is asked
// for, it is asked on threads of its own.
#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "localworld/Faults.h"

class WebServer {
public:
    // Serves the folder as "content/", on a free port.
    WebServer(const Faults& faults, const std::filesystem::path& content);
    ~WebServer();

    // Ends with "/".
    const std::string& address() const { return _address; }
    // In place of an earlier one of that name.
    void setFile(const std::string& path, const std::string& text);

private:
    struct Service;

    std::unique_ptr<Service> _service;
    std::string _address;
};

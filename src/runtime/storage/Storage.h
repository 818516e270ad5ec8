// Small values that stay on the device.
#pragma once

#include <filesystem>
#include <optional>
#include <string>

// A file that is replaced as a whole: after a kill at any moment it holds the old content or the new one.
bool writeFileSafely(const std::filesystem::path& path, const std::string& content);
std::optional<std::string> readFile(const std::filesystem::path& path);

// Where this device keeps the program's own files. Tests choose a folder of their own.
std::filesystem::path storageFolder();
void setStorageFolder(const std::filesystem::path& folder);

// Passwords, in the system's own store or nowhere.
class CredentialStore {
public:
    virtual ~CredentialStore() = default;
    virtual std::optional<std::string> read(const std::string& name) = 0;
    virtual bool write(const std::string& name, const std::string& secret) = 0;
    virtual void remove(const std::string& name) = 0;

    static CredentialStore& current();
    // Nothing brings back the system's store. Tests use one in memory.
    static void replace(std::unique_ptr<CredentialStore> store);
};
std::unique_ptr<CredentialStore> makeMemoryCredentialStore();

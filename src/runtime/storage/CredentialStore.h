// Passwords, in the system's own store or nowhere.
#pragma once

#include <memory>
#include <optional>
#include <string>

class CredentialStore {
public:
    virtual ~CredentialStore() = default;
    virtual std::optional<std::string> read(const std::string& name) = 0;
    virtual bool write(const std::string& name, const std::string& secret) = 0;
    virtual void remove(const std::string& name) = 0;

    static CredentialStore& current();
    // Null restores the system's store. Tests use one in memory.
    static void replace(std::unique_ptr<CredentialStore> store);
};
std::unique_ptr<CredentialStore> makeMemoryCredentialStore();

/*
 * Keeps secrets by name, either through libsecret or in a map in memory. The system's store turns
 * a call into a question that runs on the thread of its SlowService, while the caller waits a
 * second at most. An empty answer therefore means that there is no such secret, that the service
 * failed or that it was too slow. `current` prefers the replacement, if one is set.
 */
#include "runtime/storage/CredentialStore.h"

#include <libsecret/secret.h>

#include <cstdlib>
#include <map>

#include "runtime/platform/LateLibrary.h"
#include "runtime/storage/SlowService.h"

namespace {

const LateLibrary& library() {
    static const LateLibrary library("libsecret-1.so.0");
    return library;
}
// The function's name stands only inside decltype, which takes its signature from the header
// without linking to the library. `ask` checks that the library exists before a question gets
// here.
#define SECRET(NAME) library().function<decltype(secret_##NAME)>("secret_" #NAME)

const SecretSchema* schema() {
    static const SecretSchema* schema =
        SECRET(schema_new)("ormsgate.credentials", SECRET_SCHEMA_NONE, "name", SECRET_SCHEMA_ATTRIBUTE_STRING, nullptr);
    return schema;
}

// The secret service of a desktop, which a person may first have to unlock.
class SystemCredentialStore : public CredentialStore {
public:
    std::optional<std::string> read(const std::string& name) override {
        // The name is captured by value, here and below, because the question may still run after
        // the caller has stopped waiting.
        return ask<std::optional<std::string>>([name]() -> std::optional<std::string> {
            char* secret = SECRET(password_lookup_sync)(schema(), nullptr, nullptr, "name", name.c_str(), nullptr);
            if (!secret)
                return std::nullopt;
            std::string found = secret;
            SECRET(password_free)(secret);
            return found;
        });
    }

    bool write(const std::string& name, const std::string& secret) override {
        // False may also mean that the answer came too late. The secret can still be stored
        // afterwards.
        return ask<bool>([name, secret] {
            std::string label = "Ormsgate: " + name;
            return SECRET(password_store_sync)(schema(), SECRET_COLLECTION_DEFAULT, label.c_str(), secret.c_str(),
                                               nullptr, nullptr, "name", name.c_str(), nullptr) != FALSE;
        });
    }

    void remove(const std::string& name) override {
        ask<bool>([name] {
            return SECRET(password_clear_sync)(schema(), nullptr, nullptr, "name", name.c_str(), nullptr) != FALSE;
        });
    }

private:
    template <class Answer>
    Answer ask(std::function<Answer()> question) {
        // Without a session bus the library would try to start one.
        if (!std::getenv("DBUS_SESSION_BUS_ADDRESS") || !library().exists())
            return {};
        return _service.ask(std::move(question));
    }

    // Never destroyed: that would wait for the last answer.
    SlowService& _service = *new SlowService(std::chrono::seconds(1));
};

class MemoryCredentialStore : public CredentialStore {
public:
    std::optional<std::string> read(const std::string& name) override {
        auto found = _secrets.find(name);
        return found == _secrets.end() ? std::nullopt : std::optional(found->second);
    }
    bool write(const std::string& name, const std::string& secret) override {
        _secrets[name] = secret;
        return true;
    }
    void remove(const std::string& name) override { _secrets.erase(name); }

private:
    std::map<std::string, std::string> _secrets;
};

std::unique_ptr<CredentialStore> replacement;

}  // namespace

// A reference to a replacement ends with the next call of `replace`, which destroys that store.
CredentialStore& CredentialStore::current() {
    static SystemCredentialStore system;
    return replacement ? *replacement : system;
}

void CredentialStore::replace(std::unique_ptr<CredentialStore> store) {
    replacement = std::move(store);
}

std::unique_ptr<CredentialStore> makeMemoryCredentialStore() {
    return std::make_unique<MemoryCredentialStore>();
}

// Keeps the tests away from the settings and passwords of whoever runs them.

#include <gtest/gtest.h>
#include <unistd.h>

#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"

namespace {

struct OwnStorage : testing::Environment {
    void SetUp() override {
        // A device that names no language would get Chinese.
        setenv("LANG", "en_US.UTF-8", true);
        setStorageFolder(folder);
        CredentialStore::replace(makeMemoryCredentialStore());
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("ormsgate-tests-" + std::to_string(getpid()));
};

[[maybe_unused]] const testing::Environment* const storage = testing::AddGlobalTestEnvironment(new OwnStorage);

}  // namespace

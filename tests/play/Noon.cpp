// Puts the play tests into a time zone where it is about noon, so that none of them meets a new day by chance.

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <string>

namespace {

struct Noon : testing::Environment {
    void SetUp() override {
        const std::time_t hoursAfterNoon = std::time(nullptr) / 3600 % 24 - 12;
        // TZ counts the hours by which the zone is behind UTC.
        setenv("TZ", ("NOON" + std::to_string(hoursAfterNoon)).c_str(), true);
        tzset();
    }
};

[[maybe_unused]] const testing::Environment* const noon = testing::AddGlobalTestEnvironment(new Noon);

}  // namespace

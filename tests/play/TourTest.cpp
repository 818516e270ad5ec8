// Takes the walks of the tour without drawing: every window on them can be reached and built, and none logs a warning.

#include <gtest/gtest.h>

#include "runtime/platform/Log.h"
#include "tools/player/Walk.h"

namespace {

struct Tour : testing::TestWithParam<std::string> {
    void SetUp() override {
        setLogSink([](const std::string& line) {
            if (line.starts_with("WARNING") || line.starts_with("ERROR"))
                ADD_FAILURE() << line;
        });
    }
    void TearDown() override { setLogSink({}); }
};

TEST_P(Tour, CanBeWalked) {
    for (const Walk& walk : Walk::read(GetParam()))
        EXPECT_NO_THROW(walk.run([](Player&, const std::string&) {}));
}

INSTANTIATE_TEST_SUITE_P(Features, Tour, testing::ValuesIn(Walk::features()), [](const auto& feature) {
    std::string name = feature.param;
    std::ranges::replace(name, '-', '_');
    return name;
});

}  // namespace

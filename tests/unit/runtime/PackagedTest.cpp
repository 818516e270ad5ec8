// What the build has packed: every layout, every clip, and the figure that the game dresses.
#include <gtest/gtest.h>

#include "runtime/display/Clip.h"
#include "runtime/layout/ClipFile.h"
#include "runtime/layout/Layout.h"
#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/storage/Storage.h"

namespace {

std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder, const std::string& ending) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.path().extension() == ending)
            files.push_back(entry.path());
    return files;
}

TEST(Packaged, LayoutsAndClipsAreSound) {
    std::string faults;
    setLogSink([&](const std::string& line) { faults += line + "\n"; });
    Layout::clear();
    const std::filesystem::path layouts = std::filesystem::canonical(packageFolder() / "layout");
    for (const std::filesystem::path& file : filesBelow(layouts, ".xml"))
        if (file.stem() != "styles")
            make<Clip>(file.lexically_relative(layouts).replace_extension().generic_string());
    const std::vector<std::filesystem::path> clips =
        filesBelow(packageFolder().parent_path() / "content", ClipFile::SUFFIX);
    for (const std::filesystem::path& file : clips) {
        const std::string content = readFile(file).value_or("");
        ClipFile::read({reinterpret_cast<const std::uint8_t*>(content.data()), content.size()}, file.stem());
    }
    setLogSink({});
    EXPECT_EQ(faults, "");
    EXPECT_GT(clips.size(), 100u);
}

TEST(Packaged, TheFigureHasAllThatItIsDressedWith) {
    Ref<Clip> figure = make<Clip>("character/CharacterPuppet");
    for (const char* label : {"idle", "walk", "hit", "jump", "attack1", "attack2", "cast", "fishingCastingStart",
                              "fishingCastingIdle", "fishingCast", "fishingCatchingStart", "fishingCatchingIdle"})
        EXPECT_TRUE(figure->hasLabel(label)) << label;
    for (const char* name : {"shadow", "back", "leftObject", "rightObject", "pet", "cover"})
        EXPECT_TRUE(figure->findPart<Clip>(name)) << name;
    for (const char* name : {"head", "torso", "leftHand", "rightHand", "leftFoot", "rightFoot"}) {
        Clip& part = figure->part<Clip>(name);
        for (const char* gender : {"F", "M"}) {
            part.gotoAndStop(gender);
            const auto* skin = dynamic_cast<const Clip*>(part.childNamed("skin"));
            ASSERT_TRUE(skin) << name;
            EXPECT_EQ(skin->totalFrames(), 20) << name;
        }
    }
    EXPECT_EQ(figure->part<Clip>("head").part<Clip>("hair").totalFrames(), 17);
    EXPECT_GT(figure->part<Clip>("head").part<Clip>("overlay").totalFrames(), 1);
}

}  // namespace

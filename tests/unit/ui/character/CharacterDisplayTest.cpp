// The figure that players see, dressed from the art of the world.
#include "ui/character/CharacterDisplay.h"

#include "Main.h"
#include "events/assets/AssetEvent.h"
#include "model/assets/ImageAsset.h"
#include "model/equipment/EquipmentBook.h"
#include "model/mount/MountBook.h"
#include "model/rarity/RarityBook.h"
#include "runtime/platform/Application.h"
#include "tests/unit/model/BookTest.h"
#include "tests/unit/model/assets/AssetTest.h"

namespace {

struct CharacterDisplayTest : AssetTest {
    CharacterDisplayTest() {
        // The items differ in the one thing a case below is about: 1 hides the hair and 2 does
        // not, 5 hides the skin of six parts, and 7 is 6 with one more piece beneath. Changing an
        // item can empty a comparison of its meaning.
        BookTest::read<EquipmentBook>(R"(
            <equipment id="1" type="head"> <asset url="hat-plate.png" bodyPart="head" offset="-28,-28" showHair="0"/>
            </equipment>
            <equipment id="2" type="head"> <asset url="hat-scout.png" bodyPart="head" offset="-28,-28"/> </equipment>
            <equipment id="3" type="body">
                <asset url="torso-scout-M.png" genders="m" bodyPart="torso" offset="-28,-28"/>
            </equipment>
            <equipment id="4" type="body"> <asset url="torso-scout-M.png" bodyPart="tail"/> </equipment>
            <equipment id="5" type="body">
                <asset bodyPart="head" showSkin="0"/> <asset bodyPart="torso" showSkin="0"/>
                <asset bodyPart="leftHand" showSkin="0"/> <asset bodyPart="rightHand" showSkin="0"/>
                <asset bodyPart="leftFoot" showSkin="0"/> <asset bodyPart="rightFoot" showSkin="0"/>
            </equipment>
            <equipment id="6" type="neck"> <asset url="hat-plate.png" bodyPart="cover" underSkin="1"/> </equipment>
            <equipment id="7" type="neck">
                <asset url="hand-plate.png" bodyPart="cover" underSkin="1" order="2"/>
                <asset url="hat-plate.png" bodyPart="cover" underSkin="1" order="1"/>
            </equipment>
            <equipment id="8" type="mainhand" subtypes="blade">
                <asset url="sword.png" bodyPart="rightObject" offset="-28,-28"/>
            </equipment>
            <equipment id="9" type="body"> <asset url="lost.png" bodyPart="torso"/> </equipment>)");
        // The mount names this rarity, so the rarity is read first.
        BookTest::read<RarityBook>("<rarity link='fine'/>");
        BookTest::read<MountBook>(R"(<rarities> <rarity link="fine"/> </rarities>
            <mounts> <mount id="1" rarity="fine" asset="badger.clp"/> </mounts>)");
    }
    // The books are reached through static calls and would otherwise carry these items into the
    // next test.
    ~CharacterDisplayTest() override { Books::clear(); }

    // Items are put on in the order given, so a later one takes the place of an earlier one of the
    // same type. An unknown id such as 99 goes to wear as lookup returns it.
    static CharacterLook wearing(std::initializer_list<int> items, CharacterLook look = {}) {
        for (int item : items)
            look.wear(EquipmentBook::lookup(item));
        return look;
    }
    // The figure at rest.
    std::vector<std::uint8_t> drawn(const CharacterLook& look) {
        // Each call builds and loads its own figure, so nothing is carried over between two
        // pictures.
        const Ref<CharacterDisplay> figure = make<CharacterDisplay>(look);
        load();
        EXPECT_TRUE(figure->loaded());
        // Moving overlays would make two equal looks differ, so they are stopped before the
        // picture is taken.
        figure->stopOverlays();
        // The picture spans x from -40 to 40 and y from -60 to 20, around the origin of the
        // figure. Anything drawn outside is not compared.
        return Picture::snapshot(*figure, Rectangle{-40, -60, 80, 80})->pixels().bytes;
    }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    const Ref<Main> root = make<Main>(&application.stage());
};

TEST_F(CharacterDisplayTest, ShowsTheBodyAndWhatItWears) {
    // Each row sets two looks side by side, and alike says whether their pictures must match byte
    // for byte. Rows that expect a difference matter as much as the others: they show that hair,
    // coat and skin are drawn at all, without which the equal rows would prove nothing.
    const struct {
        const char* what;
        CharacterLook one, other;
        bool alike;
    } cases[] = {
        {"hair under a closed helmet", wearing({1}), wearing({1}, {.hairID = 4}), true},
        {"hair under a hat", wearing({2}), wearing({2}, {.hairID = 4}), false},
        {"a helmet that is not shown", wearing({1}, {.showHelm = false}), {}, true},
        {"one hat in place of another", wearing({1, 2}), wearing({2}), true},
        {"a man's coat on a man", wearing({3}), {}, false},
        {"a man's coat on a woman", wearing({3}, {.gender = "F"}), {.gender = "F"}, true},
        {"art for a part that nobody has", wearing({4}), {}, true},
        {"a thing that does not exist", wearing({99}), {}, true},
        {"art that cannot be had", wearing({9}), {}, true},
        {"skin", {}, {.skinColorID = 3}, false},
        {"hidden skin", wearing({5}), wearing({5}, {.skinColorID = 3}), true},
        {"what is put beneath later", wearing({6}), wearing({7}), true},
        {"dyed hair", {}, {.hairColorID = 10}, false},
        {"a dye that does not exist", {}, {.hairColorID = 11}, true},
    };
    for (const auto& c : cases)
        EXPECT_EQ(drawn(c.one) == drawn(c.other), c.alike) << c.what;
}

// Writes down what the figure tells.
struct Observer : Object {
    explicit Observer(CharacterDisplay& figure) {
        figure.addEventListener(Event::COMPLETE, this, &Observer::onEvent);
        figure.addEventListener(AssetEvent::ANIMATION_TRIGGER, this, &Observer::onEvent);
        figure.addEventListener(AssetEvent::ANIMATION_END, this, &Observer::onEvent);
    }
    // The space after each type keeps the entries apart, so one string comparison checks which
    // events came, in what order and how often.
    void onEvent(const Event& event) { log += std::string(event.type()) + " "; }
    std::string log;
};

TEST_F(CharacterDisplayTest, AttacksTellWhenTheyLand) {
    const Ref<CharacterDisplay> figure = make<CharacterDisplay>(wearing({}));
    const Ref<Observer> observer = make<Observer>(*figure);
    // The figure has to be on the stage for the steps of the application to move it.
    application.stage().addChild(figure);
    for (const char* label : {"attack1", "attack2", "cast", "fishingCast"}) {
        observer->log.clear();
        // Ends the idle animation left by the round before, so that each attack starts afresh.
        figure->stopAnimation();
        EXPECT_TRUE(figure->playAnimation(label, false, 1, "idle"));
        application.step(1500);
        // The trigger must come once and before the end. The figure then falls back to "idle", the
        // label passed as the last argument.
        EXPECT_EQ(observer->log, "ANIMATION_TRIGGER ANIMATION_END ") << label;
        EXPECT_EQ(figure->label(), "idle");
    }
}

TEST_F(CharacterDisplayTest, RidesWithoutWalking) {
    CharacterLook look;
    look.mount = MountBook::lookup(1);
    const Ref<CharacterDisplay> figure = make<CharacterDisplay>(look);
    EXPECT_FALSE(figure->loaded()) << "the mount has yet to come";
    load();
    EXPECT_TRUE(figure->loaded());
    ASSERT_TRUE(figure->mount());
    figure->stopAnimation();
    EXPECT_TRUE(figure->playAnimation("walk"));
    // The figure reports the walk as its own label, but it is the mount that walks; the body in
    // the saddle stays on "idle".
    EXPECT_EQ(figure->label(), "walk");
    EXPECT_EQ(figure->mount()->getCurrentLabel(), "walk");
    EXPECT_EQ(figure->getCurrentLabel(), "idle");
    // While the mount walks, the body takes neither a walk nor an attack as an animation of its
    // own.
    EXPECT_FALSE(figure->playSubAnimation("walk"));
    EXPECT_FALSE(figure->playSubAnimation("attack1"));
    figure->stopAnimation();
    // An attack is the reverse of a walk: the figure plays it and the mount stands idle.
    figure->playAnimation("attack1", false);
    EXPECT_EQ(figure->mount()->label(), "idle");
    EXPECT_EQ(figure->label(), "attack1");
}

TEST_F(CharacterDisplayTest, ComesToLifeWhenAllItsArtIsThere) {
    // Helmet, coat and sword come from three files, yet the figure must report completion once,
    // when the last has arrived.
    const Ref<CharacterDisplay> figure = make<CharacterDisplay>(wearing({1, 3, 8}));
    const Ref<Observer> observer = make<Observer>(*figure);
    // Nobody else holds the figure that this is made of.
    const Ref<ImageAsset> icon = make<CharacterDisplay>(wearing({2}))->convertToIcon();
    EXPECT_FALSE(figure->loaded() || icon->loaded());
    load();
    EXPECT_EQ(observer->log, "complete ");
    // A square of 24 centred on the origin, so it begins at -12 on both axes.
    EXPECT_EQ(icon->bounds(), Rectangle(-12, -12, 24, 24));
    ASSERT_TRUE(figure->mainhandAsset());
    figure->setEquipmentVisibility(*EquipmentBook::lookup(8), false);
    EXPECT_FALSE(figure->mainhandAsset()->visible());
    // The parts are replaced by a single child, so there is nothing left to animate and a walk is
    // refused.
    figure->convertToStillframe();
    EXPECT_EQ(figure->childCount(), 1);
    EXPECT_FALSE(figure->playAnimation("walk"));
}

}  // namespace

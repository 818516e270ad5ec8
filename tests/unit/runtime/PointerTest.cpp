#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/RunClock.h"

namespace {

// A window of 100 by 100 at (0, 0) with two tiles of 40 by 100 beside each other. All three write what they hear.
struct Scene : Object {
    Ref<Stage> stage = make<Stage>();
    Ref<Pointer> pointer = make<Pointer>(stage.get());
    Ref<Sprite> window = area("window", {0, 0, 100, 100}), left = area("left", {0, 0, 40, 100}),
                right = area("right", {0, 0, 40, 100});
    std::string log;
    std::function<void()> whenReleased;

    Scene() {
        stage->addChild(window);
        window->addChild(left);
        window->addChild(right);
        right->setX(40);
        for (Sprite* object : {window.get(), left.get(), right.get()})
            for (auto type : {MouseEvent::DOWN, MouseEvent::CLICK, MouseEvent::OVER, MouseEvent::OUT})
                object->addEventListener(type, this, &Scene::hear);
        stage->addEventListener(MouseEvent::UP, this, &Scene::onUp);
    }
    static Ref<Sprite> area(const std::string& name, const Rectangle& rectangle) {
        Ref<Sprite> sprite = make<Sprite>();
        sprite->setName(name);
        Ref<Shape> shape = make<Shape>();
        shape->fillRectangle(rectangle, 0, 0);
        sprite->addChild(shape);
        return sprite;
    }
    void hear(const MouseEvent& event) {
        log += static_cast<DisplayObject*>(event.currentTarget())->name() + ' ' +
               std::string(event.type().substr(0, 9)) + ", ";
    }
    void onUp() {
        if (whenReleased)
            whenReleased();
    }
    std::string heard() { return std::exchange(log, {}); }
    std::string hitAt(double x, double y) { return pointer->target({x, y})->name(); }
};

TEST(Pointer, PassesThroughWhatTakesNoPointer) {
    struct {
        const char* what;
        std::function<void(Scene&)> arrange;
        const char* target;
    } cases[] = {
        {"drawings belong to their container", [](Scene&) {}, "left"},
        {"invisible", [](Scene& s) { s.left->setVisible(false); }, "window"},
        {"transparent", [](Scene& s) { s.left->setAlpha(0); }, "left"},
        {"flat", [](Scene& s) { s.left->setScaleX(0); }, "window"},
        {"deaf, with a drawing only", [](Scene& s) { s.left->setMouseEnabled(false); }, "window"},
        {"deaf, but its children hear", [](Scene& s) { s.window->setMouseEnabled(false); }, "left"},
        {"children off", [](Scene& s) { s.window->setMouseChildren(false); }, "window"},
        {"children off, of a deaf one",
         [](Scene& s) {
             s.window->setMouseChildren(false);
             s.window->setMouseEnabled(false);
         },
         "stage"},
        {"cut off by the mask",
         [](Scene& s) {
             s.window->setMask(Rectangle{50, 0, 50, 100});
         },
         "stage"},
        {"a drawing that somebody listens to",
         [](Scene& s) {
             s.left->childAt(0)->setName("drawing");
             s.left->childAt(0)->addEventListener(MouseEvent::CLICK, &s, &Scene::hear);
         },
         "drawing"},
    };
    for (auto& [what, arrange, target] : cases) {
        Ref<Scene> scene = make<Scene>();
        scene->stage->setName("stage");
        arrange(*scene);
        EXPECT_EQ(scene->hitAt(20, 20), target) << what;
    }
}

TEST(Pointer, AClickNeedsPressAndReleaseOnTheSameObject) {
    Ref<Scene> scene = make<Scene>();
    scene->pointer->press({10, 10});
    scene->pointer->release({30, 90});
    EXPECT_EQ(scene->heard(), "left mouseDown, window mouseDown, left click, window click, ");
    scene->pointer->press({10, 10});
    scene->pointer->release({50, 10});
    EXPECT_EQ(scene->heard(), "left mouseDown, window mouseDown, ");
    scene->pointer->release({50, 10});
    EXPECT_EQ(scene->heard(), "") << "a release without a press";

    // A list that is being swiped turns its rows off, and on again when it hears the release.
    scene->pointer->press({10, 10});
    scene->window->setMouseChildren(false);
    scene->whenReleased = [&] { scene->window->setMouseChildren(true); };
    scene->heard();
    scene->pointer->release({10, 10});
    EXPECT_EQ(scene->heard(), "");

    scene->whenReleased = [&] { scene->window->removeChild(scene->left.get()); };
    scene->pointer->press({10, 10});
    scene->heard();
    scene->pointer->release({10, 10});
    EXPECT_EQ(scene->heard(), "left click, ") << "decided before the listeners of the release run";
}

TEST(Pointer, TheSecondHalfOfADoublePressReachesNothingNew) {
    constexpr const char *LEFT = "left mouseDown, window mouseDown, left click, window click, ",
                         *RIGHT = "right mouseDown, window mouseDown, right click, window click, ";
    const struct {
        const char* what;
        int milliseconds;
        Point point;
        // What has come to the place of the first half.
        const char* newcomer;
        const char* heard;
    } CASES[] = {
        {"the same once more", 100, {10, 10}, nullptr, LEFT},
        {"something else has come there", 100, {10, 10}, "right", ""},
        {"the same button of the next row", 100, {10, 10}, "left", LEFT},
        {"that has had time to be seen", 500, {10, 10}, "right", RIGHT},
        {"another spot of a large area", 100, {10, 90}, "right", RIGHT},
        {"something else elsewhere", 100, {50, 10}, nullptr, RIGHT},
    };
    for (const auto& [what, milliseconds, point, newcomer, heard] : CASES) {
        const Ref<Scene> scene = make<Scene>();
        const auto press = [&](Point at) {
            scene->pointer->press(at);
            scene->pointer->release(at);
            return scene->heard();
        };
        RunClock::step(1000);
        ASSERT_EQ(press({10, 10}), LEFT);
        if (newcomer) {
            scene->right->setX(0);
            scene->right->setName(newcomer);
        }
        RunClock::step(milliseconds);
        EXPECT_EQ(press(point), heard) << what;
    }
    RunClock::reset();
}

TEST(Pointer, HoverIsWorkedOutOnceAFrame) {
    Ref<Scene> scene = make<Scene>();
    auto frame = [&] {
        scene->pointer->updateHover();
        return scene->heard();
    };
    EXPECT_EQ(frame(), "") << "no pointer yet";
    scene->pointer->move({10, 10});
    EXPECT_EQ(scene->heard(), "");
    EXPECT_EQ(frame(), "window mouseOver, left mouseOver, ");
    scene->pointer->move({50, 10});
    EXPECT_EQ(frame(), "left mouseOut, right mouseOver, ");
    scene->window->removeChild(scene->right.get());
    scene->window->addChild(scene->right);
    EXPECT_EQ(frame(), "") << "taken out and put back within a frame";
    scene->right->setVisible(false);
    EXPECT_EQ(frame(), "right mouseOut, ");
    scene->window->removeFromParent();
    EXPECT_EQ(frame(), "window mouseOut, ");
    scene->stage->addChild(scene->window);
    frame();
    scene->pointer->leave();
    EXPECT_EQ(frame(), "window mouseOut, ");
}

TEST(Pointer, ChoosesTheDrawingOfAButton) {
    Ref<Scene> scene = make<Scene>();
    Button* button = scene->window->addChild(make<Button>());
    button->drawing(Button::UP).addChild(Scene::area("up", {0, 0, 20, 20}));
    button->drawing(Button::DOWN).addChild(Scene::area("down", {0, 0, 90, 90}));
    Pointer& pointer = *scene->pointer;
    EXPECT_EQ(pointer.target({10, 10}), button);
    EXPECT_NE(pointer.target({50, 50}), button);
    struct {
        const char* what;
        std::function<void()> act;
        Button::State state;
    } steps[] = {
        {"over",
         [&] {
             pointer.move({10, 10});
         },
         Button::OVER},
        {"press",
         [&] {
             pointer.press({10, 10});
         },
         Button::DOWN},
        {"dragged off",
         [&] {
             pointer.move({50, 50});
         },
         Button::UP},
        {"back",
         [&] {
             pointer.move({10, 10});
         },
         Button::DOWN},
        {"release",
         [&] {
             pointer.release({10, 10});
         },
         Button::OVER},
        {"off",
         [&] {
             pointer.move({50, 50});
         },
         Button::UP},
        {"pressed elsewhere",
         [&] {
             pointer.press({50, 50});
             pointer.move({10, 10});
         },
         Button::UP},
        {"released here",
         [&] {
             pointer.release({10, 10});
         },
         Button::OVER},
        {"hidden", [&] { scene->window->setVisible(false); }, Button::UP},
    };
    for (auto& [what, act, state] : steps) {
        act();
        pointer.updateHover();
        EXPECT_EQ(button->state(), state) << what;
    }
}

}  // namespace

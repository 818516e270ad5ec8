#include <gtest/gtest.h>
#include <malloc.h>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Clip.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/layout/LayoutReader.h"
#include "runtime/layout/Styles.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Package.h"
#include "runtime/text/TextField.h"
#include "runtime/time/PropertyTween.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"

namespace {

constexpr char LAYOUT[] = R"(
    <layout box="0 0 120 80">
      <art style="window" width="120" height="80"/>
      <text name="nameTxt" style="title" x="10" y="10" width="100" height="24"/>
      <art style="icon/axe" x="10" y="30"/>
      <button name="closeBtn" style="blue" x="40" y="40" width="60" height="36" label="ui_close"/>
    </layout>)";

struct Window : Clip {
    explicit Window(const std::shared_ptr<const Timeline>& timeline) : Clip(timeline) {
        part<DisplayObject>("closeBtn").addEventListener(MouseEvent::CLICK, this, &Window::onClose);
        part<TextField>("nameTxt").setText("Moonlit Sword 月光之剑");
    }
    void onClose() { removeFromParent(); }
};

TEST(Memory, StaysWhereItWasAfterTenThousandWindows) {
    Application application({.width = 120, .height = 80, .offscreen = true, .steppedTime = true});
    Stage& stage = application.stage();
    std::shared_ptr<const Timeline> timeline =
        readLayout(LAYOUT, Styles::parse(packagedFile("layout/styles.xml").value()));
    auto openAndClose = [&] {
        Ref<Window> window = make<Window>(timeline);
        stage.addChild(window);
        if (RunClock::now() % 10 == 0)
            stage.addChildAt(make<Bitmap>(Picture::snapshot(*window)).get(), 0);
        Timers::after(1e6, window.get(), [] {});
        PropertyTween::to(window.get(), 1, {.alpha = 0});
        // Longer than a double press, which would leave the next window alone.
        application.step(401);
        PropertyTween::stop(window.get());
        application.pointer().press({50, 50});
        application.pointer().release({50, 50});
        EXPECT_EQ(window->parent(), nullptr);
        stage.removeAllChildren();
    };
    auto memoryAfter = [&](int windows) {
        for (int i = 0; i < windows; ++i)
            openAndClose();
        application.pass(true);
        return std::pair(Object::alive(), mallinfo2().uordblks);
    };
    // Memory rises once within the first two thousand windows, and is level from then on.
    auto [objects, bytes] = memoryAfter(2500);
    auto [objectsLater, bytesLater] = memoryAfter(10000);
    EXPECT_EQ(objectsLater, objects);
    // The graphics driver keeps up to a megabyte more at one time than at another. A text or a picture that stays
    // behind with each window takes far more.
    EXPECT_LT(bytesLater, bytes + 2000000);
}

}  // namespace

/*
 * Builds small rooms from XML and watches how the objects in them act, block tiles and go away.
 * room() reads the text into the book and makes an Instance of its first entry, and seconds() then
 * plays time in it frame by frame. Objects are found by the link given in the XML.
 */
#include "ui/instance/InstanceObject.h"

#include "../../model/BookTest.h"
#include "Main.h"
#include "extensions/InstanceExtension.h"
#include "model/instance/InstanceBook.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "ui/display/Tween.h"
#include "ui/instance/Instance.h"

namespace {

// Rooms of 10 by 2 tiles of 50 pixels.
struct InstanceObjectTest : BookTest {
    InstanceObjectTest() {
        RunClock::step(0);
        stage->addChild(root);
    }
    ~InstanceObjectTest() override {
        Tween::clear();
        RunClock::reset();
    }

    Ref<Instance> room(const std::string& objects) {
        read<InstanceBook>("<instance size='50' width='500' height='100' walkable='0000000001'><objects>" + objects +
                           "</objects></instance>");
        return make<Instance>(InstanceBook::lookup(0), make<InstanceExtension>(Message()));
    }
    // Thirty frames to the second, a part of a frame being dropped. The clock moves before the
    // timers run, as they go by it, and each frame ends its turn so that released objects really
    // go.
    void seconds(double time) {
        for (int frames = int(time * 30); frames > 0; --frames) {
            RunClock::step(1000.0 / 30);
            Timers::run();
            stage->dispatchEvent(Stage::ENTER_FRAME);
            Turn::end();
        }
    }

    Ref<Stage> stage = make<Stage>();
    Ref<Main> root = make<Main>(stage.get());
};

TEST_F(InstanceObjectTest, DoesTheSameAgainAndAgain) {
    const Ref<Instance> instance = room(
        "<object link='pip' tile='0' speed='100'><action type='move' values='0'/><action values='2,2'/>"
        "<action type='move' values='4'/><action type='animate' values='wave'/></object>"
        // Nothing of this can be done.
        "<object tile='2'><action type='move' values='99'/><action type='animate'/></object>");
    // Found although the XML writes "pip": capitals do not matter in a link.
    const InstanceObject& pip = *instance->getObjectByLink("Pip");
    // The action without a type is a pause of two seconds. At 1.5 seconds pip is still waiting, at
    // 2.8 it has gone to tile 4, and at 4.3 the list has begun again and sent it back.
    seconds(1.5);
    EXPECT_EQ(pip.tile()->id, 0);
    seconds(1.3);
    EXPECT_EQ(pip.tile()->id, 4);
    seconds(1.5);
    EXPECT_EQ(pip.tile()->id, 0) << "and back";
}

TEST_F(InstanceObjectTest, BlocksItsTilesWhileItIsThere) {
    const Ref<Instance> instance = room(
        "<object link='well' tile='4' collision='4,9,77'/>"
        "<object link='cloud' offset='120,40'/>");
    EXPECT_EQ(instance->getObjectByLink("cloud")->x(), 120) << "on no tile, but there";
    EXPECT_FALSE(instance->getTileByID(4)->walkable);
    EXPECT_EQ(instance->getObjectByLink("well")->bounds().width, 51) << "what has no art can still be seen and pressed";
    instance->removeObject(instance->getObjectByLink("well"));
    EXPECT_TRUE(instance->getTileByID(4)->walkable);
    // Removing the well frees only what the well itself had blocked.
    EXPECT_FALSE(instance->getTileByID(9)->walkable) << "it never was";
}

TEST_F(InstanceObjectTest, StopsWhenItsRoomIsGone) {
    Ref<Instance> instance =
        room("<object link='pip' tile='0'><action type='move' values='2'/><action type='move' values='0'/></object>");
    // Only a Weak is kept, so that the test does not hold the object alive while its endless moves
    // are still due.
    const Weak<InstanceObject> pip = instance->getObjectByLink("pip");
    instance = nullptr;
    seconds(1);
    EXPECT_FALSE(pip);
}

}  // namespace

// A whole frame with 2,000 moving sprites in nested containers and 200 outlined texts, of which 20 change, beside the
// same quads drawn straight through SDL's renderer. Our own share of the frame is what is left without the graphics
// driver.
#include <GLES2/gl2.h>
#include <dlfcn.h>

#include <cmath>

#include "bench/Compare.h"
#include "bench/Straight.h"
#include "runtime/display/Bitmap.h"
#include "runtime/text/TextField.h"

namespace {

constexpr int CONTAINERS = 100, SPRITES_IN_EACH = 20, TEXTS = 200, CHANGING_TEXTS = 20;

// The time spent in the driver during the current frame, in milliseconds.
double driverTime = 0;

// RTLD_NEXT finds the next definition of the name after this program's own, which is the driver's;
// a plain call would come back to the wrapper for ever. The pointer's type is deduced from the
// arguments, so each wrapper has to pass its parameters on with their exact types.
template <class... Args>
void callDriver(const char* name, Args... args) {
    auto function = reinterpret_cast<void (*)(Args...)>(dlsym(RTLD_NEXT, name));
    driverTime += timeOf([&] { function(args...); });
}

}  // namespace

// These wrap the driver's functions in order to time them.
extern "C" {
void glClear(GLbitfield mask) {
    callDriver("glClear", mask);
}
void glBufferData(GLenum target, GLsizeiptr size, const void* data, GLenum usage) {
    callDriver("glBufferData", target, size, data, usage);
}
void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices) {
    callDriver("glDrawElements", mode, count, type, indices);
}
void glTexSubImage2D(GLenum target, GLint level, GLint x, GLint y, GLsizei width, GLsizei height, GLenum format,
                     GLenum type, const void* pixels) {
    callDriver("glTexSubImage2D", target, level, x, y, width, height, format, type, pixels);
}
// Waiting for the drawing to end counts as driver time too. GL functions without a wrapper here
// stay in our own share.
void glFinish() {
    callDriver("glFinish");
}
}

namespace {

struct Scene : Straight::Scene {
    Scene() {
        static constexpr const char* ART[] = {"icon/amulet", "icon/axe", "icon/armour", "icon/badge"};
        for (int i = 0; i < CONTAINERS; ++i) {
            // Even containers lie in the scene itself, and odd ones in the container made just
            // before: 1 in 0, 3 in 2. The new one is appended to the list only after back() has
            // been used.
            Ref<Sprite> container = make<Sprite>();
            (i % 2 ? containers.back().get() : this)->addChild(container);
            if (i % 3 == 0)
                container->setColor(ColorMatrix::scaled(0.75f, 0.75f, 0.75f));
            containers.push_back(container);
            for (int j = 0; j < SPRITES_IN_EACH; ++j) {
                sprites.push_back(make<Bitmap>(Picture::packaged(ART[j % 4])));
                container->addChild(sprites.back());
            }
        }
        for (int i = 0; i < TEXTS; ++i) {
            Ref<TextField> text = make<TextField>();
            text->setWidth(200);
            text->setOutlined(true);
            // Five columns, 160 apart, and forty rows, 12 apart: text 7 lies at 320, 12.
            text->setPosition(i % 5 * 160, i / 5 * 12);
            addChild(text);
            texts.push_back(text);
            write(i, i);
        }
    }

    void write(int text, int number) { texts[text]->setText("Moonlit Sword +" + std::to_string(number)); }

    void move(int frame) {
        for (std::size_t i = 0; i < containers.size(); ++i)
            containers[i]->setPosition(20 * std::sin(frame * 0.1 + double(i)), 20 * std::cos(frame * 0.1 + double(i)));
        // The remainders keep the sprites within the 800 by 480 screen and spread them: at frame
        // 0, sprite 30 is at 360, 300 within its container.
        for (std::size_t i = 0; i < sprites.size(); ++i)
            sprites[i]->setPosition(double((i * 37 + frame) % 750), double((i * 53 + frame) % 430));
        // The rewritten texts are spread evenly: 0, 10, 20 and so on up to 190.
        for (int i = 0; i < CHANGING_TEXTS; ++i)
            write(i * TEXTS / CHANGING_TEXTS, frame * i);
    }

    std::vector<Ref<Sprite>> containers;
    std::vector<Ref<Bitmap>> sprites;
    std::vector<Ref<TextField>> texts;
};

}  // namespace

int main() {
    // Mesa draws on one thread for both, so that other programs disturb the measure less.
    setenv("LP_NUM_THREADS", "0", 0);
    Application application({.offscreen = true, .steppedTime = true});
    Context context;
    Ref<Scene> scene = make<Scene>();
    application.stage().addChild(scene);
    Straight straight(context, 800, 480);
    std::vector<double> ownShares;
    int frame = 0;

    // SDL's renderer leaves its own context current, so ours is chosen before the clock starts.
    // The driver's time is reset for each frame, and what remains of the total after subtracting
    // it is our own share.
    auto ours = [&] {
        context.use();
        driverTime = 0;
        double time = timeOf([&] {
            scene->move(++frame);
            application.pass(true);
            glFinish();
        });
        ownShares.push_back(time - driverTime);
        return time;
    };
    // Recording the quads is not timed. The driver calls it makes add to driverTime, but the next
    // frame of ours resets that.
    auto theirs = [&] {
        straight.note(*scene, application);
        return timeOf([&] { straight.draw(); });
    };
    ours();
    // Read before theirs() runs, because recording sends the stage through the same renderer
    // again.
    Renderer::Counts counts = application.renderer().counts();
    std::printf("%d quads in %d draws\n", counts.quads, counts.draws);
    theirs();
    // The warming frame has added its share too, and it would otherwise count in the quartile.
    ownShares.clear();
    Comparison comparison = compare(200, ours, theirs);
    std::printf("our own share %.3f ms\n", calmOf(ownShares));
    comparison.print("frame");
}

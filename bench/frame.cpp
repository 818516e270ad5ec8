// A whole frame with 2,000 moving sprites in nested containers, beside the same quads drawn straight through SDL's
// renderer. Our own share of the frame is what is left without the graphics driver.
#include <GLES2/gl2.h>
#include <SDL.h>
#include <dlfcn.h>

#include <cmath>
#include <map>

#include "bench/Compare.h"
#include "runtime/display/Bitmap.h"
#include "runtime/platform/Application.h"
#include "runtime/render/Painter.h"
#include "runtime/render/Renderer.h"

namespace {

constexpr int CONTAINERS = 100, SPRITES_IN_EACH = 20;

// What the driver has taken of the present frame, in milliseconds.
double driverTime = 0;

template <class... Args>
void callDriver(const char* name, Args... args) {
    auto function = reinterpret_cast<void (*)(Args...)>(dlsym(RTLD_NEXT, name));
    driverTime += timeOf([&] { function(args...); });
}

}  // namespace

// These take the place of the driver's own, for whatever calls them from here.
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
void glFinish() {
    callDriver("glFinish");
}
}

namespace {

struct Scene {
    explicit Scene(Stage& stage) {
        static constexpr const char* ART[] = {"icon/amulet", "icon/axe", "icon/armour", "icon/badge"};
        for (int i = 0; i < CONTAINERS; ++i) {
            Ref<Sprite> container = make<Sprite>();
            (i % 2 ? static_cast<Sprite*>(containers.back().get()) : &stage)->addChild(container);
            if (i % 3 == 0)
                container->setColor(ColorMatrix::scaled(0.75f, 0.75f, 0.75f));
            containers.push_back(container);
            for (int j = 0; j < SPRITES_IN_EACH; ++j) {
                Ref<Bitmap> bitmap = make<Bitmap>(Picture::packaged(ART[j % 4]));
                container->addChild(bitmap);
                sprites.push_back(bitmap);
            }
        }
    }

    void move(int frame) {
        for (std::size_t i = 0; i < containers.size(); ++i)
            containers[i]->setPosition(20 * std::sin(frame * 0.1 + double(i)), 20 * std::cos(frame * 0.1 + double(i)));
        for (std::size_t i = 0; i < sprites.size(); ++i)
            sprites[i]->setPosition(double((i * 37 + frame) % 750), double((i * 53 + frame) % 430));
    }

    std::vector<Ref<Sprite>> containers;
    std::vector<Ref<Bitmap>> sprites;
};

// Notes the quads of a frame and draws them with SDL's renderer, as a program does that has nothing else to do.
class Straight : public Painter {
public:
    Straight(int width, int height) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        _window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
        _renderer = SDL_CreateRenderer(_window, -1, 0);
        _sheet = makeTexture(SHEET_SIZE, SHEET_SIZE);
    }

    void note(const Stage& stage) {
        _quads.clear();
        drawObject(stage);
    }

    void draw() {
        SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
        SDL_RenderClear(_renderer);
        for (const Quad& quad : _quads) {
            SDL_SetTextureColorMod(quad.texture, quad.light, quad.light, quad.light);
            SDL_RenderCopyF(_renderer, quad.texture, &quad.source, &quad.target);
        }
        SDL_RenderFlush(_renderer);
        glFinish();
    }

    void drawObject(const DisplayObject& object) override {
        Matrix outer = _matrix;
        double light = _light;
        _matrix = _matrix * object.matrix();
        _light *= object.color().rows[0][0];
        object.draw(*this);
        _matrix = outer;
        _light = light;
    }
    void drawPicture(const Picture& picture, const Rectangle& source, const Rectangle& target) override {
        SDL_Point place = placeOf(picture);
        Rectangle area = _matrix * target;
        _quads.push_back({_sheet,
                          {place.x + int(source.x), place.y + int(source.y), int(source.width), int(source.height)},
                          {float(area.x), float(area.y), float(area.width), float(area.height)},
                          std::uint8_t(255 * _light)});
    }
    const Matrix& matrix() const override { return _matrix; }
    void withMask(const Rectangle&, const std::function<void()>&) override {}
    void tilePicture(const Picture&, const Rectangle&, Point, double) override {}
    void fillPolygon(std::span<const Point>, Color, double) override {}
    GlyphPages& glyphPages() override { std::abort(); }
    void drawGlyph(const Picture&, const Rectangle&, const Rectangle&, Color) override {}

private:
    static constexpr int SHEET_SIZE = 2048;
    struct Quad {
        SDL_Texture* texture;
        SDL_Rect source;
        SDL_FRect target;
        std::uint8_t light;
    };

    SDL_Texture* makeTexture(int width, int height) {
        SDL_Texture* texture =
            SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, width, height);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        return texture;
    }

    SDL_Point placeOf(const Picture& picture) {
        auto [known, isNew] = _places.try_emplace(&picture, SDL_Point{_next, 0});
        if (isNew) {
            SDL_Rect area{_next, 0, picture.width(), picture.height()};
            SDL_UpdateTexture(_sheet, &area, picture.pixels().bytes.data(), picture.width() * 4);
            _next += picture.width() + 1;
        }
        return known->second;
    }

    SDL_Window* _window;
    SDL_Renderer* _renderer;
    SDL_Texture* _sheet;
    std::map<const Picture*, SDL_Point> _places;
    int _next = 0;
    std::vector<Quad> _quads;
    Matrix _matrix;
    double _light = 1;
};

}  // namespace

int main() {
    Application application({.offscreen = true, .steppedTime = true});
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GLContext context = SDL_GL_GetCurrentContext();
    Scene scene(application.stage());
    Straight straight(800, 480);
    std::vector<double> ownShares;
    int frame = 0;

    auto ours = [&] {
        SDL_GL_MakeCurrent(window, context);
        scene.move(++frame);
        driverTime = 0;
        double time = timeOf([&] {
            application.pass(true);
            glFinish();
        });
        ownShares.push_back(time - driverTime);
        return time;
    };
    auto theirs = [&] {
        straight.note(application.stage());
        return timeOf([&] { straight.draw(); });
    };
    ours();
    theirs();
    Renderer::Counts counts = application.renderer().counts();
    std::printf("%d quads in %d draws\n", counts.quads, counts.draws);
    ownShares.clear();
    Comparison comparison = compare(200, ours, theirs);
    std::printf("our own share %.3f ms\n", medianOf(ownShares));
    comparison.print("frame");
}

// A whole frame with 2,000 moving sprites in nested containers and 200 outlined texts, of which 20 change, beside the
// same quads drawn straight through SDL's renderer. Our own share of the frame is what is left without the graphics
// driver.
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
#include "runtime/text/TextField.h"

namespace {

constexpr int CONTAINERS = 100, SPRITES_IN_EACH = 20, TEXTS = 200, CHANGING_TEXTS = 20;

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

// The application's way to the graphics card; SDL's renderer has its own.
struct Context {
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GLContext context = SDL_GL_GetCurrentContext();

    void use() const { SDL_GL_MakeCurrent(window, context); }
};

// Notes the quads of a frame and draws them with SDL's renderer, as a program does that has nothing else to do.
class Straight : public Painter {
public:
    Straight(const Context& ours, int width, int height) : _ours(ours) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        _renderer = SDL_CreateRenderer(SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL), -1, 0);
        _sheet = makeTexture(SHEET_SIZE, SHEET_SIZE);
    }

    void note(const Sprite& scene, GlyphPages& pages) {
        _quads.clear();
        _pages = &pages;
        scene.Sprite::draw(*this);
    }

    void draw() {
        SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
        SDL_RenderClear(_renderer);
        for (const Quad& quad : _quads) {
            SDL_SetTextureColorMod(quad.texture, quad.red, quad.green, quad.blue);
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
        add(_sheet, {place.x + source.x, place.y + source.y, source.width, source.height}, target, 0xFFFFFF);
    }
    void drawGlyph(const Picture& page, const Rectangle& source, const Rectangle& target, Color color) override {
        SDL_Texture*& texture = _pageTextures[&page];
        if (!texture) {
            _ours.use();
            Pixels pixels = page.pixels();
            texture = makeTexture(page.width(), page.height());
            SDL_UpdateTexture(texture, nullptr, pixels.bytes.data(), page.width() * 4);
        }
        add(texture, source, target, color);
    }
    const Matrix& matrix() const override { return _matrix; }
    GlyphPages& glyphPages() override { return *_pages; }
    // Not in this scene.
    void withMask(const Rectangle&, const std::function<void()>&) override { std::abort(); }
    void tilePicture(const Picture&, const Rectangle&, Point, double) override { std::abort(); }
    void fillPolygon(std::span<const Point>, Color, double) override { std::abort(); }

private:
    static constexpr int SHEET_SIZE = 1024;
    struct Quad {
        SDL_Texture* texture;
        SDL_Rect source;
        SDL_FRect target;
        std::uint8_t red, green, blue;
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

    void add(SDL_Texture* texture, const Rectangle& source, const Rectangle& target, Color color) {
        Rectangle area = _matrix * target;
        auto lit = [this](int part) { return std::uint8_t(part * _light); };
        _quads.push_back({texture,
                          {int(source.x), int(source.y), int(source.width), int(source.height)},
                          {float(area.x), float(area.y), float(area.width), float(area.height)},
                          lit(redOf(color)),
                          lit(greenOf(color)),
                          lit(blueOf(color))});
    }

    Context _ours;
    SDL_Renderer* _renderer;
    SDL_Texture* _sheet;
    std::map<const Picture*, SDL_Point> _places;
    std::map<const Picture*, SDL_Texture*> _pageTextures;
    int _next = 0;
    GlyphPages* _pages = nullptr;
    std::vector<Quad> _quads;
    Matrix _matrix;
    double _light = 1;
};

struct Scene : Sprite {
    Scene() {
        static constexpr const char* ART[] = {"icon/amulet", "icon/axe", "icon/armour", "icon/badge"};
        for (int i = 0; i < CONTAINERS; ++i) {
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
        for (std::size_t i = 0; i < sprites.size(); ++i)
            sprites[i]->setPosition(double((i * 37 + frame) % 750), double((i * 53 + frame) % 430));
        for (int i = 0; i < CHANGING_TEXTS; ++i)
            write(i * TEXTS / CHANGING_TEXTS, frame * i);
    }

    void draw(Painter& painter) const override {
        if (observer)
            observer->note(*this, painter.glyphPages());
        else
            Sprite::draw(painter);
    }

    std::vector<Ref<Sprite>> containers;
    std::vector<Ref<Bitmap>> sprites;
    std::vector<Ref<TextField>> texts;
    // Draws the scene in the renderer's place.
    Straight* observer = nullptr;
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
    auto theirs = [&] {
        scene->observer = &straight;
        application.renderer().drawStage(application.stage(), 800, 480);
        scene->observer = nullptr;
        return timeOf([&] { straight.draw(); });
    };
    ours();
    Renderer::Counts counts = application.renderer().counts();
    std::printf("%d quads in %d draws\n", counts.quads, counts.draws);
    theirs();
    ownShares.clear();
    Comparison comparison = compare(200, ours, theirs);
    std::printf("our own share %.3f ms\n", medianOf(ownShares));
    comparison.print("frame");
}

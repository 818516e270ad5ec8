// Draws what a frame of ours consists of with SDL's renderer, as a program does that has nothing else to do.
#pragma once

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <vector>

#include "bench/Compare.h"
#include "runtime/display/Sprite.h"
#include "runtime/platform/Application.h"
#include "runtime/render/Painter.h"
#include "runtime/render/Renderer.h"
#include "runtime/time/RunClock.h"

// The application's GL context; SDL's renderer has its own.
struct Context {
    // Both are read when the object is made, so a Context has to be built while the application's
    // context is current, before a Straight creates SDL's renderer.
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GLContext context = SDL_GL_GetCurrentContext();

    void use() const { SDL_GL_MakeCurrent(window, context); }
};

// Poses as the Painter of a scene: the scene's objects call back into it, and each picture, glyph
// or rectangle becomes a Quad with its transform, tint and opacity already worked out. draw() then
// only replays that list, so none of the walking is in its time.
class Straight final : public Painter {
public:
    // Holds what both draw.
    class Scene : public Sprite {
    public:
        // While _noting is set, the renderer's walk over the stage is diverted here, and the scene
        // hands itself to the recorder instead of drawing with the given painter.
        void draw(Painter& painter) const override {
            if (_noting)
                _noting->note(*this, painter.glyphPages());
            else
                Sprite::draw(painter);
        }

    private:
        friend class Straight;
        Straight* _noting = nullptr;
    };

    Straight(const Context& ours, int width, int height) : _ours(ours), _screen{0, 0, double(width), double(height)} {
        // The hint has to be set before the renderer is created, since SDL reads it while choosing
        // the driver.
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        _renderer = SDL_CreateRenderer(SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL), -1, 0);
        _sheet = makeTexture(SHEET_SIZE, SHEET_SIZE);
        const std::uint32_t white = 0xFFFFFFFF;
        SDL_UpdateTexture(_sheet, &WHITE, &white, sizeof white);
    }

    // Records the visible quads of the scene on the stage.
    void note(Scene& scene, Application& application) {
        // The application's renderer does the walk because it supplies the glyph pages. The list
        // is renewed only when that walk reaches the scene, so the scene has to be on the stage.
        scene._noting = this;
        application.renderer().drawStage(application.stage(), int(_screen.width), int(_screen.height));
        scene._noting = nullptr;
    }

    void draw() {
        SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
        SDL_RenderClear(_renderer);
        for (const Quad& quad : _quads) {
            SDL_SetTextureColorMod(quad.texture, quad.red, quad.green, quad.blue);
            SDL_SetTextureAlphaMod(quad.texture, quad.alpha);
            // With no centre given, the rotating copy turns the target about its own middle. This
            // is why add() lays each target around the transformed middle.
            if (quad.angle == 0 && quad.flip == SDL_FLIP_NONE)
                SDL_RenderCopyF(_renderer, quad.texture, &quad.source, &quad.target);
            else
                SDL_RenderCopyExF(_renderer, quad.texture, &quad.source, &quad.target, quad.angle, nullptr, quad.flip);
        }
        // SDL queues its copies. The flush hands them to GL and glFinish waits until they are
        // drawn, so that both fall within the measured time.
        SDL_RenderFlush(_renderer);
        glFinish();
    }

    // Takes turns between a whole frame of ours, on stepped time, and its quads alone.
    Comparison compareFrames(int frames, Scene& scene, Application& application) {
        auto ours = [&] {
            _ours.use();
            RunClock::step(33);
            return processorTimeOf([&] {
                application.pass(true);
                glFinish();
            });
        };
        // Recording stays outside the timed part. As it follows our frame, the quads show the
        // state which that frame has just drawn.
        auto theirs = [&] {
            note(scene, application);
            return processorTimeOf([&] { draw(); });
        };
        // One unmeasured turn of each creates the textures and fills the caches before the rounds
        // begin.
        ours();
        theirs();
        return compare(frames, ours, theirs);
    }

    int quads() const { return int(_quads.size()); }

    void drawObject(const DisplayObject& object) override {
        if (!object.visible() || object.alpha() <= 0)
            return;
        // The look of the containers around is kept on the call stack, and children multiply onto
        // it: an alpha of 0.5 inside another 0.5 gives 0.25. Without restoring it, siblings would
        // inherit from each other.
        const Look outer = _look;
        _look = {outer.matrix * object.matrix(), outer.color * object.color(), outer.alpha * object.alpha()};
        object.draw(*this);
        _look = outer;
    }
    void drawPicture(const Picture& picture, const Rectangle& source, const Rectangle& target) override {
        const SDL_Point place = placeOf(picture);
        add(_sheet, {place.x + source.x, place.y + source.y, source.width, source.height}, target, 0xFFFFFF);
    }
    void drawGlyph(const Picture& page, const Rectangle& source, const Rectangle& target, Color color) override {
        // A page new to the map starts as null and is copied once. SDL makes its own context
        // current when it works on textures, so the application's is chosen again before the
        // page's pixels are asked for.
        SDL_Texture*& texture = _pageTextures[&page];
        if (!texture) {
            _ours.use();
            const Pixels pixels = page.pixels();
            texture = makeTexture(page.width(), page.height());
            SDL_UpdateTexture(texture, nullptr, pixels.bytes.data(), page.width() * 4);
        }
        add(texture, source, target, color);
    }
    const Matrix& matrix() const override { return _look.matrix; }
    GlyphPages& glyphPages() override { return *_pages; }
    // Masks are left out: they cut little but what lies beyond the screen.
    void withMask(const Rectangle&, const std::function<void()>& draw) override { draw(); }
    // Not in these scenes.
    void tilePicture(const Picture&, const Rectangle&, Point, double) override { std::abort(); }
    // The scenes' polygons are rectangles.
    void fillPolygon(std::span<const Point> corners, Color color, double alpha) override {
        // Only the box around the corners is kept, and at least one corner is needed. The white
        // pixel of the sheet is stretched over it and tinted with the colour.
        const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
        const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
        // add() takes its opacity from _look, so the polygon's own alpha is multiplied in for this
        // one quad and put back afterwards.
        const double outer = std::exchange(_look.alpha, _look.alpha * alpha);
        if (alpha > 0)
            add(_sheet, {WHITE.x, WHITE.y, 1, 1}, {left.x, top.y, right.x - left.x, bottom.y - top.y}, color);
        _look.alpha = outer;
    }

private:
    static constexpr int SHEET_SIZE = 2048;
    // One white pixel in the last corner of the sheet.
    static constexpr SDL_Rect WHITE{SHEET_SIZE - 1, SHEET_SIZE - 1, 1, 1};
    // The target is the rectangle before it is turned. The angle is in degrees, and the flip
    // applies before the turn.
    struct Quad {
        SDL_Texture* texture;
        SDL_Rect source;
        SDL_FRect target;
        double angle;
        SDL_RendererFlip flip;
        std::uint8_t red, green, blue, alpha;
    };
    struct Look {
        Matrix matrix;
        ColorMatrix color = {};
        double alpha = 1;
    };

    void note(const Scene& scene, GlyphPages& pages) {
        _quads.clear();
        _pages = &pages;
        // The qualified call passes by Scene::draw, which would see _noting still set and come
        // back here without end.
        scene.Sprite::draw(*this);
    }

    SDL_Texture* makeTexture(int width, int height) {
        SDL_Texture* texture =
            SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, width, height);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        return texture;
    }

    // All pictures lie in one texture, row after row.
    SDL_Point placeOf(const Picture& picture) {
        auto [known, isNew] = _places.try_emplace(&picture);
        if (isNew) {
            // A picture that would cross the right edge starts a new row. With widths of 1000, the
            // first two lie at x 0 and 1001; the third would reach 3002, so it goes to x 0, one
            // pixel below the tallest of the row. Resetting _rowHeight lets the new row find its
            // own height.
            if (_next.x + picture.width() > SHEET_SIZE)
                _next = {0, _next.y + std::exchange(_rowHeight, 0) + 1};
            known->second = _next;
            const SDL_Rect area{_next.x, _next.y, picture.width(), picture.height()};
            SDL_UpdateTexture(_sheet, &area, picture.pixels().bytes.data(), picture.width() * 4);
            _next.x += picture.width() + 1;
            _rowHeight = std::max(_rowHeight, picture.height());
        }
        return known->second;
    }

    void add(SDL_Texture* texture, const Rectangle& source, const Rectangle& target, Color color) {
        const Matrix& m = _look.matrix;
        // What lies off the screen is dropped, so quads() counts only what can be seen.
        if (!(m * target).intersects(_screen))
            return;
        const Point middle = m * Point{target.x + target.width / 2, target.y + target.height / 2};
        const double width = target.width * std::hypot(m.a, m.b), height = target.height * std::hypot(m.c, m.d);
        // A negative determinant means that the matrix mirrors. SDL knows only a turn and a flip,
        // so the x axis is negated first: a = -1, d = 1 gives a flip with angle 0, while a = 0, b
        // = 2, c = -2, d = 0 gives double size at 90 degrees.
        const bool mirrored = m.a * m.d - m.b * m.c < 0;
        const double angle = std::atan2(mirrored ? -m.b : m.b, mirrored ? -m.a : m.a) * 180 / std::numbers::pi;
        // Only the diagonal of the colour matrix counts: 200 scaled by 0.75 gives 150. The clamp
        // comes first because converting a float beyond the range of a byte is undefined.
        auto lit = [this](int part, int channel) {
            return std::uint8_t(std::clamp(float(part) * _look.color.rows[channel][channel], 0.f, 255.f));
        };
        _quads.push_back({texture,
                          {int(source.x), int(source.y), int(source.width), int(source.height)},
                          {float(middle.x - width / 2), float(middle.y - height / 2), float(width), float(height)},
                          angle,
                          mirrored ? SDL_FLIP_HORIZONTAL : SDL_FLIP_NONE,
                          lit(redOf(color), 0),
                          lit(greenOf(color), 1),
                          lit(blueOf(color), 2),
                          std::uint8_t(255 * _look.alpha)});
    }

    const Context _ours;
    const Rectangle _screen;
    SDL_Renderer* _renderer;
    SDL_Texture* _sheet;
    // Keyed by address, so the pictures have to stay alive as long as this object is used.
    std::map<const Picture*, SDL_Point> _places;
    std::map<const Picture*, SDL_Texture*> _pageTextures;
    SDL_Point _next{0, 0};
    int _rowHeight = 0;
    GlyphPages* _pages = nullptr;
    std::vector<Quad> _quads;
    Look _look;
};

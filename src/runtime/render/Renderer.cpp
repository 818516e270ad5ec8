/*
 * Runs two drawing paths through one shared batch. A frame goes straight to framebuffer 0; a
 * snapshot is drawn on a spare canvas texture and copied from there into the area of a new
 * picture. Reading back takes framebuffer 0 for a frame, or a picture's texture attached to the
 * state's own framebuffer. All of it needs the GL context to be current.
 */
#include "runtime/render/Renderer.h"

#include <algorithm>

#include "runtime/display/Stage.h"
#include "runtime/render/TreePainter.h"
#include "runtime/text/GlyphPages.h"

namespace {

Pixels readFramebuffer(int x, int y, int width, int height) {
    Pixels pixels{width, height, std::vector<std::uint8_t>(std::size_t(width) * height * 4)};
    glReadPixels(x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
    return pixels;
}

// Row 0 changes places with the last, and so on to the middle: of 5 rows, 0 and 4, then 1 and 3,
// while row 2 stays.
void flip(Pixels& pixels) {
    std::size_t row = std::size_t(pixels.width) * 4;
    for (int y = 0; y < pixels.height / 2; ++y)
        std::swap_ranges(&pixels.bytes[y * row], &pixels.bytes[y * row] + row,
                         &pixels.bytes[(pixels.height - 1 - y) * row]);
}

// Undoes the multiplication by alpha, rounded: a part of 64 under alpha 128 becomes (16320 + 64) /
// 128 = 128. Where alpha is 0 there is no colour to restore, and the division would fail.
void divideByAlpha(Pixels& pixels) {
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4)
        if (int alpha = pixels.bytes[i + 3])
            for (std::size_t part = i; part < i + 3; ++part)
                pixels.bytes[part] = std::uint8_t(std::min(255, (pixels.bytes[part] * 255 + alpha / 2) / alpha));
}

}  // namespace

struct Renderer::State {
    Batch batch;
    Textures textures;
    GlyphPages glyphPages;
    Batch::Counts counts;
    int width = 0, height = 0;
    // Snapshots are drawn here before they find their place among the pictures.
    std::shared_ptr<Texture> canvas;
    GLuint framebuffer = 0;

    State() { glGenFramebuffers(1, &framebuffer); }

    void attach(const Texture& texture) const {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.id(), 0);
    }

    void draw(const DisplayObject& object, const Rectangle& area) {
        // One pixel of edge on each side, the same that a TextureArea keeps around its picture.
        int width = int(area.width) + 2, height = int(area.height) + 2;
        if (!canvas || canvas->width < width || canvas->height < height)
            canvas = std::make_shared<Texture>(canvas ? std::max(width, canvas->width) : width,
                                               canvas ? std::max(height, canvas->height) : height);
        attach(*canvas);
        batch.setTarget({framebuffer, width, height, false});
        batch.clear({});
        // Leaves the edge transparent.
        Rectangle inside{1, 1, area.width, area.height};
        batch.setClip(inside);
        // The shift brings the corner of the area to (1, 1). Calling draw() and not drawObject()
        // leaves out the object's own place, colour and opacity; only its filter applies.
        TreePainter painter(batch, textures, glyphPages, {1, 0, 0, 1, 1 - area.x, 1 - area.y}, object.filter(), false);
        object.draw(painter);
        batch.flush();
    }
};

Renderer::Renderer() : _state(std::make_unique<State>()) {}

Renderer::~Renderer() = default;

void Renderer::drawStage(const Stage& stage, int width, int height) {
    State& state = *_state;
    state.width = width;
    state.height = height;
    state.batch.counts = {};
    state.batch.setTarget({0, width, height, true});
    state.batch.clear(stage.backgroundColor());
    TreePainter painter(state.batch, state.textures, state.glyphPages, {});
    painter.drawObject(stage);
    state.batch.flush();
    // Copied, since snapshots share the batch and would otherwise add to the frame's counts.
    state.counts = state.batch.counts;
}

Pixels Renderer::readBack() const {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    Pixels pixels = readFramebuffer(0, 0, _state->width, _state->height);
    flip(pixels);
    return pixels;
}

void Renderer::renew() {
    _state->textures.renew();
    _state->batch.renew();
    _state->canvas.reset();
    glGenFramebuffers(1, &_state->framebuffer);
}

Renderer::Counts Renderer::counts() const {
    return {_state->counts.draws, _state->counts.quads};
}

Ref<Picture> Renderer::snapshot(const DisplayObject& object, const Rectangle& area) {
    _state->draw(object, area);
    Ref<Picture> picture = Picture::sized(int(area.width), int(area.height));
    picture->_storage->area = _state->textures.take(picture->width(), picture->height());
    // Reads the framebuffer that draw() has left bound, so nothing may bind another in between.
    picture->_storage->area.copyFramebuffer();
    return picture;
}

// The picture must have its area. Textures hold the top row first, so unlike readBack() this flips
// nothing.
Pixels Renderer::read(const Picture& picture) const {
    const TextureArea& area = picture._storage->area;
    _state->attach(area.texture());
    Pixels pixels = readFramebuffer(area.x(), area.y(), picture.width(), picture.height());
    divideByAlpha(pixels);
    return pixels;
}

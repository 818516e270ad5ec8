// Where pictures lie in the graphics memory. Most share a few large textures, so that many can be drawn at once.
#pragma once

#include <GLES2/gl2.h>

#include <memory>
#include <vector>

#include "runtime/display/Picture.h"
#include "runtime/render/Shelves.h"

// Holds premultiplied colours. A white spot, with its middle at (WHITE, WHITE), serves whatever has no picture.
class Texture {
public:
    static constexpr float WHITE = 1.5;

    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    void bind() const { glBindTexture(GL_TEXTURE_2D, _id); }
    // Binds it and says whether neighbouring pixels are mixed.
    void bind(bool smooth);
    GLuint id() const { return _id; }
    // Whether the GL context, and with it the content, has been lost.
    bool lost() const { return _id == 0; }
    void lose() { _id = 0; }

    const int width, height;
    Shelves places;

private:
    GLuint _id = 0;
    bool _smooth = false;
};

// The area of one picture in a texture, with a transparent border of one pixel. The destructor frees it.
class TextureArea {
public:
    TextureArea() = default;
    TextureArea(std::shared_ptr<Texture> texture, Shelves::Place place, int width, int height);
    TextureArea(TextureArea&&) = default;
    TextureArea& operator=(TextureArea&& other) noexcept;
    ~TextureArea();

    explicit operator bool() const { return _texture && !_texture->lost(); }
    Texture& texture() const { return *_texture; }
    // The place of the picture's first pixel.
    int x() const { return _place.x + 1; }
    int y() const { return _place.y + 1; }
    // The part of the picture that is not transparent, as far as is known.
    const Rectangle& ink() const { return _ink; }
    void setInk(const Rectangle& ink) { _ink = ink; }

    // Colours with their alpha multiplied in, over a part of the picture.
    void write(int left, int top, int partWidth, int partHeight, const std::uint8_t* bytes) const;
    // Takes the picture, with its edge, from the lower left corner of the present framebuffer.
    void copyFramebuffer() const;

private:
    std::shared_ptr<Texture> _texture;
    Shelves::Place _place{};
    int _width = 0, _height = 0;
    Rectangle _ink;
};

// What a picture consists of: pixels on the processor's side, a place in a texture, or both.
struct Picture::Storage {
    ~Storage();

    Pixels pixels;
    // What it adds to pictureMemory().
    std::size_t counted = 0;
    // What a glyph page has in place of pixels.
    std::vector<std::uint8_t> opacity;
    TextureArea area;

    // Premultiplied colours for the whole area, its transparent edge included.
    std::vector<std::uint8_t> upload(int width, int height) const;
};

class Textures {
public:
    Textures() { addShared(); }
    // Pictures may outlive the context.
    ~Textures() { lose(); }

    // Uploads the picture on first use. Null for a picture without pixels.
    const TextureArea* find(const Picture& picture);
    TextureArea take(int width, int height);
    // A texture for drawings without a picture.
    Texture& any() { return *_shared.front(); }
    // Call after the GL context has been replaced; pictures are uploaded again on demand.
    void renew();

private:
    // The size of shared textures. A picture that would fill most of one gets its own.
    static constexpr int SHARED_SIZE = 2048;

    void addShared();
    std::shared_ptr<Texture> add(int width, int height);
    void lose();

    // Never freed, so that there is always a texture.
    std::vector<std::shared_ptr<Texture>> _shared;
    std::vector<std::weak_ptr<Texture>> _all;
};

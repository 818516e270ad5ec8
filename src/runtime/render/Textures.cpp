/*
 * Gives pictures their places in textures and fills them. find() uploads a picture when it is
 * first needed, and again once its texture is lost; take() finds room on a shared page or makes a
 * separate texture for a large picture. An area shares ownership of its texture and hands its
 * place back when destroyed, so a separate texture goes with its picture. Losing the context only
 * sets texture numbers to 0, by which areas know that they are void.
 */
#include "runtime/render/Textures.h"

#include <algorithm>

namespace {

// The header's x() and y() and the snapshots in Renderer count on the same width of 1.
constexpr int EDGE = 1;
constexpr int WHITE_SIZE = 3;

// Rounds to the nearest: 3 at alpha 128 is 1.51 and becomes 2.
std::uint8_t multiplied(int value, int alpha) {
    return std::uint8_t((value * alpha + 127) / 255);
}

}  // namespace

std::vector<std::uint8_t> Picture::Storage::upload(int width, int height) const {
    // Starts as zeros, so the edge is transparent without being written.
    std::vector<std::uint8_t> bytes(std::size_t(width + 2 * EDGE) * (height + 2 * EDGE) * 4);
    const std::uint8_t* glyph = opacity.data();
    const std::uint8_t* pixel = pixels.bytes.data();
    for (int y = 0; y < height; ++y) {
        std::uint8_t* out = &bytes[(std::size_t(y + EDGE) * (width + 2 * EDGE) + EDGE) * 4];
        for (int x = 0; x < width; ++x, out += 4)
            if (!opacity.empty()) {
                // White with its alpha multiplied in, so that the tint alone gives a glyph its
                // colour.
                std::fill_n(out, 4, *glyph++);
            } else {
                for (int part = 0; part < 3; ++part)
                    out[part] = multiplied(pixel[part], pixel[3]);
                out[3] = pixel[3];
                pixel += 4;
            }
    }
    return bytes;
}

Texture::Texture(int width, int height) : width(width), height(height), places(width, height) {
    glGenTextures(1, &_id);
    bind();
    // Sides need not be powers of two here, and ES 2 promises to sample such textures only with
    // this wrap mode and a filter without mipmaps.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // The first place on a fresh page is (0, 0), where the white is uploaded below. It is not
    // given back.
    places.take(WHITE_SIZE, WHITE_SIZE);
    std::vector<std::uint8_t> white(WHITE_SIZE * WHITE_SIZE * 4, 255);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, WHITE_SIZE, WHITE_SIZE, GL_RGBA, GL_UNSIGNED_BYTE, white.data());
}

Texture::~Texture() {
    if (_id)
        glDeleteTextures(1, &_id);
}

void Texture::bind(bool smooth) {
    bind();
    // The filter is kept by the texture itself, so it is set only when it changes.
    if (smooth == _smooth)
        return;
    _smooth = smooth;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
}

TextureArea::TextureArea(std::shared_ptr<Texture> texture, Shelves::Place place, int width, int height)
    : _texture(std::move(texture)),
      _place(place),
      _width(width),
      _height(height),
      _ink{0, 0, double(width), double(height)} {}

// Swaps, so that the destructor of the other gives back the place held here until now.
TextureArea& TextureArea::operator=(TextureArea&& other) noexcept {
    std::swap(_texture, other._texture);
    std::swap(_place, other._place);
    std::swap(_width, other._width);
    std::swap(_height, other._height);
    std::swap(_ink, other._ink);
    return *this;
}

TextureArea::~TextureArea() {
    if (_texture)
        _texture->places.giveBack(_place, _width + 2 * EDGE);
}

void TextureArea::write(int left, int top, int partWidth, int partHeight, const std::uint8_t* bytes) const {
    _texture->bind();
    glTexSubImage2D(GL_TEXTURE_2D, 0, x() + left, y() + top, partWidth, partHeight, GL_RGBA, GL_UNSIGNED_BYTE, bytes);
}

void TextureArea::copyFramebuffer() const {
    _texture->bind();
    // Starts at the place itself and not at x() and y(), so that the edge comes along.
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, _place.x, _place.y, 0, 0, _width + 2 * EDGE, _height + 2 * EDGE);
}

const TextureArea* Textures::find(const Picture& picture) {
    Picture::Storage& storage = *picture._storage;
    if (storage.area)
        return &storage.area;
    if (storage.pixels.bytes.empty() && storage.opacity.empty())
        return nullptr;
    storage.area = take(picture.width(), picture.height());
    storage.area.write(-EDGE, -EDGE, picture.width() + 2 * EDGE, picture.height() + 2 * EDGE,
                       storage.upload(picture.width(), picture.height()).data());
    if (!storage.pixels.bytes.empty())
        storage.area.setInk(storage.pixels.ink());
    return &storage.area;
}

TextureArea Textures::take(int width, int height) {
    // A picture 1022 wide becomes 1024 with its edge and still shares a page; one of 1023 gets its
    // own texture. That is 16 higher than needed: 8 for the shelf of the white spot, 8 to leave
    // room for rounding.
    int fullWidth = width + 2 * EDGE, fullHeight = height + 2 * EDGE;
    auto takeFrom = [&](const std::shared_ptr<Texture>& texture) {
        std::optional<Shelves::Place> place = texture->places.take(fullWidth, fullHeight);
        return place ? TextureArea(texture, *place, width, height) : TextureArea();
    };
    // The white spot stands on a shelf above the picture.
    if (std::max(fullWidth, fullHeight) > SHARED_SIZE / 2)
        return takeFrom(add(fullWidth, fullHeight + 2 * Shelves::STEP));
    for (const std::shared_ptr<Texture>& page : _shared)
        if (TextureArea area = takeFrom(page))
            return area;
    // With at most 1024 pixels each way, the picture surely fits on a new page of 2048.
    addShared();
    return takeFrom(_shared.back());
}

void Textures::addShared() {
    // Those that have become empty are given back.
    std::erase_if(_shared, [&](const auto& page) { return page != _shared.front() && page.use_count() == 1; });
    // The first one is smaller, so that the program starts quickly.
    _shared.push_back(_shared.empty() ? add(SHARED_SIZE / 2, SHARED_SIZE / 4) : add(SHARED_SIZE, SHARED_SIZE));
}

std::shared_ptr<Texture> Textures::add(int width, int height) {
    std::erase_if(_all, [](const std::weak_ptr<Texture>& texture) { return texture.expired(); });
    auto texture = std::make_shared<Texture>(width, height);
    // Weak, so that lose() reaches textures which only pictures hold, without the list keeping
    // them alive.
    _all.push_back(texture);
    return texture;
}

void Textures::lose() {
    for (const std::weak_ptr<Texture>& each : _all)
        if (std::shared_ptr<Texture> texture = each.lock())
            texture->lose();
    _all.clear();
    _shared.clear();
}

void Textures::renew() {
    lose();
    addShared();
}

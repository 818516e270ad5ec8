/*
 * Finds a font for a character, shapes text into glyphs with HarfBuzz and measures and draws them
 * with FreeType. `of` gives the number of a font and `numbered` the font itself. Shaping asks
 * `metrics` for the advances, and both `metrics` and `draw` go through `load`, so a glyph is
 * measured with the same fitting and boldness with which it is drawn. The loaded glyph lies in the
 * one slot of its face, where the next load replaces it.
 */
#include "runtime/text/Font.h"

#include <ft2build.h>
#include <hb-ft.h>
#include <hb-ot.h>

#include <algorithm>
#include <cmath>

#include "runtime/platform/Log.h"
#include "runtime/platform/Package.h"
#include "runtime/text/SystemFonts.h"
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace {

constexpr std::size_t MOST_METRICS = 50000;

// FreeType and the shaper count in 64ths of a pixel here: 96 is 1.5 pixels.
constexpr double fromFixed(FT_Pos value) {
    return double(value) / 64;
}

double unfittedAdvance(FT_GlyphSlot slot) {
    return double(slot->linearHoriAdvance) / 65536;
}

// Never closed, because the faces in `fonts` are released only when the program ends and need it
// until then.
FT_Library library() {
    static const FT_Library opened = [] {
        FT_Library result = nullptr;
        FT_Init_FreeType(&result);
        return result;
    }();
    return opened;
}

struct Measured {
    Font* font;
    int pixels;
};

// Gives the shaper whole pixels in its own unit: an advance of 9 becomes 576, which `shape` turns
// back into 9.
hb_position_t advanceOf(hb_font_t*, void* data, hb_codepoint_t glyph, void*) {
    const Measured& measured = *static_cast<Measured*>(data);
    return measured.font->metrics(glyph, measured.pixels).advance * 64;
}

// Only the advance is replaced. For the rest, such as finding the glyph of a character, the
// sub-font falls back on its parent.
hb_font_funcs_t* measuring() {
    static hb_font_funcs_t* const functions = [] {
        hb_font_funcs_t* result = hb_font_funcs_create();
        hb_font_funcs_set_glyph_h_advance_func(result, advanceOf, nullptr, nullptr);
        return result;
    }();
    return functions;
}

constexpr int OWN_FONTS = 2;

// A number is an index into `all`. The game's own fonts come first and stay null until `numbered`
// makes them. `ofSystem[i]` describes `all[OWN_FONTS + i]`, so both must grow together.
struct Fonts {
    std::vector<std::unique_ptr<Font>> all = std::vector<std::unique_ptr<Font>>(OWN_FONTS);
    std::vector<SystemFont> ofSystem;
    // The numbers for characters that the game's fonts lack.
    std::unordered_map<char32_t, int> known;
} fonts;

Font::Source sourceOf(int number) {
    const std::filesystem::path packaged = packageFolder() / "fonts";
    if (number == 0)
        return {{packaged / "jersey-10.woff"}, 1.4, 0, 1};
    return {{packaged / "wqy-microhei.ttc", "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc"}, 1, 1. / 34, 0};
}

// Where no font has the character, the last of the game's draws a box.
int systemFontOf(char32_t character) {
    const std::optional<SystemFont> found = findSystemFont(character);
    if (!found)
        return OWN_FONTS - 1;
    const auto loaded = std::ranges::find(fonts.ofSystem, *found);
    // For a font not yet loaded this is the index that it gets below: with three system fonts
    // loaded, the next one is number 5.
    const int number = OWN_FONTS + int(loaded - fonts.ofSystem.begin());
    if (loaded != fonts.ofSystem.end())
        return number;
    // When the numbers have run out, characters in system fonts already loaded are still found
    // above.
    if (number == Font::MOST_FONTS)
        return OWN_FONTS - 1;
    fonts.ofSystem.push_back(*found);
    fonts.all.push_back(std::make_unique<Font>(Font::Source{{found->file}, 1, 0, 0, found->face}));
    return number;
}

}  // namespace

// Both pointers stay null if the font could not be opened, and the methods then give empty
// results. The shaper holds a reference of its own to the FreeType face.
struct Font::Face {
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;

    ~Face() {
        hb_font_destroy(shaper);
        FT_Done_Face(face);
    }
};

Font::Font(Source source) : _source(std::move(source)), _face(std::make_unique<Face>()) {
    const auto exists = [](const std::filesystem::path& file) {
        std::error_code error;
        return std::filesystem::exists(file, error);
    };
    auto file = std::find_if(_source.files.begin(), _source.files.end(), exists);
    if (file == _source.files.end()) {
        warn("There is no font " + _source.files.back().string() + ". Its texts stay empty.");
        return;
    }
    // A font with bitmaps only is dropped too, since measuring and emboldening need outlines.
    if (FT_New_Face(library(), file->c_str(), _source.face, &_face->face) != 0 || !FT_IS_SCALABLE(_face->face)) {
        _face = std::make_unique<Face>();
        warn("The font " + file->string() + " is broken. Its texts stay empty.");
        return;
    }
    // The shaper reads the font's tables itself, so it does not depend on the pixel size that
    // `load` last set. It keeps the tables alive after they are released here.
    hb_face_t* tables = hb_ft_face_create_referenced(_face->face);
    _face->shaper = hb_font_create(tables);
    hb_ot_font_set_funcs(_face->shaper);
    hb_face_destroy(tables);
}

Font::~Font() = default;

// Glyph 0 stands for a missing character.
bool Font::has(char32_t character) const {
    return _face->face && FT_Get_Char_Index(_face->face, character) != 0;
}

// The mark may be lacking if the font has the composed character: for e and U+0301, é is enough.
bool Font::joins(char32_t letter, char32_t mark) const {
    hb_codepoint_t both = 0;
    return has(mark) || (hb_unicode_compose(hb_unicode_funcs_get_default(), letter, mark, &both) && has(both));
}

// With a relative size of 1.4, a size of 20 gives 28 pixels. Even a size of 0 gives 1.
int Font::pixels(double size) const {
    return int(std::clamp(roundHalfUp(size * _source.relativeSize), 1., double(MOST_PIXELS)));
}

// The shaper sees the whole text but shapes only the given range, so that letters at its edges can
// join as their neighbours demand. Clusters count from the start of the text, not from `begin`.
std::vector<Font::Glyph> Font::shape(std::u16string_view text, std::size_t begin, std::size_t length, int pixels,
                                     bool rightToLeft) {
    if (!_face->face)
        return {};
    Measured measured{this, pixels};
    // The scale and the callback belong to this call alone, so they go on a sub-font and leave the
    // shared shaper as it is. It must not outlive `measured`, to which it points.
    hb_font_t* font = hb_font_create_sub_font(_face->shaper);
    hb_font_set_scale(font, pixels * 64, pixels * 64);
    hb_font_set_funcs(font, measuring(), &measured, nullptr);
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf16(buffer, reinterpret_cast<const std::uint16_t*>(text.data()), int(text.size()), unsigned(begin),
                        int(length));
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(font, buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    std::vector<Glyph> glyphs(count);
    for (unsigned i = 0; i < count; ++i)
        glyphs[i] = {infos[i].codepoint,
                     infos[i].cluster,
                     fromFixed(places[i].x_advance),
                     {fromFixed(places[i].x_offset), -fromFixed(places[i].y_offset)}};
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
    // The shaper returns such a run from left to right as seen. Reversed, the glyphs follow the
    // order of reading.
    if (rightToLeft)
        std::ranges::reverse(glyphs);
    return glyphs;
}

// Leaves the outline in the slot of the face, to be used before the next load. A fitted advance of
// 17 against an unfitted 15.5 differs by 1.5, so that glyph is loaded again.
bool Font::load(std::uint32_t glyph, int pixels) const {
    FT_Face face = _face->face;
    if (!face || FT_Set_Pixel_Sizes(face, 0, unsigned(pixels)) != 0 ||
        FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP) != 0)
        return false;
    // Fitted to whole pixels, a few glyphs get much too wide or narrow, such as the 2 at 28 pixels. They are fitted in
    // height only.
    if (std::abs(fromFixed(face->glyph->advance.x) - unfittedAdvance(face->glyph)) > 1.2 &&
        FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0)
        return false;
    // The strength grows with the size: a boldness of 1/34 adds about one pixel at 34 pixels and
    // two at 68. The advance in the slot does not change.
    if (_source.boldness > 0)
        FT_Outline_Embolden(&face->glyph->outline, FT_Pos(pixels * 64 * _source.boldness));
    return true;
}

// The size fills the upper half of the key and the glyph the lower. A glyph that fails to load is
// remembered as well, with no advance and no ink. The reference holds only until a later call
// clears the full cache.
const Font::Metrics& Font::metrics(std::uint32_t glyph, int pixels) {
    const std::uint64_t key = std::uint64_t(pixels) << 32 | glyph;
    if (const auto known = _metrics.find(key); known != _metrics.end())
        return known->second;
    if (_metrics.size() >= MOST_METRICS)
        _metrics.clear();
    Metrics metrics{0, {}};
    if (load(glyph, pixels)) {
        FT_BBox box;
        FT_Outline_Get_CBox(&_face->face->glyph->outline, &box);
        // Fitted to the pixels of a small size, some glyphs come too close to the next one.
        const FT_GlyphSlot slot = _face->face->glyph;
        // A fitted advance of 9 and an unfitted one of 9.6 give 10.
        metrics.advance = int(roundHalfUp(std::max(fromFixed(slot->advance.x), unfittedAdvance(slot))));
        metrics.ink = {fromFixed(box.xMin), -fromFixed(box.yMax), fromFixed(box.xMax - box.xMin),
                       fromFixed(box.yMax - box.yMin)};
        // With ink up to 8.3 and a gap of 1, the advance is at least 10.
        if (_source.gap > 0 && !metrics.ink.empty())
            metrics.advance = std::max(metrics.advance, int(std::ceil(metrics.ink.right())) + _source.gap);
    }
    return _metrics.emplace(key, metrics).first->second;
}

GlyphImage Font::draw(std::uint32_t glyph, int pixels) const {
    if (!load(glyph, pixels) || FT_Render_Glyph(_face->face->glyph, FT_RENDER_MODE_NORMAL) != 0)
        return {};
    const FT_GlyphSlot slot = _face->face->glyph;
    const FT_Bitmap& bitmap = slot->bitmap;
    GlyphImage image{slot->bitmap_left, -slot->bitmap_top, int(bitmap.width), int(bitmap.rows), {}};
    image.opacity.reserve(std::size_t(bitmap.width) * bitmap.rows);
    for (unsigned row = 0; row < bitmap.rows; ++row) {
        // A row in memory may be longer than the picture is wide, so only the width is copied.
        const unsigned char* pixelsOfRow = bitmap.buffer + std::ptrdiff_t(row) * bitmap.pitch;
        image.opacity.insert(image.opacity.end(), pixelsOfRow, pixelsOfRow + bitmap.width);
    }
    return image;
}

// The number must come from `of` or be below OWN_FONTS. The reference stays good while `all`
// grows, because the vector holds pointers.
Font& Font::numbered(int number) {
    std::unique_ptr<Font>& font = fonts.all[std::size_t(number)];
    if (!font)
        font = std::make_unique<Font>(sourceOf(number));
    return *font;
}

int Font::of(char32_t character) {
    for (int number = 0; number < OWN_FONTS; ++number)
        if (numbered(number).has(character))
            return number;
    // Control characters are not worth asking the system for.
    if (character < ' ')
        return OWN_FONTS - 1;
    const auto [known, isNew] = fonts.known.try_emplace(character);
    // A failed search is remembered too, so the system is asked once per character.
    if (isNew)
        known->second = systemFontOf(character);
    return known->second;
}

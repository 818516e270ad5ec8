/*
 * Looks up a font through Fontconfig. The sorted list of installed fonts is made at the first
 * lookup and stays for the life of the program; each lookup walks it from the front and takes the
 * first font that fits.
 */
#include "runtime/text/SystemFonts.h"

#include <fontconfig/fontconfig.h>

namespace {

// All fonts, the plainest first. They are listed once, which takes a moment.
const FcFontSet* installed() {
    static const FcFontSet* const fonts = [] {
        FcPattern* plain = FcPatternCreate();
        FcPatternAddString(plain, FC_FAMILY, reinterpret_cast<const FcChar8*>("sans-serif"));
        FcConfigSubstitute(nullptr, plain, FcMatchPattern);
        FcDefaultSubstitute(plain);
        FcResult result;
        // FcFalse turns trimming off, so fonts stay in the list even if earlier ones cover their
        // characters. Both substitutions must come before the sorting.
        const FcFontSet* sorted = FcFontSort(nullptr, plain, FcFalse, nullptr, &result);
        FcPatternDestroy(plain);
        return sorted;
    }();
    return fonts;
}

// Values that a font does not give keep their initial FcFalse or null, so one without an outline
// entry is refused.
bool draws(const FcPattern* font, char32_t character) {
    FcBool outline = FcFalse, variable = FcFalse;
    FcCharSet* characters = nullptr;
    FcPatternGetBool(font, FC_OUTLINE, 0, &outline);
    FcPatternGetBool(font, FC_VARIABLE, 0, &variable);
    return outline && !variable && FcPatternGetCharSet(font, FC_CHARSET, 0, &characters) == FcResultMatch &&
           FcCharSetHasChar(characters, character);
}

}  // namespace

std::optional<SystemFont> findSystemFont(char32_t character) {
    const FcFontSet* fonts = installed();
    for (int i = 0; fonts && i < fonts->nfont; ++i) {
        FcChar8* file = nullptr;
        int face = 0;
        if (draws(fonts->fonts[i], character) &&
            FcPatternGetString(fonts->fonts[i], FC_FILE, 0, &file) == FcResultMatch) {
            FcPatternGetInteger(fonts->fonts[i], FC_INDEX, 0, &face);
            // The string belongs to the pattern; the path makes its own copy.
            return SystemFont{reinterpret_cast<const char*>(file), face};
        }
    }
    return {};
}

// The system services that Application offers.
#include <SDL.h>

#include <algorithm>
#include <memory>

#include "runtime/platform/Application.h"

Point Application::screenResolution() const {
    SDL_DisplayMode mode{};
    SDL_GetDesktopDisplayMode(0, &mode);
    return {double(mode.w), double(mode.h)};
}

bool Application::upsideDown() const {
    const SDL_DisplayOrientation orientation = SDL_GetDisplayOrientation(0);
    return orientation == SDL_ORIENTATION_LANDSCAPE_FLIPPED || orientation == SDL_ORIENTATION_PORTRAIT_FLIPPED;
}

void Application::startTextInput(const Rectangle& caret) {
    SDL_Rect area{int(caret.x), int(caret.y), int(std::ceil(caret.width)), int(std::ceil(caret.height))};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
}

void Application::stopTextInput() {
    SDL_StopTextInput();
}

std::string Application::clipboard() const {
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Application::setClipboard(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

bool Application::openAddress(const std::string& url) {
    // Anything else would let an address start programs or open files.
    static constexpr std::string_view KINDS[] = {"https://", "http://", "mailto:"};
    bool known = std::ranges::any_of(KINDS, [&](std::string_view kind) { return url.starts_with(kind); });
    return known && SDL_OpenURL(url.c_str()) == 0;
}

std::string Application::locale() {
    const std::unique_ptr<SDL_Locale, void (*)(void*)> preferred(SDL_GetPreferredLocales(), SDL_free);
    if (!preferred || !preferred->language)
        return {};
    return preferred->language + (preferred->country ? std::string("_") + preferred->country : "");
}

void Application::keepAwake(bool awake) {
    awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

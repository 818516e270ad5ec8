#include "runtime/platform/Window.h"

#include <SDL.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "runtime/display/Picture.h"
#include "runtime/platform/Log.h"

namespace {

[[noreturn]] void fail(const std::string& what) {
    giveUp(what + ": " + SDL_GetError());
}

// Without a graphics card the driver asks for megabytes with every frame. If the system had them back in between, that
// would take longer than the drawing.
void keepMemory() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
#endif
}

}  // namespace

Window::Window(const std::string& title, int width, int height, bool offscreen) : _title(title), _offscreen(offscreen) {
    if (offscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // Input methods show their own list of words, and hand over texts of any length.
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // Phones show the game across, however they are held at its start.
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    keepMemory();
    // Neither is ever closed: loading the driver anew for the next window would take longer than all else.
    static const bool ready = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
    if (!ready)
        fail("there is no display");
    // Without a display SDL falls back to a picture in memory, which nobody sees.
    const char* asked = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    if ((!asked || !*asked) && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        giveUp("there is no display");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    open(width, height);
    _context = SDL_GL_CreateContext(_window);
    if (!_context)
        fail("there is no OpenGL ES 2");
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
}

void Window::open(int width, int height) {
    _window = SDL_CreateWindow(_title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!_window)
        fail("there is no window");
}

bool Window::unseen() const {
    return SDL_GetWindowFlags(_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

int Window::width() const {
    int width = 0;
    SDL_GL_GetDrawableSize(_window, &width, nullptr);
    return width;
}

int Window::height() const {
    int height = 0;
    SDL_GL_GetDrawableSize(_window, nullptr, &height);
    return height;
}

void Window::setSize(int width, int height) {
    if (!_offscreen) {
        SDL_SetWindowSize(_window, width, height);
        return;
    }
    // A picture in memory keeps the size with which it was made.
    SDL_Window* former = _window;
    open(width, height);
    SDL_GL_MakeCurrent(_window, _context);
    SDL_DestroyWindow(former);
}

Point Window::toPixels(double x, double y) const {
    int across = 0, down = 0;
    SDL_GetWindowSize(_window, &across, &down);
    return {x * width() / std::max(1, across), y * height() / std::max(1, down)};
}

// Icons are square, so the picture is centred in one.
void Window::setIcon(Pixels pixels) {
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    const int side = std::max(pixels.width, pixels.height);
    const Surface picture(SDL_CreateRGBSurfaceWithFormatFrom(pixels.bytes.data(), pixels.width, pixels.height, 32,
                                                             4 * pixels.width, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    const Surface icon(SDL_CreateRGBSurfaceWithFormat(0, side, side, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    SDL_Rect place{(side - pixels.width) / 2, (side - pixels.height) / 2, 0, 0};
    if (SDL_BlitSurface(picture.get(), nullptr, icon.get(), &place) == 0)
        SDL_SetWindowIcon(_window, icon.get());
}

void Window::setResizable(bool resizable) {
    SDL_SetWindowResizable(_window, resizable ? SDL_TRUE : SDL_FALSE);
}

bool Window::fullScreen() const {
    return SDL_GetWindowFlags(_window) & SDL_WINDOW_FULLSCREEN_DESKTOP;
}

void Window::setFullScreen(bool fullScreen) {
    SDL_SetWindowFullscreen(_window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

void Window::present() {
    SDL_GL_SwapWindow(_window);
}

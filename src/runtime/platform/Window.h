// A window with an OpenGL ES 2 context, or a picture in memory with one.
#pragma once

#include <string>

#include "runtime/display/Geometry.h"

struct Pixels;
struct SDL_Window;

class Window {
public:
    // When neither works, the program ends with one clear line.
    Window(const std::string& title, int width, int height, bool offscreen);
    ~Window();

    bool offscreen() const { return _offscreen; }
    // Whether it is hidden or minimised.
    bool unseen() const;
    // In pixels of the device.
    int width() const;
    int height() const;
    void setSize(int width, int height);
    // Converts the system's pointer coordinates to device pixels.
    Point toPixels(double x, double y) const;

    void setIcon(Pixels pixels);
    void setResizable(bool resizable);
    bool fullScreen() const;
    void setFullScreen(bool fullScreen);
    // Shows what has been drawn.
    void present();

private:
    void open(int width, int height);

    const std::string _title;
    const bool _offscreen;
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};

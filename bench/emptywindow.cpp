// What bench/launch.cpp is measured against: the first picture of a program that shows nothing.
#include <GLES2/gl2.h>
#include <SDL.h>

#include <cstdlib>

int main(int, char**) {
    SDL_Init(SDL_INIT_VIDEO);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 800, 480, SDL_WINDOW_OPENGL);
    SDL_GL_CreateContext(window);
    glClear(GL_COLOR_BUFFER_BIT);
    glFinish();
    SDL_GL_SwapWindow(window);
    std::_Exit(0);
}

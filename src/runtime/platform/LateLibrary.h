// A library that is loaded when it is first needed: some bring so many others along that every start of the program
// would take longer. Its functions are found by their names.
//
//   library.function<decltype(curl_easy_init)>("curl_easy_init")()
#pragma once

#include <SDL_loadso.h>

class LateLibrary {
public:
    explicit LateLibrary(const char* file) : _handle(SDL_LoadObject(file)) {}

    bool exists() const { return _handle != nullptr; }
    template <class Function>
    Function* function(const char* name) const {
        return reinterpret_cast<Function*>(SDL_LoadFunction(_handle, name));
    }

private:
    void* const _handle;
};

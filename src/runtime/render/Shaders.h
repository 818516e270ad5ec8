// The programs that run on the graphics card.
#pragma once

#include <GLES2/gl2.h>

#include <span>

// One that serves what a batch needs (see Batch::Need), its attributes numbered in their order. Whatever has been
// compiled once stays on the device: compiling takes longer than all else that comes before the first picture.
GLuint makeProgram(int needs, std::span<const char* const> attributes);

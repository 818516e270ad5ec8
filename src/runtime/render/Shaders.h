// The shader programs.
#pragma once

#include <GLES2/gl2.h>

#include <span>

// Makes a program for a set of Batch::Need flags, with the attributes numbered in order. Compiled programs are cached
// on the device, since compiling dominates the start-up time.
GLuint makeProgram(int needs, std::span<const char* const> attributes);

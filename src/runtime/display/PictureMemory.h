// How much art is in memory, for those who load it on the word of somebody else.
#pragma once

#include <cstddef>

// The bytes of all pictures that were made from pixels and still exist.
std::size_t pictureMemory();

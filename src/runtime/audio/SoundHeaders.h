// Looks into an Ogg Vorbis file before it is decoded.
#pragma once

#include <cstdint>
#include <span>

// Whether the codebooks are of a size that encoders make. libvorbis lists a codebook's entries on the stack, and a file
// of a few bytes can name millions.
bool hasModestCodebooks(std::span<const std::uint8_t> file);

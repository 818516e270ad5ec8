// Picture files in memory.
#pragma once

#include <cstdint>
#include <span>
#include <string>

struct Pixels;

// PNG or JPEG. Whatever cannot be decoded is thrown as a std::runtime_error that names the fault.
Pixels decodeImage(std::span<const std::uint8_t> file);
std::string encodePng(const Pixels& pixels);

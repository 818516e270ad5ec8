// Carries out a list of what to pack into which files. Each line is a command, a target and what it is made of:
//
//   creatures FOLDER ART ...        a clip for each picture, with a shadow on the ground
//   clips     FOLDER ART ...        the same without one. A picture without animations gets a frame for each of its
//                                   frames, and in it a child of that name
//   pictures  FOLDER ART ...        a PNG for each frame, called NAME.png or NAME-FRAME.png
//   pieces    FOLDER ART ...        the same of equipment: 56 x 56, the pivot in the middle, so that it lies right on
//                                   its part of the figure with the offset -28,-28
//   promotions FOLDER ART ...       the same of wide scenes: their middle, in the shape of a promotion
//   portraits FOLDER ART ...        the face of a creature, as large as an icon
//   parts     FILE NAME=ART ...     one clip with a child for each picture, of one frame for each of its frames
//   figure    FILE PIECE ...        the player's figure, bare or in some pieces of equipment
//   mounts    FOLDER NAME ...       mounts with their own motion
//
// The last part of ART may contain a *, and -ART leaves one out. Lines that begin with # are notes; a \ at the end goes
// on in the next line.
#pragma once

#include <filesystem>
#include <string>

#include "tools/packer/ArtFolder.h"

// Faults are thrown as a std::runtime_error with one clear line.
void carryOut(const std::string& recipe, const ArtFolder& art, const std::filesystem::path& target);

// Packs the puppets of art/figure/motion.txt: the player's figure and the mounts.
#pragma once

#include "tools/packer/ArtFolder.h"
#include "tools/packer/ClipMaker.h"
#include "tools/packer/Motion.h"

class PuppetMaker {
public:
    explicit PuppetMaker(const ArtFolder& art);

    // Every part of the figure is a clip with the bare body in it:
    //   frames "M" and "F"  where the cut differs
    //   "skin"              a frame for each skin colour, from colour 0 on
    //   "hair"              in the head: a frame for each style, from style 1 on, in the colours of hair colour 0
    //   "overlay"           in the head: the eyelids, which run on their own; in them "half" and "shut", each with a
    //                       frame for each skin colour
    // The parts that only take equipment are empty, and so nothing is worn, but for these pieces.
    ClipArt figure(const std::vector<std::string>& pieces) const;
    // A part "character" is where the rider sits.
    ClipArt mount(const std::string& name) const;

private:
    const ArtFolder& _art;
    std::map<std::string, Motion> _motions;
    std::vector<std::string> _skins;  // the keys that each colour takes
};

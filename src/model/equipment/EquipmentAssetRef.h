// A piece of art that equipment puts on a body part of the character's figure.
#pragma once

#include "model/xml/XMLReader.h"
#include "runtime/base/Object.h"

class Asset;

struct EquipmentAssetRef {
    explicit EquipmentAssetRef(const XMLReader& asset);

    // A file among the art of equipment, and the part of it if it has several.
    std::string url, definition;
    bool loadLocal;
    // "M" and "F"; none for all.
    std::vector<std::string> genders;
    std::string bodyPart;
    Point offset;
    // Pieces of a lower order are put on first.
    int order;
    // Whether it is drawn beneath the body part itself.
    bool underSkin;
    // Whether the figure's hair, and the body part itself, stay visible.
    bool showHair, showSkin;
    // Whether its animations start at a random frame.
    bool playRandom;

    bool allowGender(std::string_view gender) const;
    // The offset moves it to its place on the body part.
    Ref<Asset> getAsset(bool center = false, double scale = 1, bool withOffset = true) const;
};

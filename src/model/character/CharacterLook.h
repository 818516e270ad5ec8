// How the figure of a character looks: its body, what it wears, and what it rides.
#pragma once

#include <memory>

#include "model/equipment/EquipmentRef.h"
#include "model/mount/MountRef.h"
#include "runtime/display/Color.h"

struct CharacterLook {
    static constexpr const char* GENDER_MALE = "M";
    static constexpr const char* GENDER_FEMALE = "F";
    // The numbers of choices. Staff have more skin colours.
    static constexpr int HAIR_STYLES = 17, HAIR_COLORS = 11, SKIN_COLORS = 6, SKIN_COLORS_SPECIAL = 20;

    std::string gender = GENDER_MALE;
    // Styles count from 1, colours from 0.
    int hairID = 1, hairColorID = 0, skinColorID = 0;
    // In any order; may contain nulls.
    std::vector<Ref<EquipmentRef>> equipment = {};
    bool showHelm = true;
    // Null for a figure on foot.
    Ref<MountRef> mount = {};

    // Reads an element of a data table. Null if it describes neither a figure's dress nor a mount.
    static std::unique_ptr<const CharacterLook> fromXML(const XMLReader& element);

    // Replaces the worn item of the same type.
    void wear(const Ref<EquipmentRef>& item);

    // The colours of swatches; white for an unknown id.
    static Color getSkinColor(int skinColorID);
    static Color getHairColor(int hairColorID);
    // The filter that turns hair colour 0 into the given one.
    static const ColorMatrix& getHairColorFilter(int hairColorID);
};

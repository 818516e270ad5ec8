// How the figure of a character looks: its body, what it wears, and what it rides.
#pragma once

#include <memory>

#include "model/equipment/EquipmentRef.h"
#include "model/mount/MountRef.h"
#include "runtime/display/Color.h"

struct CharacterLook {
    static constexpr const char* GENDER_MALE = "M";
    static constexpr const char* GENDER_FEMALE = "F";
    // What players can choose from. The staff has more skin colours.
    static constexpr int HAIR_STYLES = 17, HAIR_COLORS = 11, SKIN_COLORS = 6, SKIN_COLORS_SPECIAL = 20;

    std::string gender = GENDER_MALE;
    // Styles count from 1, colours from 0.
    int hairID = 1, hairColorID = 0, skinColorID = 0;
    // In any order, and with gaps.
    std::vector<Ref<EquipmentRef>> equipment = {};
    bool showHelm = true;
    // Nothing for a figure on foot.
    Ref<MountRef> mount = {};

    // What an element of a data table describes; nothing when it neither dresses a figure nor gives it a mount.
    static std::unique_ptr<const CharacterLook> fromXML(const XMLReader& element);

    // In place of what is worn of the same type.
    void wear(const Ref<EquipmentRef>& item);

    // The colours of samples; white for one that does not exist.
    static Color getSkinColor(int skinColorID);
    static Color getHairColor(int hairColorID);
    // Makes hair of colour 0 look like another one.
    static const ColorMatrix& getHairColorFilter(int hairColorID);
};

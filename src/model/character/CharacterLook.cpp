/*
 * Builds a figure's look from a data element and answers which colours belong to hair and skin
 * ids. The element's equipment is looked up by id and put on piece by piece, so a later piece of
 * the same type takes the place of an earlier one. The colour functions need no look: they read
 * constant tables whose index is the colour id, and an id outside a table gets a fallback instead
 * of a read past its end.
 */
#include "model/character/CharacterLook.h"

#include <algorithm>

#include "model/equipment/EquipmentBook.h"
#include "model/mount/MountBook.h"

namespace {

constexpr Color WHITE = 0xFFFFFF;

struct HairColor {
    Color sample;
    // Each row gives one output channel from the red, green and blue of hair colour 0, plus an
    // offset. Colour 2 shows it: its red is 0.6456 * 255 + 0.3345 * 220 - 0.1802 * 129 - 59.3,
    // about 156, the 0x9C of its sample.
    ColorMatrix filter;
};

constexpr HairColor HAIR[CharacterLook::HAIR_COLORS] = {
    {0xFFDC81, {}},
    {0xFFD075,
     {{{{1.244111, 0.109392, -0.353503, 0}, {-0.133094, 1.052661, 0.080433, 0}, {0.200151, -0.403018, 1.202866, 0}}}}},
    {0x9C6F4E,
     {{{{0.645635, 0.334535, -0.18017, -59.3},
        {0.052256, 0.662935, 0.084808, -59.3},
        {0.255749, 0.021637, 0.522614, -59.3}}}}},
    {0xFFA37F,
     {{{{1.146048, 0.632113, -0.778161, -30},
        {-0.147292, 0.913512, 0.23378, -30},
        {0.629838, -0.562829, 0.932991, -30}}}}},
    {0xFFA0B0,
     {{{{1.008027, 1.141997, -1.150024, -20},
        {-0.164015, 0.793342, 0.370674, -20},
        {1.00382, -0.653707, 0.649887, -20}}}}},
    {0xFFA5E6,
     {{{{0.521558, 1.478297, -0.999855, -20},
        {0.013487, 0.599018, 0.387495, -20},
        {1.078917, -0.159945, 0.081028, -20}}}}},
    {0xC0F160,
     {{{{0.891553, -0.539106, 0.647553, 0}, {0.053341, 1.156532, -0.209872, 0}, {-0.605128, 0.473378, 1.13175, 0}}}}},
    {0x9DE8FF,
     {{{{-0.599388, 1.142336, 0.457052, 0}, {0.462063, 0.49507, 0.042866, 0}, {0.143985, 1.631424, -0.775409, 0}}}}},
    {0xFF8D75,
     {{{{1.103559, 0.74668, -0.850239, -50},
        {-0.142929, 0.87997, 0.262959, -50},
        {0.711963, -0.567831, 0.855868, -50}}}}},
    {0xE5E9F2, {{{{0.22034, 0.69146, 0.0882, 10}, {0.32034, 0.59146, 0.0882, 10}, {0.32034, 0.69146, -0.0118, 10}}}}},
    {0x767571,
     {{{{0.308853, 0.521037, 0.07011, -83.65},
        {0.263853, 0.566037, 0.07011, -83.65},
        {0.263853, 0.521037, 0.11511, -83.65}}}}},
};

constexpr Color SKIN[CharacterLook::SKIN_COLORS_SPECIAL] = {
    0xFFC790, 0xCCA973, 0xA17C5B, 0x735341, 0xE7CAAD, 0xDDD4CC, 0xA0981C, 0x5DA8C4, 0xD9870A, 0xE42222,
    0x6B4739, 0xB9D5BE, 0x77A900, 0x6D4622, 0xEE0D4C, 0xEE9A0D, 0x97D922, 0x224DD9, 0x22C7D9, 0xCC22D9};

bool within(int index, int count) {
    return index >= 0 && index < count;
}

}  // namespace

std::unique_ptr<const CharacterLook> CharacterLook::fromXML(const XMLReader& element) {
    CharacterLook look{element["gender"].text(), element["hair"].integer(), element["hairColor"].integer(),
                       element["skinColor"].integer()};
    for (const XMLReader& item : element.children("equipment"))
        look.wear(EquipmentBook::lookup(item["id"].integer()));
    // The first mount that the lookup finds wins; later ones are skipped.
    for (const XMLReader& mount : element.children("mount"))
        if (!look.mount)
            look.mount = MountBook::lookup(mount["id"].integer());
    // An equipment element is enough for a look, even if its id was not found and nothing is worn.
    return look.mount || element.child("equipment") ? std::make_unique<const CharacterLook>(look) : nullptr;
}

void CharacterLook::wear(const Ref<EquipmentRef>& item) {
    if (!item || item->equipmentType() == EquipmentRef::EQUIPMENT_TYPE_NONE)
        return;
    // The null test comes first because the list may hold nulls. A replaced item keeps its place
    // in the list.
    const auto worn = std::ranges::find_if(
        equipment, [&](const auto& other) { return other && other->equipmentType() == item->equipmentType(); });
    if (worn == equipment.end())
        equipment.push_back(item);
    else
        *worn = item;
}

Color CharacterLook::getSkinColor(int skinColorID) {
    return within(skinColorID, SKIN_COLORS_SPECIAL) ? SKIN[skinColorID] : WHITE;
}

Color CharacterLook::getHairColor(int hairColorID) {
    return within(hairColorID, HAIR_COLORS) ? HAIR[hairColorID].sample : WHITE;
}

const ColorMatrix& CharacterLook::getHairColorFilter(int hairColorID) {
    // An unknown id gets the filter of colour 0. The reference points into the constant table, so
    // it stays valid.
    return HAIR[within(hairColorID, HAIR_COLORS) ? hairColorID : 0].filter;
}

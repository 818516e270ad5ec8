/*
 * Lays out one section as two text fields side by side, names on the left and values on the right.
 * Rows are measured one at a time in the real fields, padded to equal height and joined, and then
 * the tile grows to fit the result.
 */
#include "ui/character/CharacterInfoTile.h"

#include "model/utility/Label.h"
#include "model/utility/Markup.h"

CharacterInfoTile::CharacterInfoTile(const CharacterInfoData& data)
    : GameSpriteContainer("character/CharacterInfoTile") {
    showText(nameTxt, data.name);
    // Moves the border between the columns before anything is measured, since wrapping depends on
    // the widths. An offset of 20 takes 20 from the names and gives it to the values, whose right
    // edge stays put.
    statNameTxt.setWidth(statNameTxt.width() - data.offset);
    statValueTxt.setX(statValueTxt.x() - data.offset);
    statValueTxt.setWidth(statValueTxt.width() + data.offset);
    if (data.colorName)
        statNameTxt.setTextColor(data.colorName);
    if (data.colorValue)
        statValueTxt.setTextColor(data.colorValue);

    std::string names, values;
    for (const CharacterInfoValue& row : data.info) {
        const std::string label = Util::formatLabel(row.name);
        std::string name = row.color ? Util::colorString(label, row.color) : label;
        // An empty first value would leave `values` empty, and the second row would then lose its
        // line break.
        std::string value = row.value.empty() ? " " : row.value;
        // When one side wraps, the other gets blank lines, so that the next row starts level.
        statNameTxt.setHtmlText(name);
        statValueTxt.setHtmlText(value);
        const int extra = statNameTxt.lineCount() - statValueTxt.lineCount();
        // A name of three lines beside a value of one gives 2, so the value gets two blank lines.
        for (int line = 0; line < std::abs(extra); ++line)
            (extra > 0 ? value : name) += "<br> ";
        names += (names.empty() ? "" : "<br>") + name;
        values += (values.empty() ? "" : "<br>") + value;
    }
    statNameTxt.setHtmlText(names);
    statValueTxt.setHtmlText(values);
    makeRoom();
}

std::vector<Ref<CharacterInfoTile>> CharacterInfoTile::makeAll(const std::vector<CharacterInfoData>& sections) {
    std::vector<Ref<CharacterInfoTile>> tiles;
    for (const CharacterInfoData& section : sections)
        tiles.push_back(make<CharacterInfoTile>(section));
    return tiles;
}

// The layout has room for one row.
void CharacterInfoTile::makeRoom() {
    // Both columns have equally many lines by now, so the names alone tell how much height is
    // missing.
    const double missing = statNameTxt.textHeight() + 2 * TextField::MARGIN - statNameTxt.height();
    if (statNameTxt.lineCount() > 1)
        for (DisplayObject* part : {static_cast<DisplayObject*>(&statNameTxt),
                                    static_cast<DisplayObject*>(&statValueTxt), &statsBG, &containerBG})
            part->setHeight(part->height() + missing);
}

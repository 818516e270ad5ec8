#include "ui/character/CharacterInfoTile.h"

#include "model/utility/Markup.h"

CharacterInfoTile::CharacterInfoTile(const CharacterInfoData& data)
    : GameSpriteContainer("character/CharacterInfoTile") {
    nameTxt.setHtmlText(data.name);
    statNameTxt.setWidth(statNameTxt.width() - data.offset);
    statValueTxt.setX(statValueTxt.x() - data.offset);
    statValueTxt.setWidth(statValueTxt.width() + data.offset);
    if (data.colorName)
        statNameTxt.setTextColor(data.colorName);
    if (data.colorValue)
        statValueTxt.setTextColor(data.colorValue);

    std::string names, values;
    for (const CharacterInfoValue& row : data.info) {
        const std::string label = row.name + ":";
        names += (names.empty() ? "" : "<br>") + (row.color ? Util::colorString(label, row.color) : label);
        values += (values.empty() ? "" : "<br>") + (row.value.empty() ? " " : row.value);
    }
    statNameTxt.setHtmlText(names);
    statValueTxt.setHtmlText(values);
    makeRoom();
}

// The layout has room for one row.
void CharacterInfoTile::makeRoom() {
    const double missing = statNameTxt.textHeight() + 2 * TextField::MARGIN - statNameTxt.height();
    if (statNameTxt.lineCount() > 1)
        for (DisplayObject* part : {static_cast<DisplayObject*>(&statNameTxt),
                                    static_cast<DisplayObject*>(&statValueTxt), &statsBG, &containerBG})
            part->setHeight(part->height() + missing);
}

/*
 * Shows one speaker and turns the pages of what is said. The constructor arranges the parts for
 * the speaker's position and shows the first page; the owner then calls showNextContent() until it
 * returns false. The portrait takes a path of its own: loadPortrait() requests it and
 * placePortrait() puts it in once it has loaded, so the text does not wait for it.
 */
#include "ui/story/DialogFrame.h"

#include <fmt/format.h>

#include "Main.h"
#include "model/assets/ClipAsset.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "runtime/display/Stage.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/Screen.h"

namespace {

constexpr double PORTRAIT_SCALE = 8, PORTRAIT_DROP = 100, PORTRAIT_SLIDE = 20;

}  // namespace

DialogFrame::DialogFrame(DialogFrameRef frameRef) : GameMovieclip("story/DialogFrame"), _frameRef(std::move(frameRef)) {
    gotoAndStop(_frameRef.position);
    showName();
    // On the left the text moves right by the offset and loses as much width, so its right edge
    // stays: x = 100 and width 400 with an offset of 30 become 130 and 370, both ending at 500. On
    // the right only the width shrinks. A centred frame keeps its text as it is and has no
    // portrait.
    if (_frameRef.position == DialogFrameRef::POSITION_LEFT)
        contentTxt.setX(contentTxt.x() + _frameRef.textOffset);
    if (_frameRef.position != DialogFrameRef::POSITION_CENTER) {
        contentTxt.setWidth(contentTxt.width() - _frameRef.textOffset);
        loadPortrait();
    }
    arrow.setHandCursor(true);
    lightUp(arrow);
    showNextContent();
}

DialogFrame::~DialogFrame() = default;

void DialogFrame::showName() {
    // With `portrait` set the player's character speaks, so its name replaces that of the frame.
    const std::string name = _frameRef.portrait ? Util::parseName(me().name()) : _frameRef.name;
    showText("nameTxt", name);
    showPart("nameBg", !name.empty());
}

void DialogFrame::loadPortrait() {
    // The character's own display goes before displayRef. With neither, _asset stays null and the
    // loading icon is hidden.
    if (_frameRef.portrait)
        _asset = me().data->toCharacterDisplay(PORTRAIT_SCALE);
    else if (_frameRef.displayRef)
        _asset = _frameRef.displayRef->getAsset(true, PORTRAIT_SCALE);
    loadingIcon.setVisible(bool(_asset));
    if (_asset)
        _asset->whenLoaded(this, &DialogFrame::placePortrait);
}

// placePortrait() adds displayRef's point to this origin and toggleDrag() subtracts the origin
// again, so the numbers it prints can serve as a new point. A portrait with an x offset of 5 that
// is dragged 12 to the left reports -7.
Point DialogFrame::portraitOrigin() const {
    return {placeholderAsset.x(), placeholderAsset.y() + PORTRAIT_DROP};
}

void DialogFrame::placePortrait() {
    loadingIcon.removeFromParent();
    const bool left = _frameRef.position == DialogFrameRef::POSITION_LEFT;
    if (!left)
        _asset->setScaleX(-_asset->scaleX());
    Util::usePlaceHolder(placeholderAsset, *_asset, false, false);
    const Point origin = portraitOrigin(), offset = _frameRef.displayRef ? _frameRef.displayRef->point : Point{};
    _asset->setPosition(origin.x + offset.x, origin.y + offset.y);
    if (auto* clip = dynamic_cast<ClipAsset*>(_asset.get()))
        clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    // scaleX is negative for a mirrored portrait, so the size is taken from scaleY and the
    // direction is passed on its own.
    Util::tweenIn(_asset.get(), {.xOffset = left ? -PORTRAIT_SLIDE : PORTRAIT_SLIDE,
                                 .scale = _asset->scaleY(),
                                 .flipped = _asset->scaleX() < 0});
    // toggleDrag() prints the link of displayRef, so a portrait without one cannot be dragged.
    if (AppInfo::TESTING && _frameRef.displayRef)
        _asset->addEventListener(MouseEvent::RIGHT_CLICK, this, &DialogFrame::toggleDrag);
}

bool DialogFrame::showNextContent() {
    // _page starts at -1, so the constructor's call shows page 0. With three pages the owner gets
    // true twice and then false; a frame without contents gives false at once.
    if (_page + 1 >= int(_frameRef.contents.size()))
        return false;
    std::string page = _frameRef.contents[++_page];
    // The last line's break would count as one line more.
    for (std::string_view lineBreak : {"\n", "<br>"})
        if (page.ends_with(lineBreak))
            page.erase(page.rfind(lineBreak));
    showText(contentTxt, page);
    Util::tweenIn(&contentTxt);
    if (_frameRef.textBG)
        drawTextBG();
    return true;
}

void DialogFrame::drawTextBG() {
    if (!_contentBG) {
        _contentBG = make<Shape>();
        addChildAt(_contentBG.get(), childIndex(&arrow));
    }
    // The ink is measured in the text field's own coordinates, and the matrix brings it into those
    // of this frame, where the shape is drawn. It has to be measured after the text is set. Ink of
    // 100 by 20 gets a background of 112 by 31, which leaves 4 at the left and top, 8 at the right
    // and 7 below.
    const Rectangle ink = contentTxt.matrix() * contentTxt.inkBounds();
    _contentBG->clear();
    _contentBG->fillRectangle({ink.x - 4, ink.y - 4, ink.width + 12, ink.height + 11}, 0, 0.3);
}

void DialogFrame::toggleDrag() {
    _dragging = !_dragging;
    if (_dragging)
        return Screen::STAGE().on(MouseEvent::MOVE, this,
                                  [this, last = std::optional<Point>()](const MouseEvent& event) mutable {
                                      // The first move has no earlier point and shifts the
                                      // portrait by 0. After that each move adds the distance from
                                      // the last one: from 100 to 103 adds 3.
                                      const Point at = globalToLocal(event.stagePoint), from = last.value_or(at);
                                      _asset->setPosition(_asset->x() + at.x - from.x, _asset->y() + at.y - from.y);
                                      last = at;
                                  });
    Screen::STAGE().off(MouseEvent::MOVE, this);
    Main::debug(fmt::format("{} Position: {} / {}", _frameRef.displayRef->link,
                            roundHalfUp(_asset->x() - portraitOrigin().x),
                            roundHalfUp(_asset->y() - portraitOrigin().y)));
}

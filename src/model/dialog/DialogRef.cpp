/*
 * Builds a dialog from its row, frame by frame, and keeps the mark that it has been seen in the
 * saved state.
 */
#include "model/dialog/DialogRef.h"

#include "model/character/Character.h"
#include "model/dialog/DialogBook.h"
#include "model/language/Language.h"
#include "model/utility/SaveState.h"

namespace {

DialogFrameRef::Position positionOf(const std::string& name) {
    if (name == "left")
        return DialogFrameRef::POSITION_LEFT;
    // A missing or unknown word puts the speaker in the center.
    return name == "right" ? DialogFrameRef::POSITION_RIGHT : DialogFrameRef::POSITION_CENTER;
}

}  // namespace

DialogFrameRef::DialogFrameRef(const XMLReader& frame)
    : name(Language::getString(frame["name"].written)),
      position(positionOf(frame["position"].link())),
      portrait(frame["portrait"].flag(false)),
      textOffset(frame["textOffset"].integer()),
      textBG(frame["textBG"].flag(false)),
      displayRef(DialogBook::lookupAsset(frame["asset"].text())) {
    // Each content element becomes one page. Its text is fetched now and stored, so a later change
    // of language does not reach a frame that is already built.
    for (const XMLReader& content : frame.children("content"))
        contents.push_back(Util::parseMultiLine(Language::getString(content["link"].written)));
}

DialogRef::DialogRef(int id, const XMLReader& row)
    : id(id),
      link(row["link"].link()),
      frames(row.list<DialogFrameRef>("frame")) {}

void DialogRef::loadAssets() const {
    for (const DialogFrameRef& frame : frames)
        if (frame.displayRef)
            frame.displayRef->loadAssets();
}

bool DialogRef::getSeen() const {
    // The mark belongs to the character's id together with the link, so another character has its
    // own.
    return saveState().getDialogSeen(me().id(), link);
}

void DialogRef::setSeen() const {
    saveState().setDialogSeen(me().id(), link);
}

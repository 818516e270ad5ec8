// One speaker of a story dialog: the portrait, the name and a page of text.
#pragma once

#include "model/dialog/DialogRef.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameMovieclip.h"

class Asset;

class DialogFrame : public GameMovieclip {
public:
    explicit DialogFrame(DialogFrameRef frameRef);
    ~DialogFrame() override;

    // Returns false after the last page.
    bool showNextContent();

private:
    void showName();
    void loadPortrait();
    void placePortrait();
    Point portraitOrigin() const;
    void drawTextBG();
    // For those who write dialogs: a right click picks the portrait up, the next one drops it and tells its offset.
    void toggleDrag();

    const DialogFrameRef _frameRef;
    int _page = -1;
    Ref<Asset> _asset;
    Ref<Shape> _contentBG;
    bool _dragging = false;

    TextField& contentTxt = part<TextField>("contentTxt");
    DisplayObject& arrow = part<DisplayObject>("arrow");
    DisplayObject& placeholderAsset = part<DisplayObject>("placeholderAsset");
    DisplayObject& loadingIcon = part<DisplayObject>("loadingIcon");
};

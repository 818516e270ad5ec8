// A short conversation: frames, each with a speaker and pages of text.
#pragma once

#include <string>
#include <vector>

#include "model/assets/AssetDisplayRef.h"

struct DialogFrameRef {
    // Where the speaker stands; also the frame of the layout.
    enum Position { POSITION_LEFT = 1, POSITION_RIGHT, POSITION_CENTER };

    explicit DialogFrameRef(const XMLReader& frame);

    // HTML; empty for a narrator.
    std::string name;
    Position position;
    // Whether the player speaks, with the character's own name and figure.
    bool portrait;
    // How far the text gives way to the speaker.
    int textOffset;
    // Whether a dark box lies behind the text.
    bool textBG;
    // The picture that is shown with the text; null if there is none.
    Ref<AssetDisplayRef> displayRef;
    // The pages, as HTML.
    std::vector<std::string> contents;
};

class DialogRef : public Object {
public:
    DialogRef(int id, const XMLReader& row);

    const int id;
    const std::string link;
    const std::vector<DialogFrameRef> frames;

    // Starts the downloads of all speakers.
    void loadAssets() const;
    // Whether the logged-in character has been shown it on this device.
    bool getSeen() const;
    void setSeen() const;
};

// Plays one story dialog, a page for each click or key. Open it with showStory() of Story.h.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class DialogFrame;
class DialogRef;

class DialogPopup : public GameSpriteWindow {
public:
    // Sent once, after the last page. Event::CLOSE follows when the popup has faded out.
    static constexpr EventType<Event> CLEAR{"clear"};

    // Marks the dialog as seen. It must have a frame.
    explicit DialogPopup(const Ref<DialogRef>& dialogRef);
    ~DialogPopup() override;

    void center() override;

    const Ref<DialogRef> dialogRef;

private:
    void onClick();
    // Returns false when there is nothing more to show.
    bool doNext();
    void showFrame(int index);
    void close();

    DialogFrame* _dialogFrame = nullptr;
    int _index = 0;
    bool _closing = false;
};

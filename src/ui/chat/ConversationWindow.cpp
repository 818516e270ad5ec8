/*
 * Shows one private conversation as a floating chat box that keeps its place between openings.
 * What the player types goes from the box to ChatDALC with the partner's id, and a CHANGE of the
 * conversation brings its newest message back into the box. The position is shared through the
 * conversation's `point`: stopDrag() writes it and center() reads it, both at construction and at
 * each resize of the stage. A drag runs from startDrag() through drag() to stopDrag(), with its
 * listeners on the stage for just that time.
 */
#include "ui/chat/ConversationWindow.h"

#include "dalcs/ChatDALC.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"

namespace {

class ConversationChatBox : public ChatBox {
public:
    explicit ConversationChatBox(const Conversation& conversation)
        : ChatBox("chat/ConversationChatBox", VariableBook::worldChatMessageLimit(),
                  VariableBook::worldChatInputLength(), true),
          _partnerID(conversation.charID) {
        // Lines from before the window was made come in here; later ones arrive through the
        // window's CHANGE handler, so neither path repeats the other.
        showHistory(conversation.messages());
    }

private:
    void doMessage(const std::string& text) override {
        mine<Conversations>().lastWrittenTo = _partnerID;
        ChatDALC::doPrivateMessage(text, _partnerID);
    }

    const int _partnerID;
};

}  // namespace

ConversationWindow* ConversationWindow::find(int charID) {
    for (const Ref<GameScreen>& dialog : DialogManager::dialogs())
        if (auto* window = dynamic_cast<ConversationWindow*>(dialog.get());
            window && window->_conversation->charID == charID)
            return window;
    return nullptr;
}

ConversationWindow::ConversationWindow(const Ref<Conversation>& conversation)
    : GameSprite("chat/ConversationWindow"),
      _conversation(conversation),
      _chatBox(place("chatBox", make<ConversationChatBox>(*conversation))) {
    center();
    Screen::STAGE().addEventListener(Stage::RESIZE, this, &ConversationWindow::center);
    showText("nameTxt", Util::verbatim(ChatText::oneLine(conversation->name)));
    // With the mouse off, the name and its plate don't take presses themselves, so they can't
    // block a drag of the background.
    for (const char* name : {"nameBG", "nameTxt"})
        part<DisplayObject>(name).setMouseEnabled(false);
    // Adds the last message alone, which relies on one CHANGE for one new message. The list may be
    // empty, and back() must not be called then.
    conversation->on(Event::CHANGE, this, [this] {
        if (!_conversation->messages().empty())
            _chatBox.parseData(_conversation->messages().back());
    });
    onPress("closeBtn", &ConversationWindow::remove);
    listenForBack(this, &ConversationWindow::remove);

    bg.setHandCursor(true);
    onPress(bg, [] {});
    bg.addEventListener(MouseEvent::DOWN, this, &ConversationWindow::startDrag);
    bg.on(MouseEvent::OVER, this, [this] { Util::adjustBrightness(this, 0.1); });
    bg.on(MouseEvent::OUT, this, [this] { Util::adjustBrightness(this, 0); });
}

// Subtracting the box's own offset turns screen edges into limits for the origin. On a screen from
// 0 to 800, a box at -100 that is 200 wide may have x from 100 to 700. The clamped result is not
// written to `point`, so a larger screen can bring the old place back.
void ConversationWindow::center() {
    const Rectangle screen = Screen::BOUNDS(), window = box();
    const double left = screen.x - window.x, top = screen.y - window.y;
    setPosition(std::clamp(_conversation->point.x, left, left + screen.width - window.width),
                std::clamp(_conversation->point.y, top, top + screen.height - window.height));
}

void ConversationWindow::remove() {
    GameSprite::remove();
    cancelCallbacks(this);
}

// The stage is listened to rather than the window, as the pointer can leave the window during a
// drag.
void ConversationWindow::startDrag(const MouseEvent& event) {
    _grip = globalToLocal(event.stagePoint);
    Screen::STAGE().addEventListener(MouseEvent::MOVE, this, &ConversationWindow::drag);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &ConversationWindow::stopDrag);
}

// An edge of the window always stays on the screen, to pull it back by.
void ConversationWindow::drag(const MouseEvent& event) {
    constexpr double EDGE = 25;
    const Point pointer = globalToLocal(event.stagePoint);
    const Rectangle& screen = Screen::BOUNDS();
    // A background 200 wide gives 75 here, so on a screen from 0 to 800 x may run from -75 to 875.
    // Counted from the background's middle, that leaves 25 in view.
    const double beside = bg.width() / 2 - EDGE, above = bg.height() / 2 - EDGE;
    // The pointer is measured from the window's present place, so its distance from the grip is
    // the step still to make: x 300, grip 10 and pointer 16 give 306.
    const double left = x() + pointer.x - _grip.x, top = y() + pointer.y - _grip.y;
    setPosition(roundHalfUp(std::clamp(left, screen.x - beside, screen.x + screen.width + beside)),
                roundHalfUp(std::clamp(top, screen.y - above, screen.y + screen.height + above)));
}

void ConversationWindow::stopDrag() {
    Screen::STAGE().off(MouseEvent::MOVE, this);
    Screen::STAGE().off(MouseEvent::UP, this);
    _conversation->point = {x(), y()};
}

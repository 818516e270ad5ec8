// Editing, selecting, scrolling and links in text fields. The host forwards keyboard input; pointer events come from
// the stage.
#pragma once

#include <functional>
#include <string>

#include "runtime/base/Object.h"
#include "runtime/display/Geometry.h"

class MouseEvent;
class Stage;
class TextField;

class TextInput : public Object {
public:
    // What text editing needs from the host.
    struct Host {
        std::function<std::string()> clipboard;
        std::function<void(const std::string&)> setClipboard;
        // An input field has the focus. The rectangle, in pixels of the device, is its caret's.
        std::function<void(const Rectangle& caret)> startTextInput;
        std::function<void()> stopTextInput;
    };

    TextInput(Stage* stage, Host host);

    // A key that went down, or repeats, by the codes of KeyboardEvent. Called after KEY_DOWN has been sent, and only if
    // no listener prevented its default.
    void keyDown(int keyCode, bool control, bool shift);
    // Finished characters, from the keyboard or an input method.
    void typed(const std::string& text);
    // What an input method is composing, and its caret's place in it, in characters. Empty when it has ended.
    void composing(const std::string& text, int caret);
    // Call once a frame: follows the focus and informs the host.
    void update();

private:
    void created() override;
    // The field that has the focus: an input field, or any whose text can be selected.
    Ref<TextField> focused(bool editable) const;
    void shortcut(TextField& field, int keyCode);
    void erase(TextField& field, int direction);
    void moveCaret(TextField& field, int keyCode, bool select);
    void insert(TextField& field, const std::string& text);
    void edit(TextField& field, const std::u16string& replacement);
    void compose(TextField& field, const std::u16string& text, int caret);

    void onPress(const MouseEvent& event);
    void onMove(const MouseEvent& event);
    void onRelease();
    void onClick(const MouseEvent& event);

    Stage* _stage;
    Host _host;
    Weak<TextField> _field, _selecting;
    Rectangle _caret;
};

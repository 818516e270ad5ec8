/*
 * Holds the state that decides whether a screen reacts, and ties widgets to its layout. A slide
 * disables the screen and sets a flag; the end of its tween enables it again and tells the
 * listeners. The back and forward keys pass through press(), which checks those flags first.
 * Widgets put on placeholders are kept in _placed, which is what keeps them alive while the screen
 * refers to them.
 */
#include "ui/game/GameScreen.h"

#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/sound/SoundRef.h"
#include "runtime/display/Button.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Tabs.h"

void GameScreen::center() {
    Util::center(this);
}

Shape* GameScreen::addBG(double alpha) {
    return Util::addBG(*this, alpha);
}

// A flag, not a count: one enable() undoes any number of calls, and the end of a slide calls it
// too.
void GameScreen::disable(bool changeMouse) {
    _disabled = true;
    if (changeMouse)
        setMouseChildren(false);
}

void GameScreen::enable(bool changeMouse) {
    _disabled = false;
    if (changeMouse)
        setMouseChildren(true);
}

// A second call during the slide does nothing. A call during scrollOut() turns the state round.
void GameScreen::scrollIn(double speed, bool sound, bool alpha) {
    if (_scrollingIn)
        return;
    disable();
    setVisible(true);
    _scrollingOut = false;
    _scrollingIn = true;
    Util::tweenIn(this, {.yOffset = -Screen::BOUNDS().height,
                         .ease = ease::backOut,
                         .speed = speed,
                         .complete =
                             [this] {
                                 // Enabled before the event goes out, so that its listeners find a
                                 // screen that can be used.
                                 enable();
                                 _scrollingIn = false;
                                 dispatchEvent(TweenEvent::SCROLL_IN_COMPLETE);
                             },
                         .alphaStart = alpha ? 0.0 : 1.0});
    dispatchEvent(TweenEvent::SCROLL_IN_START);
    if (sound)
        playSlide(SoundRef::SCROLL_IN);
}

// May interrupt scrollIn(), but a repeated call does nothing, even after the slide has ended,
// because _scrollingOut stays set until the next scrollIn().
void GameScreen::scrollOut(double speed, bool hide, bool sound) {
    if (_scrollingOut)
        return;
    disable();
    _scrollingIn = false;
    _scrollingOut = true;
    Util::tweenOut(this,
                   {.yOffset = -Screen::BOUNDS().height, .ease = ease::backIn, .speed = speed, .complete = [=, this] {
                        // A hidden screen is enabled again but keeps _scrollingOut, so its keys
                        // stay dead until it slides in.
                        if (!hide)
                            return scrolledOut();
                        setVisible(false);
                        enable();
                    }});
    if (!hide)
        dispatchEvent(TweenEvent::SCROLL_OUT_START);
    if (sound)
        playSlide(SoundRef::SCROLL_OUT);
}

void GameScreen::onPress(DisplayObject& button, std::function<void()> call) {
    button.addEventListener(MouseEvent::CLICK, this, &GameScreen::playPress);
    button.on(MouseEvent::CLICK, this, std::move(call));
}

void GameScreen::onPress(const std::string& button, std::function<void()> call) {
    onPress(part<DisplayObject>(button), std::move(call));
}

void GameScreen::showText(DisplayObject& target, const std::string& html) {
    // The target must be a Button or a TextField; for anything else the cast below throws
    // std::bad_cast.
    if (const auto* button = dynamic_cast<Button*>(&target))
        Util::setButtonText(*button, html);
    else
        Util::fitText(dynamic_cast<TextField&>(target), html);
}

void GameScreen::showText(const std::string& name, const std::string& html) {
    showText(part<DisplayObject>(name), html);
}

void GameScreen::showPart(const std::string& name, bool visible) {
    part<DisplayObject>(name).setVisible(visible);
}

void GameScreen::occupy(const std::string& name, DisplayObject* widget) {
    // A name has one widget at a time. The old one leaves the tree before its reference is
    // dropped. Entries are plain Objects, so the cast finds those that can be taken off.
    if (auto old = std::ranges::find(_placed, name, &decltype(_placed)::value_type::first); old != _placed.end()) {
        if (auto* shown = dynamic_cast<DisplayObject*>(old->second.get()))
            shown->removeFromParent();
        _placed.erase(old);
    }
    // For clearPlace(), the work ends with the removal.
    if (!widget)
        return;
    _placed.emplace_back(name, widget);
    DisplayObject& placeholder = part<DisplayObject>(name);
    // A widget that already has a name keeps it.
    if (widget->name().empty())
        widget->setName(name);
    // Stretching widgets get the placeholder's size before they are put on it.
    if (auto* screen = dynamic_cast<GameScreen*>(widget))
        screen->fitPlace({placeholder.width(), placeholder.height()});
    Util::usePlaceHolder(placeholder, *widget, false, false);
}

ListView& GameScreen::placeList(const ListOptions& options, const std::string& name) {
    DisplayObject& view = part<DisplayObject>(name);
    // The bar and the text for an empty list are optional parts named after the list: "list" looks
    // for "listBar" and "listEmptyTxt". Without a bar, the view itself is passed in its place.
    DisplayObject* bar = findPart<DisplayObject>(name + "Bar");
    const Ref<ListView> list = make<ListView>(view, bar ? *bar : view, options, findPart<TextField>(name + "EmptyTxt"));
    list->setName(name);
    _placed.emplace_back(name, list);
    return *list;
}

Tabs& GameScreen::placeTabs(std::vector<Tab> tabs, const std::string& name) {
    // Collected before the tabs are moved away below. Button i belongs to tab i, and the press
    // handlers rely on that order.
    std::vector<Button*> buttons;
    for (const Tab& tab : tabs)
        buttons.push_back(&part<Button>(tab.button));
    const Ref<Tabs> made = make<Tabs>(std::move(tabs), buttons, findPart<DisplayObject>(name));
    for (int index = 0; index < int(buttons.size()); ++index)
        onPress(*buttons[index], [index, all = made.get()] { all->press(index); });
    // Holds the only lasting reference made here; the handlers above capture a bare pointer.
    _placed.emplace_back(name, made);
    return *made;
}

void GameScreen::lightUp(DisplayObject& part, double brightness) {
    part.on(MouseEvent::OVER, this, [&part, brightness] { Util::adjustBrightness(&part, brightness); });
    part.on(MouseEvent::OUT, this, [&part] { Util::adjustBrightness(&part, 0); });
}

void GameScreen::playPress() {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
}

// CLOSE, sent by remove(), comes before SCROLL_OUT_COMPLETE. Listeners of both still find the
// screen disabled.
void GameScreen::scrolledOut() {
    remove();
    dispatchEvent(TweenEvent::SCROLL_OUT_COMPLETE);
    enable();
}

// Windows that open from windows slide silently.
void GameScreen::playSlide(const char* link) const {
    if (!silent() && DialogManager::dialogCount() <= 1)
        AudioManager::playSoundLink(link);
}

void GameScreen::KeyHandler::listen(Object* newOwner, std::function<void()> newCall) {
    // A handler whose tie no longer holds counts as cleared, so a new one can take its place.
    if (!owner.holds())
        *this = {Tie(newOwner), std::move(newCall)};
}

bool GameScreen::press(const KeyHandler& handler) {
    // False tells the caller that the key was not used here. Once the handler has run the result
    // is true, whatever the handler did.
    if (!handler.owner.holds() || _disabled || _scrollingIn || _scrollingOut || Tutorial::hasPopup())
        return false;
    // The handler may clear itself.
    std::function<void()> call = handler.call;
    call();
    return true;
}

void GameScreen::remove() {
    // Makes repeated calls harmless: CLOSE is sent once for each time the screen leaves a parent,
    // and by then it has none.
    if (!parent())
        return;
    removeFromParent();
    dispatchEvent(Event::CLOSE);
}

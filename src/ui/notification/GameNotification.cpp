/*
 * Feeds notices through a queue whose entries call show() when their turn comes, and moves one
 * reusable banner between two resting places. The notice on display is kept in _notice, which
 * answers, withdrawal and settling all consult. Anything that finishes a notice early goes through
 * end(), which only advances the queue; when the queue runs dry, the banner fades and leaves the
 * screen. Placement is separate from content: settle() moves the banner, show() fills it.
 */
#include "ui/notification/GameNotification.h"

#include "hub/Activity.h"
#include "model/character/Character.h"
#include "model/queue/Queue.h"
#include "runtime/platform/Log.h"
#include "ui/battle/BattleEntitySelectWindow.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/notification/NoticeAnswers.h"
#include "ui/story/DialogPopup.h"
#include "ui/victory/VictoryWindow.h"

namespace {

constexpr double FADE_SECONDS = 0.5;
// Where the banner waits while it is hidden, and where it rests below the currencies.
constexpr double OFFSET_Y = -15, BELOW_CURRENCIES_Y = 40;
// How much wider than the text the area for presses is, and than text and buttons the background.
constexpr double NAME_MARGIN = 8, BG_MARGIN = 200, BG_MARGIN_WITH_BUTTONS = 88;
constexpr double BUTTON_GAP = 8;

// Ties the banner to the login, and empties it when the login's parts are cleared.
struct Banner : LoginPart {
    void clear() override { notification->clear(); }

    const Ref<GameNotification> notification = make<GameNotification>();
};

}  // namespace

GameNotification& notifications() {
    return *mine<Banner>().notification;
}

// Starts transparent and outside its resting place, without a notice. The banner and its
// background ignore the mouse themselves; only the buttons and the name area are meant to take
// presses.
GameNotification::GameNotification() : GameSprite("notification/GameNotification"), _queue(make<Queue>()) {
    setY(OFFSET_Y);
    setAlpha(0);
    setMouseEnabled(false);
    bg.setMouseEnabled(false);
    for (int index = 0; index < int(buttons.size()); ++index)
        onPress(*buttons[index], [this, index] { onAnswer(index); });
    onPress(nameArea, &GameNotification::onNamePress);
    nameArea.setHandCursor(true);
    nameArea.on(MouseEvent::OVER, this, [this] { lightName(0.15); });
    nameArea.on(MouseEvent::OUT, this, [this] { lightName(0); });
    _queue->addEventListener(Event::COMPLETE, this, &GameNotification::onQueueComplete);
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &GameNotification::center);
    for (const CharacterEvent::Type change : {CharacterEvent::REQUEST_CHANGE, CharacterEvent::GUILD_CHANGE})
        me().addEventListener(change, this, &GameNotification::checkSettled);
}

// Defined here because the header only declares Queue, while destroying the reference to it may
// need the whole type.
GameNotification::~GameNotification() = default;

void GameNotification::addToQueue(const Notice& notice) {
    const bool brawl = notice.type == Notice::TYPE_BRAWL_INVITE;
    // Invitations to a brawl are dropped, not queued, if one is already showing or the player is
    // busy.
    if (!notice.allowed() || (brawl && (type() == notice.type || activity() != Activity::FREE)))
        return;
    // The text is made before queueing, so a notice that cannot be read never takes a turn.
    const std::optional<std::string> text = notice.text();
    if (!text)
        return warn("A notification of type " + std::to_string(notice.type) + " cannot be read");
    Screen::CONTAINER().addToLayer(this, GameContainer::LAYER_NOTIFICATION);
    // The entry keeps copies, since the caller's notice may be gone when its turn comes. A
    // duration of 0 marks notices with buttons, which wait for end(); type and subject are what
    // removeNotificationType() matches.
    _queue->insert({.func = [=, this] { show(notice, *text); },
                    .duration = getNoticeAnswers(notice.type) ? 0 : notice.seconds(*text),
                    .type = notice.type,
                    .subject = notice.guildID()},
                   true);
    center();
}

// A guild of 0 matches every guild. With invitations from guilds 7 and 9 waiting, a call for 7
// leaves that of 9. The waiting ones go first, so that ending the current notice cannot bring up
// another that was just withdrawn.
void GameNotification::removeNotificationType(int withdrawn, int guildID) {
    const auto concerned = [=](int type, int guild) { return type == withdrawn && (!guildID || guild == guildID); };
    std::erase_if(_queue->movementQueue(),
                  [=](const QueueObject& entry) { return concerned(entry.type, entry.subject); });
    if (_notice && concerned(_notice->type, _notice->guildID()))
        end();
}

// Leaves at once, without the fade. Pending callbacks of both queue and banner are cancelled
// before the removal, or a delayed step could still act on the cleared banner.
void GameNotification::clear() {
    _queue->clear();
    cancelCallbacks(_queue.get());
    cancelCallbacks(this);
    remove();
}

void GameNotification::center() {
    setX(roundHalfUp(Screen::CENTER().x));
    settle();
}

// Who comes and goes is no news to somebody who is at work in a window. Some windows have their only button below.
void GameNotification::settle() {
    // The banner goes low only if a dialog is open and none of these three windows is among those
    // found.
    const bool low = DialogManager::getDialogLayerCount(GameContainer::LAYER_DIALOG) > 0 &&
                     !DialogManager::find<DialogPopup>() && !DialogManager::find<VictoryWindow>() &&
                     !DialogManager::find<BattleEntitySelectWindow>();
    if (low)
        removeNotificationType(Notice::TYPE_PLAYER_LOGIN);
    // Without a notice the banner may be fading out, and that must run to its end.
    if (!_notice)
        return;
    const double top = DialogManager::hasDialogOffset() ? BELOW_CURRENCIES_Y : 0;
    // Its lower border leaves the screen, which keeps it clear of the windows' last row of buttons.
    const double rest = low ? Screen::BOUNDS().height - bg.height() : top;
    // A change of edge jumps instead of crossing the screen: the banner turns transparent and
    // starts 15 beyond the edge's side of its rest. With a screen 600 high and a background of 60,
    // it rests at 540 and rises from 555; at the top it comes down from -15.
    if (std::exchange(_low, low) != low) {
        setY(low ? rest - OFFSET_Y : OFFSET_Y);
        setAlpha(0);
    }
    // What is at rest stays so, and can be answered while the next notice comes.
    if (y() == rest && alpha() == 1 && !PropertyTween::running(this))
        return;
    // This takes over from a fade-out, which then never completes.
    PropertyTween::to(this, FADE_SECONDS, {.y = rest, .alpha = 1});
}

void GameNotification::show(const Notice& notice, const std::string& text) {
    // The matter may have been settled while the notice waited; then its turn passes on without
    // being shown.
    if (notice.settled())
        return end();
    _notice = notice;
    const NoticeAnswers* answers = getNoticeAnswers(notice.type);
    // Sums the visible buttons with a gap before each: two of 100 give 216. Visibility must be set
    // before showMessage(), which places only visible buttons.
    double buttonsWidth = 0;
    for (int index = 0; index < int(buttons.size()); ++index) {
        const bool offered = answers && (*answers)[index].label;
        buttons[index]->setVisible(offered);
        if (!offered)
            continue;
        showText(*buttons[index], (*answers)[index].label());
        buttonsWidth += BUTTON_GAP + buttons[index]->width();
    }
    showMessage(text, buttonsWidth);
    nameArea.setVisible(notice.namesPlayer());
    // Without buttons or a player's name, nothing in the banner reacts to the mouse.
    setMouseChildren(answers || notice.namesPlayer());
}

// The text and its buttons make one row in the middle.
void GameNotification::showMessage(const std::string& text, double buttonsWidth) {
    fadeMessage();
    _message = make<Sprite>("notification/NotificationText");
    _message->setName("message");
    _message->setMouseEnabled(false);
    _message->setMouseChildren(false);
    TextField& contentTxt = _message->part<TextField>("contentTxt");
    const double margin = buttonsWidth > 0 ? BG_MARGIN_WITH_BUTTONS : BG_MARGIN;
    // Leaves room for buttons and margin: on a screen 1000 wide, with 216 of buttons and a margin
    // of 88, the text gets at most 696.
    contentTxt.setWidth(std::min(contentTxt.width(), Screen::BOUNDS().width - buttonsWidth - margin));
    contentTxt.setX(-contentTxt.width() / 2);
    Util::fitText(contentTxt, text);
    const double width = std::min(contentTxt.textWidth(), contentTxt.width());
    // Moves the text left by half the buttons' width so that the whole row is centred. A text of
    // 300 with 216 of buttons is centred at -108 and ends at 42; the buttons of 100 start at 50
    // and 158, and the row spans -258 to 258.
    _message->setPosition(roundHalfUp(-buttonsWidth / 2), nameArea.y() + nameArea.height() / 2);
    addChild(_message);
    Util::zoomIn(_message.get());

    nameArea.setWidth(width + NAME_MARGIN);
    nameArea.setX(_message->x() - nameArea.width() / 2);
    double right = _message->x() + roundHalfUp(width / 2);
    for (DisplayObject* button : buttons)
        if (button->visible()) {
            button->setX(right + BUTTON_GAP);
            right = button->x() + button->width();
        }
    // The background grows or shrinks from its present width, in the example to 604.
    PropertyTween::number<&GameNotification::bgWidth, &GameNotification::setBgWidth>(this, FADE_SECONDS,
                                                                                     width + buttonsWidth + margin);
}

void GameNotification::fadeMessage() {
    if (const Ref<Sprite> old = std::exchange(_message, nullptr)) {
        // The old text gives up its name because the new one takes it while both are still on
        // display.
        old->setName({});
        PropertyTween::to(old.get(), FADE_SECONDS, {.alpha = 0},
                          {.complete = [faded = old.get()] { faded->removeFromParent(); }});
    }
}

void GameNotification::setBgWidth(double width) {
    // Rounds to an even width so that half of it is a whole number: 301 becomes 302, placed at
    // -151.
    bg.setWidth(2 * roundHalfUp(width / 2));
    bg.setX(-bg.width() / 2);
}

// Who presses before the banner has come to rest has aimed at what was there until now, such as a button to close.
void GameNotification::onAnswer(int button) {
    const NoticeAnswers* answers = getNoticeAnswers(type());
    if (!answers || PropertyTween::running(this))
        return;
    const NoticeAnswer& answer = (*answers)[button];
    // A copy, since acting may bring the next notice.
    if (answer.act)
        answer.act(Notice(*_notice));
    // An answer without this flag leaves the notice up until something else ends it, such as
    // checkSettled().
    if (answer.endsAtOnce)
        end();
}

void GameNotification::onNamePress() {
    if (_notice)
        showPlayer(_notice->charID);
}

void GameNotification::lightName(double brightness) {
    Util::adjustBrightness(&bg, brightness);
    if (_message)
        Util::adjustBrightness(_message.get(), brightness);
}

// Leaves _notice as it is; show() replaces it or onQueueComplete() clears it.
void GameNotification::end() {
    _queue->endMovement();
}

// Runs when the player's requests or guild change, since that can settle a notice without its
// buttons being pressed.
void GameNotification::checkSettled() {
    if (_notice && _notice->settled())
        end();
}

void GameNotification::onQueueComplete() {
    // Cleared first, so that a settle() during the fade returns early instead of bringing the
    // banner back. The fade moves outwards from either edge, such as from 540 to 555 below, and
    // the banner leaves the screen only when it completes.
    _notice.reset();
    setMouseChildren(false);
    fadeMessage();
    PropertyTween::to(this, FADE_SECONDS, {.y = _low ? y() - OFFSET_Y : OFFSET_Y, .alpha = 0},
                      {.complete = [this] { remove(); }});
}

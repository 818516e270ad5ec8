#include "ui/notification/GameNotification.h"

#include "hub/Activity.h"
#include "model/character/Character.h"
#include "model/queue/Queue.h"
#include "runtime/platform/Log.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/notification/NoticeAnswers.h"

namespace {

constexpr double FADE_SECONDS = 0.5;
// Where the banner waits while it is hidden, and where it rests below the currencies.
constexpr double OFFSET_Y = -15, BELOW_CURRENCIES_Y = 40;
// How much wider than the text the background and the area for presses are.
constexpr double BG_MARGIN = 200, NAME_MARGIN = 8;

struct Banner : LoginPart {
    void clear() override { notification->clear(); }

    const Ref<GameNotification> notification = make<GameNotification>();
};

}  // namespace

GameNotification& notifications() {
    return *mine<Banner>().notification;
}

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
}

GameNotification::~GameNotification() = default;

void GameNotification::addToQueue(const Notice& notice) {
    const bool brawl = notice.type == Notice::TYPE_BRAWL_INVITE;
    if (!notice.allowed() || (brawl && (type() == notice.type || activity() != Activity::FREE)))
        return;
    const std::optional<std::string> text = notice.text();
    if (!text)
        return warn("A notification of type " + std::to_string(notice.type) + " cannot be read");
    appear();
    _queue->insert({.func = [=, this] { show(notice, *text); },
                    .duration = getNoticeAnswers(notice.type) ? 0 : notice.seconds(*text),
                    .type = notice.type},
                   true);
}

void GameNotification::removeNotificationType(int withdrawn) {
    std::erase_if(_queue->movementQueue(), [=](const QueueObject& entry) { return entry.type == withdrawn; });
    if (type() == withdrawn)
        end();
}

void GameNotification::clear() {
    _queue->clear();
    cancelCallbacks(_queue.get());
    cancelCallbacks(this);
    remove();
}

void GameNotification::appear() {
    Screen::CONTAINER().addToLayer(this, GameContainer::LAYER_NOTIFICATION);
    center();
    // This takes over from a fade-out, which then never completes.
    PropertyTween::to(this, FADE_SECONDS, {.y = DialogManager::hasDialogOffset() ? BELOW_CURRENCIES_Y : 0, .alpha = 1});
}

void GameNotification::center() {
    setX(roundHalfUp(Screen::CENTER().x));
}

void GameNotification::show(const Notice& notice, const std::string& text) {
    stopWatching();
    _notice = notice;
    showMessage(text);
    nameArea.setVisible(notice.namesPlayer());
    const NoticeAnswers* answers = getNoticeAnswers(notice.type);
    for (int index = 0; index < int(buttons.size()); ++index) {
        const bool offered = answers && (*answers)[index].label;
        buttons[index]->setVisible(offered);
        if (offered)
            showText(*buttons[index], (*answers)[index].label());
    }
    setMouseChildren(answers || notice.namesPlayer());
}

void GameNotification::showMessage(const std::string& text) {
    fadeMessage();
    _message = make<Sprite>("notification/NotificationText");
    _message->setName("message");
    _message->setMouseEnabled(false);
    _message->setMouseChildren(false);
    _message->setY(nameArea.y() + nameArea.height() / 2);
    TextField& contentTxt = _message->part<TextField>("contentTxt");
    Util::fitText(contentTxt, text);
    addChild(_message);
    Util::zoomIn(_message.get());

    const double width = std::min(contentTxt.textWidth(), contentTxt.width());
    nameArea.setWidth(width + NAME_MARGIN);
    nameArea.setX(-nameArea.width() / 2);
    PropertyTween::number<&GameNotification::bgWidth, &GameNotification::setBgWidth>(this, FADE_SECONDS,
                                                                                     width + BG_MARGIN);
}

void GameNotification::fadeMessage() {
    if (const Ref<Sprite> old = std::exchange(_message, nullptr)) {
        old->setName({});
        PropertyTween::to(old.get(), FADE_SECONDS, {.alpha = 0},
                          {.complete = [faded = old.get()] { faded->removeFromParent(); }});
    }
}

void GameNotification::setBgWidth(double width) {
    bg.setWidth(2 * roundHalfUp(width / 2));
    bg.setX(-bg.width() / 2);
}

void GameNotification::onAnswer(int button) {
    const NoticeAnswers* answers = getNoticeAnswers(type());
    if (!answers)
        return;
    const NoticeAnswer& answer = (*answers)[button];
    if (answer.endsWith)
        me().addEventListener(*answer.endsWith, this, &GameNotification::end);
    // A copy, since acting may bring the next notice.
    if (answer.act)
        answer.act(Notice(*_notice));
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

void GameNotification::end() {
    _queue->endMovement();
}

// After a refused answer, a later change must not end some other notice.
void GameNotification::stopWatching() {
    for (const CharacterEvent::Type change : {CharacterEvent::REQUEST_CHANGE, CharacterEvent::GUILD_CHANGE})
        me().removeEventListener(change, this, &GameNotification::end);
}

void GameNotification::onQueueComplete() {
    stopWatching();
    _notice.reset();
    setMouseChildren(false);
    fadeMessage();
    PropertyTween::to(this, FADE_SECONDS, {.y = OFFSET_Y, .alpha = 0}, {.complete = [this] { remove(); }});
}

/*
 * Picks the running event of a type or else the next one, and drives the text, the time and the
 * bar from one deadline. The deadline's changes refresh the display, and its end is passed on as
 * COMPLETE. Nothing here moves on to the following event by itself, so the owner has to call
 * update() again.
 */
#include "ui/event/EventCountdown.h"

#include "model/event/EventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Times.h"
#include "ui/display/TextFields.h"
#include "ui/utility/FillBar.h"

EventCountdown::EventCountdown(const Sprite& screen, int eventType, bool plain)
    : _eventType(eventType),
      _plain(plain),
      eventTxt(screen.part<TextField>("eventTxt")),
      timeTxt(screen.part<TextField>("timeTxt")),
      timeBar(screen.part<Clip>("timeBar")) {
    _deadline->addEventListener(Event::CHANGE, this, &EventCountdown::showTime);
    _deadline->on(Event::COMPLETE, this, [this] { dispatchEvent(Event::COMPLETE); });
}

void EventCountdown::update() {
    const EventRefs events = EventBook::getEvents(_eventType);
    _running = EventBook::getCurrentEventRef(events);
    if (_running) {
        showLine(lang::EVENT_END({_running->name()}));
        _deadline->setMillisecondsLeft(_running->getMillisecondsUntilEnd());
    } else if (const Ref<EventRef> next = EventBook::getNextEventRef(events)) {
        showLine(lang::EVENT_START({next->name()}));
        _deadline->setMillisecondsLeft(next->getMillisecondsUntilStart());
    } else {
        showLine(lang::EVENT_BLANK());
        _deadline->stop();
    }
    showTime();
}

void EventCountdown::showLine(const std::string& html) {
    eventTxt.setHtmlText(html);
    // Reading the text back after the HTML was set gives it without markup; setting that again
    // drops the colours.
    if (_plain)
        eventTxt.setText(std::string(eventTxt.text()));
    Util::resizeText(eventTxt);
}

void EventCountdown::showTime() {
    const std::int64_t seconds = _deadline->running() ? _deadline->secondsLeft() : 0;
    Util::fitText(timeTxt, seconds > 0 ? Util::timeFormatClean(double(seconds)) : "-");
    // The bar gets the share of the running event that is still left. While waiting for the next
    // event it stays at 0, though the time counts down.
    fillBar(timeBar, _running ? _running->getMillisecondsUntilEnd() / _running->getMillisecondsDuration() : 0);
}

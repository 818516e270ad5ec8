#include "ui/guild/GuildEventsPanel.h"

#include "hub/Features.h"
#include "model/event/GvGEventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/event/EventOpeners.h"
#include "ui/guild/GuildWindow.h"
#include "ui/utility/FillBar.h"

GuildEventsPanel::GuildEventsPanel() : GameSprite("guild/GuildEventsPanel") {
    showText("nameTxt", EventRef::getEventTypeName(EventRef::EVENT_TYPE_GVG));
    _deadline->addEventListener(Event::CHANGE, this, &GuildEventsPanel::showTime);
    _deadline->addEventListener(Event::COMPLETE, this, &GuildEventsPanel::showEvent);
    onPress("enterBtn", &GuildEventsPanel::enter);
    showEvent();
}

void GuildEventsPanel::showEvent() {
    _running = GvGEventBook::getCurrentEventRef();
    if (_running) {
        showText("eventTxt", lang::EVENT_END({_running->name()}));
        _deadline->setMillisecondsLeft(double(_running->getMillisecondsUntilEnd()));
    } else if (const Ref<EventRef> next = GvGEventBook::getNextEventRef()) {
        showText("eventTxt", lang::EVENT_START({next->name()}));
        _deadline->setMillisecondsLeft(double(next->getMillisecondsUntilStart()));
    } else {
        showText("eventTxt", lang::EVENT_BLANK());
    }
    showTime();
}

void GuildEventsPanel::showTime() {
    const std::int64_t seconds = _deadline->secondsLeft();
    const double duration = _running ? double(_running->getMillisecondsDuration()) : 0;
    showText("timeTxt", seconds > 0 ? Util::timeFormatClean(double(seconds)) : "-");
    fillBar(part<Clip>("timeBar"), duration > 0 ? std::min(double(_deadline->millisecondsLeft()) / duration, 1.0) : 0);
}

void GuildEventsPanel::enter() {
    if (checkGameRequirement(GameRequirement::TYPE_GVG))
        showGvGWindow(ancestor<GuildWindow>());
}

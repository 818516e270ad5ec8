/*
 * Lays the pages side by side in a panel and moves its contents so that one fills the view.
 * Arrows, dots and the timer end in turnTo(), which runs a tween over setScroll() or jumps.
 * setScroll() is the one place that moves the panel, and it also updates the dots and decides
 * which pages are visible. Any press by the player drops the timer, and nothing starts it again,
 * since only layPages() creates one.
 */
#include "ui/promo/Carousel.h"

#include "runtime/time/PropertyTween.h"
#include "runtime/time/Timer.h"
#include "ui/display/DisplayPlace.h"
#include "ui/game/GamePanelIcon.h"
#include "ui/utility/Panel.h"

Carousel::Carousel(const CarouselOptions& options)
    : GameSprite(options.layout),
      _options(options),
      _panel(make<Panel>()) {
    Util::usePlaceHolder(part<DisplayObject>("placeholderPanel"), *_panel);
    // A page must not slide away from the tooltip that a tap opens.
    _panel->on(MouseEvent::DOWN, this, [this] { _timer = nullptr; });
    onPress("leftBtn", [this] {
        _timer = nullptr;
        scrollBack();
    });
    onPress("rightBtn", [this] {
        _timer = nullptr;
        scrollForward();
    });
}

Carousel::~Carousel() = default;

Point Carousel::pageSize() const {
    return {_panel->width(), _panel->height()};
}

void Carousel::layPages() {
    const Point size = pageSize();
    for (int index = 0; index < int(_pages.size()); ++index) {
        // The position is the middle of the page: at a width of 460 the first lies at 230 and the
        // second at 690.
        _pages[index]->setPosition(size.x * (index + 0.5), size.y / 2);
        _panel->add(_pages[index].get());
    }
    const bool several = _pages.size() > 1;
    showPart("leftBtn", several);
    showPart("rightBtn", several);
    if (several)
        makeDots();
    if (several && _options.autoMilliseconds > 0) {
        _timer = make<Timer>(_options.autoMilliseconds);
        _timer->addEventListener(Timer::TIMER, this, &Carousel::onTimer);
        _timer->start();
    }
    // Needed even for a single page, as this makes it visible and creates its assets. It comes
    // after the dots so that they get their first state too.
    setScroll(0);
}

void Carousel::makeDots() {
    constexpr double DOT_TURN_SECONDS = 0.4;
    const DisplayObject& place = part<DisplayObject>("placeholderIcons");
    const int count = int(_pages.size());
    for (int index = 0; index < count; ++index) {
        const Ref<GamePanelIcon> dot = make<GamePanelIcon>(index);
        // Centres the row of dots on the placeholder. With a width of 20, three dots lie at -20, 0
        // and 20 from it, and two at -10 and 10.
        dot->setPosition(roundHalfUp(place.x() + (index - (count - 1) / 2.0) * place.width()), place.y());
        dot->on(Event::SELECT, this, [this, index] {
            _timer = nullptr;
            turnTo(index, DOT_TURN_SECONDS);
        });
        addChild(dot);
        _dots.push_back(dot);
    }
}

void Carousel::onTimer() {
    // The timer goes on while the carousel is off the stage, but turns nothing there.
    if (stage())
        scrollForward();
}

int Carousel::page() const {
    // During a turn the number changes halfway: 1.4 is still page 1, and 1.5 is page 2. An arrow
    // pressed in mid-turn counts from that page.
    return int(roundHalfUp(_scroll));
}

void Carousel::jumpTo(int page) {
    // A running turn would otherwise go on setting the scroll after the jump.
    PropertyTween::stop(this);
    // Of three pages, 5 gives 2. With no pages the upper limit is -1, and the outer max() makes it
    // 0.
    setScroll(std::max(0, std::min(page, int(_pages.size()) - 1)));
}

void Carousel::scrollForward() {
    // From the last page the target is 0, so the turn runs back across the pages between.
    turnTo(page() + 1 < int(_pages.size()) ? page() + 1 : 0, _options.turnSeconds);
}

void Carousel::scrollBack() {
    turnTo(page() > 0 ? page() - 1 : int(_pages.size()) - 1, _options.turnSeconds);
}

void Carousel::turnTo(int page, double seconds) {
    // Without a duration or without pages there is nothing to animate. jumpTo() also catches the
    // -1 that scrollBack() gives when there are no pages.
    if (seconds > 0 && !_pages.empty())
        PropertyTween::number<&Carousel::scroll, &Carousel::setScroll>(this, seconds, page);
    else
        jumpTo(page);
}

void Carousel::setScroll(double pages) {
    _scroll = pages;
    _panel->contents().setX(roundHalfUp(-pages * _panel->width()));
    for (const Ref<GamePanelIcon>& dot : _dots)
        dot->setEnabled(dot->index == page());
    for (int index = 0; index < int(_pages.size()); ++index) {
        // At rest on page 1 only that page is in view; at 1.5 both 1 and 2 are.
        const bool inView = std::abs(index - pages) < 1;
        _pages[index]->setVisible(inView);
        // Assets are first asked for when a page comes into view, so later pages cost nothing
        // until then. This runs at every step of a turn, so createAssets() must bear repeated
        // calls.
        if (inView)
            _pages[index]->createAssets();
    }
}

void Carousel::update() {
    for (const Ref<PromoObject>& each : _pages)
        each->update();
}

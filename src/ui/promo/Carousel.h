// Shows one of several promotion pages at a time, with arrows and dots that turn them. With fewer than two pages it has
// neither, and never turns.
//
//   Carousel& pages = place("carousel", make<Carousel>());
//   pages.setPages(news, [](const Ref<NewsRef>& row, Point size) { return make<NewsPanelObject>(row, size); });
#pragma once

#include "ui/promo/PromoObject.h"

class GamePanelIcon;
class Timer;

struct CarouselOptions {
    // Has the buttons "leftBtn" and "rightBtn", and the places "placeholderPanel" for the pages and "placeholderIcons"
    // for the dots, whose width is their spacing. The usual one has pages of 460 by 260 around its origin.
    std::string layout = "promo/Carousel";
    // How long a turn by an arrow or by the timer takes.
    double turnSeconds = 0.4;
    // The pause between automatic turns, which end when the player presses or turns a page; 0 for none.
    double autoMilliseconds = 0;
};

class Carousel : public GameSprite {
public:
    explicit Carousel(const CarouselOptions& options = {});
    ~Carousel() override;

    // Shows one page for each row, beginning with the first. Call it once.
    template <class Rows, class Make>
    void setPages(const Rows& rows, Make makePage) {
        for (const auto& row : rows)
            _pages.push_back(makePage(row, pageSize()));
        layPages();
    }
    const std::vector<Ref<PromoObject>>& pages() const { return _pages; }

    // The page that fills most of the view, from 0.
    int page() const;
    // Shows a page without turning. A number out of range gives the first or the last page.
    void jumpTo(int page);
    // Turn to the next or the previous page, around the ends.
    void scrollForward();
    void scrollBack();
    // Updates every page.
    void update() override;

private:
    Point pageSize() const;
    void layPages();
    void makeDots();
    void onTimer();
    void turnTo(int page, double seconds);
    double scroll() const { return _scroll; }
    void setScroll(double pages);

    const CarouselOptions _options;
    const Ref<Panel> _panel;
    std::vector<Ref<PromoObject>> _pages;
    std::vector<Ref<GamePanelIcon>> _dots;
    Ref<Timer> _timer;
    // In pages, with a fraction during a turn.
    double _scroll = 0;
};

// What can be on the hook, and the bars of the catching game. The server names rows and zones by their position.
#pragma once

#include "model/book/Book.h"
#include "model/game/GameModifier.h"
#include "model/item/ItemRef.h"
#include "runtime/display/Color.h"
#include "runtime/time/Ease.h"

// One zone of a catch bar. Zones are centred, so a smaller one lies inside every larger one.
struct FishingBarChanceRef {
    // The chance in percent, in the zone's colour.
    std::string getPercString() const;

    int id;
    // Shares of the bar's width and of 1.
    double size, perc;
    Color color;
};

class FishingBarRef : public Object {
public:
    // A drawn stretch of a zone. `x` is its middle, measured from the bar's.
    struct Piece {
        FishingBarChanceRef chance;
        double x, width;

        bool contains(double position) const { return std::abs(position - x) <= width / 2; }
    };

    FishingBarRef(int id, const XMLReader& row);
    // Innermost first. A zone around another is two pieces, which reach a little into the inner one.
    std::vector<Piece> getPieces(double barWidth) const;

private:
    std::vector<FishingBarChanceRef> _chances;
};

class FishingItemRef : public Object {
public:
    FishingItemRef(int id, const XMLReader& row);

    // Draw one move of the fish: its speed in moves per second, its length in pixels, and its curve.
    double getRandomSpeed() const;
    double getRandomDistance() const;
    Ease getEase() const;
    // Returns the width of the catch bar, with the bonuses of the gear.
    double getWidth(const GameModifiers& modifiers) const;

    const int id;
    const Ref<ItemRef> itemRef;
    // The bar of the catching game; null for what is landed without it.
    const Ref<FishingBarRef> barRef;
    // Seconds for the catching game.
    const double time;

private:
    // From x to y.
    const Point _speed, _distance;
    const double _width;
    const std::string _ease;
};

class FishingBook : public Book<FishingItemRef, BY_POSITION, "items/item"> {
public:
    static void init(const XMLReader& document);
    static Ref<FishingBarRef> lookupBar(std::string_view link) { return _bars.lookup(link); }

private:
    static inline Table<FishingBarRef, BY_POSITION> _bars;
};

/*
 * Reads the bars and catches of the fishing game from XML, splits a bar into drawable pieces and
 * draws the fish's random moves.
 */
#include "model/fishing/FishingBook.h"

#include "model/game/GameModifierTypes.h"
#include "model/utility/Markup.h"
#include "model/utility/Random.h"

namespace {

constexpr double RING_OVERLAP = 3;

constexpr std::pair<std::string_view, Ease> FISH_EASES[] = {
    {"back", ease::backInOut},     {"bounce", ease::bounceInOut},   {"circular", ease::circInOut},
    {"cubic", ease::cubicInOut},   {"elastic", ease::elasticInOut}, {"exponential", ease::expoInOut},
    {"linear", ease::linear},      {"quadratic", ease::quadInOut},  {"quartic", ease::quartInOut},
    {"quintic", ease::quintInOut}, {"sine", ease::sineInOut}};

}  // namespace

std::string FishingBarChanceRef::getPercString() const {
    // Whole numbers get no decimals: 0.25 gives "25", and 0.125 gives "12.5".
    return Util::colorString(fmt::format("{:g}", perc * 100), color);
}

FishingBarRef::FishingBarRef(int, const XMLReader& row) {
    // The id is the position in the XML, given before the sort below so that it survives the
    // reordering.
    for (const XMLReader& zone : row.children("chance"))
        _chances.push_back(
            {int(_chances.size()), zone["size"].real(), zone["chance"].real(), Util::colorUint(zone["color"].written)});
    std::ranges::stable_sort(_chances, std::greater(), &FishingBarChanceRef::size);
}

std::vector<FishingBarRef::Piece> FishingBarRef::getPieces(double barWidth) const {
    std::vector<Piece> pieces;
    for (const FishingBarChanceRef& zone : _chances) {
        // The zones run from large to small, so the first smaller one is the next inside. Zones of
        // equal size are passed over.
        const auto inner = std::ranges::find_if(_chances, [&](const auto& other) { return other.size < zone.size; });
        if (inner == _chances.end()) {
            pieces.push_back({zone, 0, barWidth * zone.size});
            continue;
        }
        // For a width of 400 and sizes 0.5 and 0.2, from is 37 and to is 100: two pieces 63 wide,
        // centred at -68.5 and 68.5.
        const double from = barWidth * inner->size / 2 - RING_OVERLAP, to = barWidth * zone.size / 2;
        for (const int side : {-1, 1})
            pieces.push_back({zone, side * (from + to) / 2, to - from});
    }
    // Puts the innermost first, so a search by position meets it before the zone it overlaps.
    std::ranges::reverse(pieces);
    return pieces;
}

FishingItemRef::FishingItemRef(int id, const XMLReader& row)
    : id(id),
      itemRef(ItemRef::fromXml(row)),
      barRef(FishingBook::lookupBar(row["bar"].written)),
      time(row["time"].real()),
      _speed(row["speed"].realPoint()),
      _distance(row["distance"].realPoint()),
      _width(row["width"].real()),
      _ease(row["ease"].text()) {}

double FishingItemRef::getRandomSpeed() const {
    return Util::randomNumber(_speed.x, _speed.y);
}

double FishingItemRef::getRandomDistance() const {
    return Util::randomNumber(_distance.x, _distance.y);
}

Ease FishingItemRef::getEase() const {
    for (const auto& [name, curve] : FISH_EASES)
        if (name == _ease)
            return curve;
    // A missing or unknown name gives a random curve, drawn anew on each call.
    return Util::randomEase();
}

double FishingItemRef::getWidth(const GameModifiers& modifiers) const {
    // Bonuses are added up before they scale the width: a total of 0.1 makes 200 into 220.
    return _width * (1 + GameModifier::getTypeTotal(modifiers, GameModifier::TYPE_FISHING_BAR_SIZE));
}

void FishingBook::init(const XMLReader& document) {
    // Bars come first because the constructor of an item looks up its bar.
    _bars.read(document.children("bars/bar"));
    Book::init(document);
}

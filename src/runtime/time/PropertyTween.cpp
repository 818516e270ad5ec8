/*
 * Keeps a list of tweens and moves them to the clock's time whenever run() is called. add() first
 * lets a new tween claim properties from older ones that overlap it, then puts it in the list. An
 * empty list of changes marks a tween as ended, whether it was completed, stopped or wholly taken
 * over, and run() removes it at the end of its pass. So callbacks can stop tweens without
 * disturbing the loop that called them.
 */
#include "runtime/time/PropertyTween.h"

#include <algorithm>
#include <limits>
#include <memory>
#include <vector>

#include "runtime/display/DisplayObject.h"
#include "runtime/time/RunClock.h"

namespace {

constexpr double NEVER = std::numeric_limits<double>::infinity();
// Tweens that are meant to follow each other may overlap by a rounding error.
constexpr double TOLERANCE = 0.5;

struct Change {
    const TweenedProperty* property;
    double to;
    double from = 0;
    double takenOver = NEVER;  // when a newer tween takes the property
};

// Times are in milliseconds of the run clock.
struct Tween {
    Ref<Object> object;
    Tie owner;
    Ease ease;
    std::function<void()> complete;
    double start, end;
    std::vector<Change> changes;
    bool started = false;

    // A tween without changes has ended.
    bool running() const { return !changes.empty() && owner.holds(); }
    bool overlaps(const Tween& newer) const {
        // With the newer tween starting at 400, an older one that ends at 400.3 does not overlap,
        // but one that ends at 401 does. An older tween still waiting for its delay counts if it
        // starts before the newer one ends.
        return end > newer.start + TOLERANCE && (start <= newer.start || start < newer.end - TOLERANCE);
    }
    void begin();
    void moveTo(double now);
};

// Never destroyed: at the program's end, what the tweens hold could no longer be released in good order.
std::vector<std::shared_ptr<Tween>>& tweens = *new std::vector<std::shared_ptr<Tween>>;

void Tween::begin() {
    started = true;
    // Read as late as possible, so that a delayed tween sets out from where earlier ones have left
    // the object.
    for (Change& change : changes)
        change.from = change.property->get(*object);
}

void Tween::moveTo(double now) {
    if (now < start || !running())
        return;
    // Comes before any writing, so that this tween no longer touches what a newer one has taken.
    // If nothing remains, it ends below without completion.
    std::erase_if(changes, [&](const Change& change) { return change.takenOver <= now; });
    if (!started)
        begin();
    // A tween of zero length has ended here at once, which keeps the division below from dividing
    // by zero.
    bool ended = now + TOLERANCE >= end;
    double way = ended ? 1 : ease((now - start) / (end - start));
    // By index: what a property does when it is written may stop this tween.
    for (std::size_t i = 0; i < changes.size(); ++i) {
        // A copy, since the setter may clear `changes` while it runs.
        Change change = changes[i];
        change.property->set(*object, ended ? change.to : change.from + (change.to - change.from) * way);
    }
    if (!ended || !running())
        return;
    // Before the completion, so that running() no longer counts this tween there. The owner is
    // held until the completion returns, even if that drops other references to it.
    changes.clear();
    Ref<Object> held(owner.owner());
    if (complete)
        complete();
}

void takeOver(const Tween& newer) {
    for (const std::shared_ptr<Tween>& older : tweens) {
        if (older->object != newer.object || !older->overlaps(newer))
            continue;
        // Properties are compared by address: the same getter and setter used with another class T
        // make a different property. The earliest takeover wins when several newer tweens claim
        // one.
        for (Change& change : older->changes)
            if (std::ranges::find(newer.changes, change.property, &Change::property) != newer.changes.end())
                change.takenOver = std::min(change.takenOver, newer.start);
    }
}

}  // namespace

void PropertyTween::to(DisplayObject* object, double seconds, const TweenValues& values, const TweenOptions& options) {
    using Display = DisplayObject;
    static constexpr std::pair<std::optional<double> TweenValues::*, const TweenedProperty*> PROPERTIES[] = {
        {&TweenValues::x, &PROPERTY<Display, &Display::x, &Display::setX>},
        {&TweenValues::y, &PROPERTY<Display, &Display::y, &Display::setY>},
        {&TweenValues::scaleX, &PROPERTY<Display, &Display::scaleX, &Display::setScaleX>},
        {&TweenValues::scaleY, &PROPERTY<Display, &Display::scaleY, &Display::setScaleY>},
        {&TweenValues::rotation, &PROPERTY<Display, &Display::rotation, &Display::setRotation>},
        {&TweenValues::alpha, &PROPERTY<Display, &Display::alpha, &Display::setAlpha>},
    };
    Goals goals;
    for (const auto& [value, property] : PROPERTIES)
        if (values.*value)
            goals.emplace_back(property, *(values.*value));
    add(object, seconds, goals, options);
}

void PropertyTween::add(Object* object, double seconds, const Goals& goals, const TweenOptions& options) {
    const double start = double(RunClock::now()) + 1000 * options.delay;
    auto tween = std::make_shared<Tween>(Tween{object,
                                               Tie(options.owner ? options.owner : object),
                                               options.ease,
                                               options.complete,
                                               start,
                                               start + 1000 * seconds,
                                               {}});
    for (const auto& [property, value] : goals)
        tween->changes.push_back({property, value});
    // Needs the changes filled in, and the new tween not yet in the list, or it would take its
    // properties from itself.
    takeOver(*tween);
    // Without a delay the start values are those at the time of the call, not of the next pass.
    if (options.delay <= 0)
        tween->begin();
    tweens.push_back(std::move(tween));
}

void PropertyTween::stop(Object* object) {
    // Empties the tweens but leaves them in the list, since run() may be in the middle of its
    // pass.
    for (const std::shared_ptr<Tween>& tween : tweens)
        if (tween->object == object)
            tween->changes.clear();
}

bool PropertyTween::anyRunning() {
    return std::ranges::any_of(tweens, [](const std::shared_ptr<Tween>& tween) { return tween->running(); });
}

bool PropertyTween::running(Object* object) {
    return std::ranges::any_of(
        tweens, [&](const std::shared_ptr<Tween>& tween) { return tween->object == object && tween->running(); });
}

void PropertyTween::run() {
    // Read once, so that all tweens of a pass stand at the same time.
    double now = double(RunClock::now());
    // A copy, because callbacks may start and stop tweens.
    for (const std::shared_ptr<Tween>& tween : std::vector(tweens))
        tween->moveTo(now);
    std::erase_if(tweens, [](const std::shared_ptr<Tween>& tween) { return !tween->running(); });
}

void PropertyTween::clear() {
    tweens.clear();
}

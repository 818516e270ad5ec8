/*
 * Holds the state of a character built from a server record and tells listeners when it changes.
 * The constructor fills the parts, then fromMessage applies experience, shop rotation and timers
 * through the same methods that later updates use. Simple fields come from the list in
 * CharacterFields.inc, which is included several times with different macros to produce storage,
 * initial values and accessors; a setter stores its value and passes an event to tell. Further
 * parts are created on demand by findPart from the kept record. At the end of its use, clear stops
 * the timers and clears those parts.
 */
#include "model/character/Character.h"

#include <algorithm>
#include <cmath>

#include "dalcs/CharacterDALC.h"
#include "model/character/CharacterGuildData.h"
#include "model/character/CharacterMonthCardData.h"
#include "model/character/Counter.h"
#include "model/character/Inventory.h"
#include "model/character/Reminders.h"
#include "model/character/ShopRotation.h"
#include "model/chat/ChatPlayerData.h"
#include "model/consumable/ConsumableModifierData.h"
#include "model/currency/CurrencyRef.h"
#include "model/date/Deadline.h"
#include "model/date/ServerClock.h"
#include "model/enchant/Enchants.h"
#include "model/equipment/Equipment.h"
#include "model/familiar/FamiliarStable.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/mount/Mounts.h"
#include "model/rune/Runes.h"
#include "model/team/Teams.h"
#include "model/utility/Append.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "model/zone/ZoneBook.h"
#include "model/zone/Zones.h"
#include "runtime/time/Timer.h"
#include "server/FishingConstants.h"
#include "server/GvEConstants.h"
#include "server/GvGConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"

using namespace ServerConstants;

namespace {

// Gives one warning for each missing key and goes on; the record is still read afterwards.
template <class... Keys>
void expect(const Message& record, Keys... keys) {
    ((record.has(keys) ? void() : warn("The record of the character has no " + keys.text())), ...);
}

template <class Record>
std::vector<Record> listOf(const Messages& messages) {
    return {messages.begin(), messages.end()};
}

template <class Record>
std::vector<Ref<Record>> objectsOf(const Messages& messages) {
    std::vector<Ref<Record>> objects;
    std::ranges::transform(messages, std::back_inserter(objects), make<Record, const Message&>);
    return objects;
}

// An item whose itemRef is null counts as no item at all.
std::optional<ItemData> itemOf(const Message& message) {
    ItemData item(message);
    return item.itemRef ? std::optional(std::move(item)) : std::nullopt;
}

// What CharacterFields.inc names as the event of a change. NOTHING is for values that nobody listens for.
struct Changes : CharacterEvent {
    // Its name is empty, and that is what tell tests before it dispatches.
    static constexpr Type NOTHING{};
};

}  // namespace

// Storage for the OWN entries of the list. SEEN entries expand to nothing here, because their
// values live in the CharacterData object. The constructor initializes these members by name from
// the same list, which keeps both in the same order, as designated initializers require.
struct Character::Own {
#define SEEN(TYPE, NAME, SETTER, EVENT)
#define OWN(TYPE, NAME, SETTER, EVENT, VALUE) TYPE NAME;
#include "model/character/CharacterFields.inc"
#undef SEEN
#undef OWN
};

Ref<Character> Character::fromMessage(const Message& record) {
    trace("characterID == " + std::to_string(record.get(CHARACTER_ID)));
    expect(record, CHARACTER_LEVEL, CHARACTER_TUTORIAL, CHARACTER_EQUIPMENT, CHARACTER_INVENTORY, ENCHANTS, MOUNTS,
           CHARACTER_ZONES, CHARACTER_TEAMS, DAILY_QUESTS, CHARACTER_FRIENDS, CHARACTER_REQUESTS,
           CHARACTER_CHAT_IGNORES, CHARACTER_CONSUMABLE_MODIFIERS, MONTHCARDS);
    const Ref<Character> character = make<Character>(record);
    // Experience can lift the level above the one in the record, since setExp raises the level
    // until it fits.
    character->setExp(record.get(CHARACTER_EXP));
    character->shopRotation->checkChanges(record);
    character->setAdMilliseconds(double(record.get(CHARACTER_AD_MILLISECONDS)));
    character->setUpdateMilliseconds(double(record.get(CHARACTER_UPDATE_MILLISECONDS)));
    character->checkTimerChanges(record);
    return character;
}

Character::Character(const Message& record)
    : data(make<CharacterData>(record)),
      equipment(data->equipment),
      enchants(data->enchants),
      mounts(data->mounts),
      teams(make<Teams>(record)),
      zones(make<Zones>(record)),
      energy(make<Counter>(*this, CurrencyRef::CURRENCY_ENERGY)),
      tickets(make<Counter>(*this, CurrencyRef::CURRENCY_TICKETS)),
      shards(make<Counter>(*this, CurrencyRef::CURRENCY_SHARDS)),
      tokens(make<Counter>(*this, CurrencyRef::CURRENCY_TOKENS)),
      badges(make<Counter>(*this, CurrencyRef::CURRENCY_BADGES)),
      shopRotation(make<ShopRotation>(*this)),
      inventory(make<Inventory>(record)),
      friends(*this, CharacterEvent::FRIEND_CHANGE,
              CharacterData::listFromMessage<UserData>(record, CHARACTER_FRIENDS)),
      requests(*this, CharacterEvent::REQUEST_CHANGE, CharacterData::listFromMessage(record, CHARACTER_REQUESTS)),
      chatIgnores(*this, CharacterEvent::CHAT_CHANGE, objectsOf<ChatPlayerData>(record.get(CHARACTER_CHAT_IGNORES))),
      _own(new Own{
#define SEEN(TYPE, NAME, SETTER, EVENT)
#define OWN(TYPE, NAME, SETTER, EVENT, VALUE) .NAME = VALUE,
#include "model/character/CharacterFields.inc"
#undef SEEN
#undef OWN
      }),
      _record(record),
      _guildData(CharacterGuildData::fromMessage(record)) {
    // A copy of a value that "zones" owns. It has to be refreshed whenever a completion is added,
    // as addCompletion does.
    data->zoneCompleted = zones->getHighestCompletedZoneID();
}

Character::~Character() = default;

// Writes the player's settings and locked items; level, experience and currencies are not among
// them.
void Character::toMessage(Message& message) const {
    message.put(CHARACTER_AUTO_PILOT, autoPilot())
        .put(CHARACTER_CHAT_ENABLED, chatEnabled())
        .put(CHARACTER_CHAT_CHANNEL, chatChannel())
        .put(CHARACTER_FRIEND_REQUESTS_ENABLED, friendRequestsEnabled())
        .put(CHARACTER_DUEL_REQUESTS_ENABLED, duelRequestsEnabled())
        .put(CHARACTER_SHOW_HELM, showHelm())
        .put(CHARACTER_SHOW_MOUNT, showMount())
        .putList(CHARACTER_LOCKED_ITEMS, lockedItems());
}

// Stops what runs on time first, then the parts. The parts stay in the list afterwards, so
// findPart goes on returning the same objects and does not create new ones.
void Character::clear() {
    for (const Ref<Counter>& counter : {energy, tickets, shards, tokens, badges})
        counter->stop();
    shopRotation->stop();
    _adTimer = nullptr;
    _updateTimer = nullptr;
    // By index: a part may call for another one while it clears.
    for (std::size_t i = 0; i < _parts.size(); ++i) {
        // A copy of the Ref, not a reference into the vector: if clear makes findPart add a part,
        // the vector may move its elements. The loop reads the size anew each time, so a part
        // added that way is cleared too.
        const Ref<LoginPart> part = _parts[i].second;
        part->clear();
        cancelCallbacks(part.get());
    }
}

// Finds a part by its type or creates it on first request. The part enters the list after create
// returns, so a create function must not ask for its own type, directly or through another part,
// or it would recurse without end.
LoginPart& Character::findPart(const std::type_info& type, Ref<LoginPart> (*create)(const Message& record)) {
    for (const auto& [known, part] : _parts)
        if (*known == type)
            return *part;
    const Ref<LoginPart> part = create(_record);
    _parts.emplace_back(&type, part);
    return *part;
}

void Character::tell(CharacterEvent::Type change) {
    if (!change.name.empty())
        dispatchEvent(change);
}

// Defines a getter and a setter for one field. The setter tells its event even when the value is
// unchanged, so callers that want silence in that case have to compare first, as
// checkCurrencyChanges does.
#define FIELD(PLACE, TYPE, NAME, SETTER, EVENT) \
    auto Character::NAME() const->const TYPE& { \
        return PLACE->NAME;                     \
    }                                           \
    void Character::SETTER(TYPE value) {        \
        PLACE->NAME = std::move(value);         \
        tell(Changes::EVENT);                   \
    }
// The two kinds differ in where the value is kept: SEEN fields in "data", OWN fields in "_own".
#define SEEN(TYPE, NAME, SETTER, EVENT) FIELD(data, TYPE, NAME, SETTER, EVENT)
#define OWN(TYPE, NAME, SETTER, EVENT, VALUE) FIELD(_own, TYPE, NAME, SETTER, EVENT)
#include "model/character/CharacterFields.inc"
#undef SEEN
#undef OWN
#undef FIELD

void Character::setLevel(int level) {
    data->level = level;
    tell(CharacterEvent::LEVEL_CHANGE);
}

// Raises the level to match the experience but never lowers it. The experience is stored before
// the loop, so listeners of a level change already read the new amount.
void Character::setExp(std::int64_t exp) {
    _exp = exp;
    // Listeners hear of each level, but not of millions.
    constexpr int MOST_STEPS = 100;
    // From level 5 to 8 the steps are 6, 7 and 8. From level 5 to 1000 the first step jumps to
    // 900, the larger of 6 and 900, and then each level up to 1000 follows, 101 events in all.
    for (const int reached = getExpLevel(double(exp)); level() < reached;)
        setLevel(std::max(level() + 1, reached - MOST_STEPS));
    tell(CharacterEvent::EXP_CHANGE);
}

// The total experience at which a level begins, rounded to tens. Level 2 gives 3.2 * 4 * 17 =
// 217.6, which becomes 218 and then 220. Level 1 and below start at 0.
double Character::getLevelExp(int level) {
    if (level <= 1)
        return 0;
    // The product begins with 3.2 and so runs in floating point; levels in the millions would
    // overflow an int.
    const double exact = 3.2 * level * level * (15.0 + level);
    return Util::roundToNearest(10, roundHalfUp(exact));
}

// The inverse of getLevelExp: the highest level whose threshold is not above "exp". This relies on
// thresholds that do not fall as levels rise. For 500, step 4 fails at 970, step 2 passes at 220
// and step 1 fails at 520 for level 3, so the result is 2. Zero experience gives level 1, a
// negative amount level 0.
int Character::getExpLevel(double exp) {
    // Bit by bit, from a level beyond all experience that 64 bits hold.
    int level = 0;
    for (int step = 1 << 21; step > 0; step /= 2)
        if (getLevelExp(level + step) <= exp)
            level += step;
    return level;
}

CharacterStats Character::getTotalStats() const {
    return data->getTotalStats();
}

// Collects the modifiers afresh at each call, so an effect that has run out drops out without any
// event. Guild perks are added if there is guild data.
GameModifiers Character::getModifiers() const {
    GameModifiers all = data->getModifiers();
    Util::append(all, runes()->getModifiers());
    for (const Ref<ConsumableModifierData>& effect : consumableModifiers())
        if (effect->isActive())
            Util::append(all, effect->consumableRef->modifiers);
    if (_guildData)
        Util::append(all, _guildData->getPerkModifiers());
    return all;
}

double Character::getGameModifierValueTotal(int type) const {
    // Builds the whole list for a single type; to read several types, it is cheaper to call
    // getModifiers once and total from that.
    return GameModifier::getTypeTotal(getModifiers(), type);
}

// Scales the other stats so that their sum comes close to this character's total. With an own
// total of 300 and others of 50, 30 and 20, the factor is 3 and the result 150, 90 and 60.
CharacterStats Character::getStatBalance(const CharacterStats& other) const {
    const double factor = other.total() == 0 ? 0 : double(getTotalStats().total()) / other.total();
    // Each stat is at least 1, also when the other total is 0 and the factor therefore 0. Together
    // with rounding, this can make the sum differ from the own total.
    const auto scaled = [factor](int stat) { return std::max(1, Util::saturated(roundHalfUp(stat * factor))); };
    return {scaled(other.power), scaled(other.stamina), scaled(other.agility)};
}

int Character::shopRotationID() const {
    return shopRotation->id();
}

// A negative value is the time still to wait, zero or more means that the wait is over. So -5000
// starts a deadline of 5000 milliseconds, while 0 sends AD_READY at once, ahead of
// AD_MILLISECONDS_CHANGE.
void Character::setAdMilliseconds(double milliseconds) {
    // Lets go of the previous deadline first, since the ready branch sets no new one.
    _adTimer = nullptr;
    if (milliseconds >= 0) {
        onAdReady();
    } else {
        _adTimer = make<Deadline>();
        _adTimer->addEventListener(Event::COMPLETE, this, &Character::onAdReady);
        _adTimer->setMillisecondsLeft(-milliseconds);
    }
    tell(CharacterEvent::AD_MILLISECONDS_CHANGE);
}

void Character::onAdReady() {
    tell(CharacterEvent::AD_READY);
}

double Character::nbpMilliseconds() const {
    // The time left of a span that begins at nbpDate: with a span of 5000 and a date 1000
    // milliseconds ago, 4000 remain. The result turns negative once the span has passed, and is 0
    // without a date.
    return nbpDate() ? double(*nbpDate() - ServerClock::getDate()) + VariableBook::nbpMilliseconds() : 0;
}

void Character::setUpdateMilliseconds(double milliseconds) {
    _updateTimer = nullptr;
    // Written as a negation so that NaN is turned away along with zero and negative values. Such a
    // value leaves the character without an update timer.
    if (!(milliseconds > 0))
        return;
    _updateTimer = make<Timer>(milliseconds);
    _updateTimer->addEventListener(Timer::TIMER, this, &Character::onUpdate);
    _updateTimer->start();
}

void Character::onUpdate() {
    CharacterDALC::doUpdate();
}

void Character::checkTimerChanges(const Message& message) {
    // Both counters are read before either result is tested, so a change in one cannot keep the
    // other from being updated.
    const bool energyChanged = energy->checkChanges(message), ticketsChanged = tickets->checkChanges(message);
    for (const Ref<Counter>& counter : {shards, tokens, badges})
        counter->checkChanges(message);
    // Reminders belong to the logged-in character. A character that fromMessage is still building
    // stops here, after its counters have been set.
    if (!loggedIn() || &me() != this)
        return;
    if (energyChanged)
        mine<Reminders>().updateEnergyRefillNotification();
    if (ticketsChanged)
        mine<Reminders>().updateTicketsRefillNotification();
}

// A key that is absent from the message leaves its currency alone. Comparing first avoids an event
// for an unchanged amount.
void Character::checkCurrencyChanges(const Message& message, bool update) {
    const std::pair before(gold(), credits());
    if (message.has(CHARACTER_GOLD) && message.get(CHARACTER_GOLD) != gold())
        setGold(message.get(CHARACTER_GOLD));
    if (message.has(CHARACTER_CREDITS) && message.get(CHARACTER_CREDITS) != credits())
        setCredits(message.get(CHARACTER_CREDITS));
    // Compares the pair, so a change of both currencies refreshes the analytics fields once, not
    // twice.
    if (update && before != std::pair(gold(), credits()))
        FernwickAnalytics::updateCommonFields();
}

bool Character::hasPlatform(int platform) const {
    return std::ranges::count(platforms(), platform) > 0;
}

void Character::addCompletion(const ZoneNodeDifficultyRef& entry) {
    zones->addCompletion(entry);
    // Keeps the copy in "data" in step with "zones".
    data->zoneCompleted = zones->getHighestCompletedZoneID();
}

Ref<ZoneRef> Character::getZoneRef() const {
    const Ref<ZoneRef> zone = ZoneBook::lookup(zoneID());
    // An id that the zone table does not know falls back to the starter zone.
    return zone ? zone : ZoneBook::getStarterZone();
}

bool Character::zoneIsCompleted(int zoneID) const {
    return zones->zoneIsCompleted(zoneID);
}

bool Character::zoneIsUnlocked(int zoneID) const {
    return zones->zoneIsUnlocked(zoneID);
}

bool Character::nodeIsCompleted(int zoneID, int nodeID) const {
    return zones->nodeIsCompleted(zoneID, nodeID);
}

bool Character::nodeIsUnlocked(int zoneID, int nodeID) const {
    return zones->nodeIsUnlocked(zoneID, nodeID);
}

int Character::getTotalStars() const {
    return zones->getTotalStars();
}

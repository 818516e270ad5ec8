/*
 * Decides whether a notice may show, what it says and for how long. Most of this is looked up in
 * KINDS, where the type is the index of a row that joins a settings check, a language key and a
 * function that makes the values for that key's text. A number outside the table falls back to the
 * general switch and the bare name. The data string is parsed again at each call, and a values
 * function may give up with std::nullopt, which text() passes on.
 */
#include "model/notification/Notice.h"

#include <nlohmann/json.hpp>

#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/item/ItemBook.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "runtime/text/Utf.h"
#include "server/GuildConstants.h"

namespace {

// In seconds: for each character of a text, and for each text.
constexpr double ANIMATION_DELAY = 0.03, ANIMATION_SPEED = 0.4, READING_TIME = 1.5;

bool always(const Notice&) {
    return true;
}

bool switchedOn(const Notice&) {
    return !saveState().notificationsDisabled();
}

// A sender who is both a friend and a guildmate must pass both settings.
bool senderAllowed(int charID, bool friends, bool guild, bool others) {
    const bool isFriend = bool(me().friends.get(charID));
    // A character without guild data has no guildmates, so the pointer is tested before the member
    // is looked up.
    const bool isMember = me().guildData() && me().guildData()->getMember(charID);
    // With friends on and guild off, a plain friend passes and a friend who is also a guildmate
    // does not. `others` counts only for a sender who is neither.
    return isFriend || isMember ? (!isFriend || friends) && (!isMember || guild) : others;
}

bool findsAllowed(const Notice& notice) {
    const SaveState& settings = saveState();
    return switchedOn(notice) && senderAllowed(notice.charID, settings.notificationsFriend(),
                                               settings.notificationsGuild(), settings.notificationsOther());
}

bool guildInvitesAllowed(const Notice& notice) {
    return switchedOn(notice) && VariableBook::gameRequirementMet(GameRequirement::TYPE_GUILD);
}

// Does not ask switchedOn(): brawl invitations have a switch of their own and can pass while the
// other notifications are off.
bool brawlInvitesAllowed(const Notice& notice) {
    const SaveState& settings = saveState();
    return settings.brawlRequests() && senderAllowed(notice.charID, settings.brawlRequestsFriend(),
                                                     settings.brawlRequestsGuild(), settings.brawlRequestsOther());
}

// Reads "id,type" in that order. Fewer than two numbers give null, and numbers after the second
// are ignored.
Ref<ItemRef> foundItem(const Notice& notice) {
    const std::vector<int> numbers = Util::getIntVectorFromString(notice.data);
    return numbers.size() >= 2 ? ItemBook::lookup(numbers[0], numbers[1]) : nullptr;
}

// Expects HTML, so plain text from the data has to go through Util::verbatim() first, as
// joinedGuild() does.
std::string green(const std::string& html) {
    return Util::parseString(Util::numberColor(html));
}

// The sign makes a gain or a loss of the same kind of data: "25" with a sign of -1 is formatted as
// -25.
std::string numberIn(const Notice& notice, double sign, Color color) {
    return Util::colorString(Util::numberFormat(sign * Util::parseInteger(notice.data)), color);
}

// The values of a notice's text; std::nullopt if its data cannot be read.
using Values = std::optional<TextValues>;

Values sender(const Notice& notice) {
    return TextValues{green(notice.name)};
}

Values find(const Notice& notice) {
    const Ref<ItemRef> item = foundItem(notice);
    return item ? Values({green(notice.name), item->coloredName()}) : std::nullopt;
}

Values pointsWon(const Notice& notice) {
    return TextValues{green(notice.name), numberIn(notice, 1, Util::COLOR_HIGH)};
}

Values pointsLost(const Notice& notice) {
    return TextValues{green(notice.name), numberIn(notice, -1, Util::COLOR_LOW)};
}

Values guildLevel(const Notice& notice) {
    return TextValues{numberIn(notice, 1, Util::COLOR_HIGH)};
}

Values invitingGuild(const Notice& notice) {
    // Data that are not JSON, or that hold no usable id, end here, before the name is read from
    // them.
    if (notice.guildID() == 0)
        return std::nullopt;
    const std::string name = Util::getJsonText(notice.data, ServerConstants::GUILD_NAME.text().c_str());
    return TextValues{green(notice.name), Util::verbatim(name)};
}

Values joinedGuild(const Notice& notice) {
    return TextValues{green(Util::verbatim(notice.data))};
}

Values quest(const Notice& notice) {
    return TextValues{notice.name};
}

// The banner needs both the stack and its item's row, for the quantity and the name.
Values stack(const Notice& notice) {
    if (!notice.item || !notice.item->itemRef)
        return std::nullopt;
    return TextValues{lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(notice.item->qty)}),
                      notice.item->itemRef->coloredName()};
}

// The server comes after the comma, so data such as "4" alone give no text.
Values brawl(const Notice& notice) {
    return notice.brawlServerID().empty() ? std::nullopt : Values({green(notice.name), lang::UI_BRAWL()});
}

// One row of KINDS. Plain function pointers allow the table to be constexpr. A row that leaves out
// namesPlayer gets false, and a press on its text opens no profile.
struct Kind {
    bool (*allowed)(const Notice&);
    TextKey key;
    Values (*values)(const Notice&);
    bool namesPlayer = false;
};

// In the order of Notice::Type. A global message brings its own key.
constexpr Kind KINDS[] = {
    {always, {}, sender},
    {switchedOn, lang::NOTIFICATION_PLAYER_LOGIN, sender, true},
    {switchedOn, lang::NOTIFICATION_FRIEND_REQUEST, sender, true},
    {switchedOn, lang::NOTIFICATION_FRIEND_ACCEPT, sender, true},
    {findsAllowed, lang::NOTIFICATION_ITEM_OBTAIN, find, true},
    {switchedOn, lang::NOTIFICATION_PVP_EVENT_WIN, pointsWon},
    {switchedOn, lang::NOTIFICATION_PVP_EVENT_LOSE, pointsLost},
    {switchedOn, lang::NOTIFICATION_GUILD_LEVEL, guildLevel},
    {guildInvitesAllowed, lang::NOTIFICATION_GUILD_INVITE, invitingGuild, true},
    {switchedOn, lang::NOTIFICATION_GUILD_PLAYER_ADDED, sender, true},
    {switchedOn, lang::NOTIFICATION_GUILD_PLAYER_REMOVED, sender, true},
    {switchedOn, lang::NOTIFICATION_GUILD_JOIN, joinedGuild},
    {switchedOn, lang::NOTIFICATION_GUILD_LEAVE, sender},
    {always, lang::NOTIFICATION_DAILY_QUEST_COMPLETE, quest},
    {always, lang::NOTIFICATION_DAILY_QUEST_NEW, sender},
    {always, lang::NOTIFICATION_PVP_DUEL_TARGET, sender, true},
    {always, lang::NOTIFICATION_PVP_DUEL_SOURCE, sender, true},
    {always, lang::NOTIFICATION_ITEM_ADDED, stack},
    {always, lang::NOTIFICATION_ITEM_REMOVED, stack},
    {brawlInvitesAllowed, lang::NOTIFICATION_BRAWL_INVITE, brawl},
};
// Catches a missing or an extra row, but not two rows in the wrong order. A type added at the end
// of the enum has to take the place of TYPE_BRAWL_INVITE here.
static_assert(std::size(KINDS) == Notice::TYPE_BRAWL_INVITE + 1);

// The type is a plain int that may hold any number, so it is checked before it becomes an index.
// Callers must handle null.
const Kind* kindOf(int type) {
    return type >= 0 && type < int(std::size(KINDS)) ? &KINDS[type] : nullptr;
}

}  // namespace

bool Notice::allowed() const {
    return kindOf(type) ? kindOf(type)->allowed(*this) : switchedOn(*this);
}

std::optional<std::string> Notice::text() const {
    const Kind* kind = kindOf(type);
    if (!kind)
        return green(name);
    const Values values = kind->values(*this);
    if (!values)
        return std::nullopt;
    // The data of a global message are its language key; the key in its row is empty and must not
    // be used.
    return type == TYPE_GLOBAL_MESSAGE ? Language::getString(data, *values) : kind->key(*values);
}

double Notice::seconds(const std::string& text) const {
    // Only a found item can stretch the time, by its rarity. A text of 50 UTF-16 units takes 50 *
    // 0.03 + 0.4 + 1.5 = 3.4 seconds, and a factor of 2 makes that 6.8.
    const Ref<ItemRef> found = type == TYPE_ITEM_OBTAIN ? foundItem(*this) : nullptr;
    const double factor = found && found->rarityRef() ? found->rarityRef()->notifyDuration : 1;
    // A time of 0 would keep the banner up for good.
    return (utf16Length(text) * ANIMATION_DELAY + ANIMATION_SPEED + READING_TIME) * (factor > 0 ? factor : 1);
}

bool Notice::settled() const {
    // A friend request is settled once it has left the character's list, and a guild invitation
    // once the character has any guild, not just the inviting one. Other types are never settled.
    return (type == TYPE_FRIEND_REQUEST && !me().requests.get(charID)) ||
           (type == TYPE_GUILD_INVITE && me().hasGuild());
}

bool Notice::namesPlayer() const {
    return charID > 0 && kindOf(type) && kindOf(type)->namesPlayer;
}

int Notice::guildID() const {
    // With exceptions turned off, bad JSON gives a discarded value. find() returns end() for that
    // and for anything else that is not an object, so these cases come to 0 like a missing id.
    const nlohmann::json guild = nlohmann::json::parse(data, nullptr, false);
    const auto id = guild.find(ServerConstants::GUILD_ID.text());
    return id != guild.end() && id->is_number_integer() ? id->get<int>() : 0;
}

// For "4,s2" this is 4, and brawlServerID() is "s2".
int Notice::brawlIndex() const {
    return Util::parseInteger(Util::split(data, ',').front());
}

std::string Notice::brawlServerID() const {
    const std::vector<std::string_view> pieces = Util::split(data, ',');
    return pieces.size() >= 2 ? std::string(pieces[1]) : "";
}

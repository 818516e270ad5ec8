/*
 * Turns the XML document of game variables into one constant struct and answers lookups from it.
 * The list in Variables.inc is expanded three times, into the fields, their initializers and the
 * accessors, and each entry names the function below that reads it. Some of these functions look
 * things up in the language or in other books while init() runs, so those need to be loaded first.
 * Each init() replaces the whole struct.
 */
#include "model/variable/VariableBook.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "model/ability/AbilityBook.h"
#include "model/assets/AssetURL.h"
#include "model/equipment/EquipmentBook.h"
#include "model/language/Language.h"
#include "model/music/MusicBook.h"

namespace {

// How the variables are read. Each form takes the element that holds them all, and a name.

XMLValue content(const XMLReader& variables, const char* name) {
    // The simple forms down to subtype() reach their element through here, directly or by way of
    // text() or texts().
    return variables.child(name).content();
}

int integer(const XMLReader& variables, const char* name) {
    return content(variables, name).integer();
}

double real(const XMLReader& variables, const char* name) {
    return content(variables, name).real();
}

std::string text(const XMLReader& variables, const char* name) {
    return content(variables, name).text();
}

bool on(const XMLReader& variables, const char* name) {
    return content(variables, name).flag(true);
}

bool off(const XMLReader& variables, const char* name) {
    return content(variables, name).flag(false);
}

std::optional<Rectangle> rectangle(const XMLReader& variables, const char* name) {
    return content(variables, name).rectangle();
}

// A list that is not there has one entry all the same: 0 or an empty text.
std::vector<std::string> texts(const XMLReader& variables, const char* name) {
    const auto pieces = Util::split(content(variables, name).written, ',');
    return {pieces.begin(), pieces.end()};
}

std::vector<std::string> translations(const XMLReader& variables, const char* name) {
    std::vector<std::string> translated = texts(variables, name);
    // Translated once, while init() runs; after a change of language the texts stay as they are
    // until the next init().
    for (std::string& key : translated)
        key = Language::getString(key);
    return translated;
}

std::vector<int> integers(const XMLReader& variables, const char* name) {
    std::vector<int> numbers;
    std::ranges::transform(texts(variables, name), std::back_inserter(numbers), Util::parseInteger);
    return numbers;
}

Ref<MusicRef> music(const XMLReader& variables, const char* name) {
    return MusicBook::lookupOr(content(variables, name), MusicRef::LINK_BATTLE);
}

std::string battleArt(const XMLReader& variables, const char* name) {
    return AssetURL::BATTLE + text(variables, name);
}

std::string runeArt(const XMLReader& variables, const char* name) {
    return AssetURL::RUNE + text(variables, name);
}

Abilities abilities(const XMLReader& variables, const char* name) {
    return AbilityBook::lookupAbilities(text(variables, name));
}

Ref<EquipmentSubtypeRef> subtype(const XMLReader& variables, const char* name) {
    return EquipmentBook::lookupSubtypeLink(content(variables, name).written);
}

// Of several elements of a name, these take the last.
XMLReader last(const XMLReader& variables, const char* name) {
    // Stays an empty reader if there is no such element, and the callers then read from that.
    XMLReader found;
    for (const XMLReader& element : variables.children(name))
        found = element;
    return found;
}

Ref<ItemRef> item(const XMLReader& variables, const char* name) {
    return ItemRef::fromXml(variables.child(name));
}

TeamRules rules(const XMLReader& variables, const char* name) {
    return TeamRules(variables.child(name));
}

CharacterBase base(const XMLReader& variables, const char* name) {
    return CharacterBase(last(variables, name));
}

GameModifiers modifiers(const XMLReader& variables, const char* name) {
    return GameModifier::parseXML(last(variables, name));
}

std::vector<ChatChannel> channels(const XMLReader& variables, const char* name) {
    return variables.list<ChatChannel>(name + std::string("/channel"));
}

// Each width and height.
std::vector<Point> sizes(const XMLReader& variables, const char* name) {
    std::vector<Point> found;
    const std::string path = name + std::string("/resolution");
    for (const XMLReader& size : variables.children(path))
        found.emplace_back(size["width"].integer(), size["height"].integer());
    return found;
}

std::vector<Ref<GameRequirement>> requirementList(const XMLReader& variables, const char* name) {
    std::vector<Ref<GameRequirement>> found;
    for (const XMLReader& requirement : variables.child(name).children("requirement"))
        found.push_back(make<GameRequirement>(requirement));
    return found;
}

std::vector<Ref<ItemRewardRef>> rewardList(const XMLReader& variables, const char* name) {
    std::vector<Ref<ItemRewardRef>> found;
    // The size before the insertion numbers the rewards by their place in the list, starting at 0.
    for (const XMLReader& reward : last(variables, name).children("item"))
        found.push_back(make<ItemRewardRef>(int(found.size()), reward));
    return found;
}

// Fields and initializers come from the same list, which keeps them in the same order, as
// designated initializers require.
struct Variables {
#define VARIABLE(TYPE, NAME, FORM) TYPE NAME;
#include "model/variable/Variables.inc"
#undef VARIABLE
};

std::unique_ptr<const Variables> current;

const Variables& variables() {
    // Without a document yet, the variables take what their forms make of missing elements, so the
    // accessors work before the first init().
    if (!current)
        VariableBook::init(XMLReader());
    return *current;
}

}  // namespace

void VariableBook::init(const XMLReader& document) {
    const XMLReader variables = document.child("variables");
    // The new struct is complete before the old one is deleted. A form must therefore not use
    // VariableBook's accessors: it would get the old values or, during the first load, start
    // another init().
    current.reset(new Variables{
#define VARIABLE(TYPE, NAME, FORM) .NAME = FORM(variables, #NAME),
#include "model/variable/Variables.inc"
#undef VARIABLE
    });
}

// The references point into the current struct and end with the next init(), so callers that keep
// a value for longer need a copy.
#define VARIABLE(TYPE, NAME, FORM)     \
    const TYPE& VariableBook::NAME() { \
        return variables().NAME;       \
    }
#include "model/variable/Variables.inc"
#undef VARIABLE

Ref<GameRequirement> VariableBook::getGameRequirement(int type) {
    // A later one takes the place of an earlier one.
    Ref<GameRequirement> found;
    for (const Ref<GameRequirement>& requirement : requirements())
        if (requirement->type == type)
            found = requirement;
    return found;
}

// `standard` is the answer for a type that has no requirement in the document.
bool VariableBook::gameRequirementMet(int type, bool standard) {
    const Ref<GameRequirement> requirement = getGameRequirement(type);
    return requirement ? requirement->requirementsMet() : standard;
}

Ref<ItemRewardRef> VariableBook::getItemReward(std::string_view link) {
    // Only the link asked for is put in lower case; the stored one is compared as it is. Comparing
    // with a second call's end() works because rewards() returns a reference to the same list each
    // time.
    const auto found = std::ranges::find(rewards(), toLower(link), [](const auto& reward) { return reward->link; });
    return found == rewards().end() ? nullptr : *found;
}

std::vector<Ref<ItemRewardRef>> VariableBook::getItemRewards(std::string_view links) {
    std::vector<Ref<ItemRewardRef>> found;
    // Unknown links are left out, so the result can be shorter than the list of links and its
    // places need not match. A link given twice gives its reward twice.
    for (const std::string& link : Util::getStringVectorFromString(links))
        if (Ref<ItemRewardRef> reward = getItemReward(link))
            found.push_back(reward);
    return found;
}

std::vector<Ref<ItemRewardRef>> VariableBook::getItemRewardsByType(int type) {
    std::vector<Ref<ItemRewardRef>> found;
    // Rewards keep the order of the document.
    std::ranges::copy_if(rewards(), std::back_inserter(found),
                         [type](const auto& reward) { return reward->type == type; });
    return found;
}

int VariableBook::getChatMuteSecondsIndex(int seconds) {
    const auto found = std::ranges::find(chatMuteSeconds(), seconds);
    // A duration that is not in the list gives 0, the same as the first entry. With 60 and 300 in
    // the list, 300 gives 1, and both 60 and 45 give 0.
    return found == chatMuteSeconds().end() ? 0 : int(found - chatMuteSeconds().begin());
}

std::string VariableBook::getChatMuteReason(int index) {
    const std::vector<std::string>& reasons = chatMuteReasons();
    // An index outside the list, negative ones included, gives an empty text.
    return index >= 0 && index < int(reasons.size()) ? reasons[index] : "";
}

std::vector<Point> VariableBook::getGameResolutions(Point screen) {
    std::vector<Point> fitting;
    // A size has to fit in both directions: 1280 by 720 is left out on a screen of 1366 by 700.
    // The result is empty if the screen is too small for every size.
    std::ranges::copy_if(gameResolutions(), std::back_inserter(fitting),
                         [screen](Point size) { return size.x <= screen.x && size.y <= screen.y; });
    return fitting;
}

/*
 * Reads a rune and answers for its effect. A rune with an origin source returns the abilities and
 * modifiers of that source, while its description combines the nearest text in the chain with its
 * own values.
 */
#include "model/rune/RuneRef.h"

#include "model/ability/AbilityBook.h"
#include "model/book/TypeNames.h"
#include "model/utility/Markup.h"

namespace {

constexpr TypeName NAMES[] = {
    {"major", RuneRef::RUNE_TYPE_MAJOR}, {"minor", RuneRef::RUNE_TYPE_MINOR}, {"meta", RuneRef::RUNE_TYPE_META}};

}  // namespace

RuneRef::RuneRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_RUNE, id, row),
      runeType(getRuneType(row["type"].written)),
      _values(row["values"].texts()),
      _abilities(AbilityBook::lookupAbilities(row["abilities"].text())),
      _modifiers(GameModifier::parseXML(row)) {}

int RuneRef::getRuneType(std::string_view word) {
    return typeNumber(NAMES, word);
}

std::string RuneRef::desc() const {
    std::string text = BaseRef::desc();
    // Stops at the first source that has a text. BaseRef::desc() is called directly, because the
    // source's own desc() would fill the placeholders with the source's values.
    for (Ref<ItemRef> source = assetsSource(); source && text.empty(); source = source->assetsSource())
        text = source->BaseRef::desc();
    return Util::parseStringValues(std::move(text), {_values.begin(), _values.end()});
}

const Abilities& RuneRef::abilities() const {
    // Owned by the book.
    const Ref<ItemRef> source = originSource();
    // The cast is unchecked and relies on the source of a rune being a rune, too.
    return source ? static_cast<const RuneRef&>(*source)._abilities : _abilities;
}

const GameModifiers& RuneRef::modifiers() const {
    const Ref<ItemRef> source = originSource();
    return source ? static_cast<const RuneRef&>(*source)._modifiers : _modifiers;
}

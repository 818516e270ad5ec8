/*
 * Builds a piece from its row and decides, for each kind of value, whether the piece's own row or
 * a source counts. Stats are its own; looks, type, subtypes and abilities come from the first
 * piece of its upgrade chain; bonuses and set membership each follow a source link of their own.
 * Comparisons between pieces go through the same origin, so upgrades behave like the piece they
 * came from.
 */
#include "model/equipment/EquipmentRef.h"

#include <algorithm>

#include "model/ability/AbilityBook.h"
#include "model/assets/Asset.h"
#include "model/book/TypeNames.h"
#include "model/equipment/EquipmentBook.h"
#include "model/equipment/EquipmentSetRef.h"

namespace {

constexpr TypeName NAMES[] = {
    {"mainhand", EquipmentRef::EQUIPMENT_TYPE_MAINHAND},   {"offhand", EquipmentRef::EQUIPMENT_TYPE_OFFHAND},
    {"head", EquipmentRef::EQUIPMENT_TYPE_HEAD},           {"body", EquipmentRef::EQUIPMENT_TYPE_BODY},
    {"neck", EquipmentRef::EQUIPMENT_TYPE_NECK},           {"ring", EquipmentRef::EQUIPMENT_TYPE_RING},
    {"accessory", EquipmentRef::EQUIPMENT_TYPE_ACCESSORY}, {"pet", EquipmentRef::EQUIPMENT_TYPE_PET},
};

// The first piece of the upgrade chain, possibly this one. Owned by the book.
const EquipmentRef& originOf(const EquipmentRef& piece) {
    const Ref<ItemRef> origin = piece.originSource();
    return origin ? static_cast<const EquipmentRef&>(*origin) : piece;
}

}  // namespace

// Parsed for every row, but build() only hands out that of the origin.
EquipmentRef::Build::Build(const XMLReader& row)
    : equipmentType(getEquipmentType(row["type"].written)),
      subtypes(EquipmentBook::lookupSubtypeLinks(row["subtypes"].texts())),
      abilities(AbilityBook::lookupAbilities(row["abilities"].text())),
      assets(row.list<EquipmentAssetRef>("asset")),
      order(row["order"].integer()),
      projectileCenter(row["projectileCenter"].flagWord(true)),
      projectileOffset(row["projectileOffset"].point()) {}

// Art at 0, 0 of 40 by 20 with an offset of 5, -2 gives 25, 8 when centred. Otherwise the result
// is 5, -2, wherever the art lies.
Point EquipmentRef::Build::projectileStart(const Rectangle& art) const {
    const Point from = projectileCenter ? Point{art.x + art.width / 2, art.y + art.height / 2} : Point();
    return {from.x + projectileOffset.x, from.y + projectileOffset.y};
}

EquipmentRef::EquipmentRef(int id, const XMLReader& row)
    : ItemRef(ITEM_TYPE_EQUIPMENT, id, row),
      power(row["power"].integer()),
      stamina(row["stamina"].integer()),
      agility(row["agility"].integer()),
      _build(row),
      _modifiers(GameModifier::parseXML(row)) {
    if (_build.equipmentType == EQUIPMENT_TYPE_MAINHAND && _build.subtypes.empty())
        warn("No item subtype for mainhand '" + name() + "'");
}

int EquipmentRef::getEquipmentType(std::string_view word) {
    return typeNumber(NAMES, word);
}

// The reference points into the origin, which the book owns, and not into this piece.
const EquipmentRef::Build& EquipmentRef::build() const {
    return originOf(*this)._build;
}

// Walks from source to source until one has bonuses of its own; the last piece returns its own
// list, even if that is empty. Own bonuses replace those of the source and aren't added to them.
const GameModifiers& EquipmentRef::modifiers() const {
    const Ref<ItemRef> source = _modifiers.empty() ? assetsSource() : nullptr;
    return source ? static_cast<const EquipmentRef&>(*source).modifiers() : _modifiers;
}

Ref<EquipmentSetRef> EquipmentRef::equipmentSet() const {
    // Ends a circle of sources.
    constexpr int MOST_STEPS = 100;
    const EquipmentRef* piece = this;
    // Follows the set sources first and the upgrade chain afterwards. If piece 30 names 20 as its
    // set source and 20 is an upgrade of 10, the set of 10 is returned. An id that isn't in the
    // book leaves the piece where it is. The bare pointer stays valid after the reference is gone
    // because the book keeps the piece.
    for (int step = 0; step < MOST_STEPS && piece->setSourceID() > 0; ++step)
        if (const Ref<EquipmentRef> source = EquipmentBook::lookup(piece->setSourceID()))
            piece = source.get();
    return EquipmentBook::getSet(originOf(*piece));
}

Ref<Asset> EquipmentRef::getFirstAsset(bool center, double scale, bool withOffset) const {
    const std::vector<EquipmentAssetRef>& assets = build().assets;
    return assets.empty() ? nullptr : assets.front().getAsset(center, scale, withOffset);
}

// Leaves out the offset, which places the art on a body part and has no use when the piece is
// shown alone.
Ref<Asset> EquipmentRef::getDisplayAsset(bool center, double scale) {
    return getFirstAsset(center, scale, false);
}

bool EquipmentRef::hasSubtype(int id) const {
    return std::ranges::any_of(subtypes(), [id](const Ref<EquipmentSubtypeRef>& subtype) { return subtype->id == id; });
}

// Subtypes 1, 2 and 2, 3 match through 2. If only one side has subtypes, they don't match.
bool EquipmentRef::subtypesMatch(const EquipmentRef& other) const {
    if (subtypes().empty() || other.subtypes().empty())
        return subtypes().empty() && other.subtypes().empty();
    return std::ranges::any_of(subtypes(), [&other](const auto& subtype) { return other.hasSubtype(subtype->id); });
}

// Compares origins by address, which relies on the book holding one object for each piece. A piece
// is related to itself.
bool EquipmentRef::isRelated(const EquipmentRef* other) const {
    return other && &originOf(*this) == &originOf(*other);
}

Ref<EquipmentSubtypeRef> EquipmentRef::getSubtypeTooltip() const {
    // The first subtype with its tooltip mark set wins, in the order of the row.
    const auto found =
        std::ranges::find_if(subtypes(), &EquipmentSubtypeRef::tooltip, &Ref<EquipmentSubtypeRef>::operator*);
    return found == subtypes().end() ? nullptr : *found;
}

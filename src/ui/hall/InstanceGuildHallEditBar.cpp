#include "ui/hall/InstanceGuildHallEditBar.h"

#include "dalcs/GuildDALC.h"
#include "model/assets/Asset.h"
#include "model/character/Me.h"
#include "model/guild/GuildHallData.h"
#include "model/language/LanguageLink.h"
#include "runtime/time/Timer.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayEffects.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/hall/InstanceGuildHallInterface.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceObject.h"

namespace {

std::vector<Ref<GuildHallCosmeticTypeRef>> editableAreas() {
    std::vector<Ref<GuildHallCosmeticTypeRef>> areas;
    for (int id = 0; id < GuildHallBook::size(); ++id)
        if (Ref<GuildHallCosmeticTypeRef> area = GuildHallBook::lookupID(id); area && !area->autoSelect)
            areas.push_back(std::move(area));
    return areas;
}

Ref<Dropdown> makeAreaDropdown(const std::vector<Ref<GuildHallCosmeticTypeRef>>& areas) {
    std::vector<DropdownObject> options;
    for (const Ref<GuildHallCosmeticTypeRef>& area : areas)
        options.push_back({.label = area->displayName(), .desc = area->locationName(), .display = area->name()});
    return make<Dropdown>(lang::UI_AREA(), options);
}

// 0 for a decoration that the guild's level does not allow.
int indexIn(const std::vector<Ref<GuildHallCosmeticRef>>& choice, const Ref<GuildHallCosmeticRef>& cosmetic) {
    const auto found = std::ranges::find(choice, cosmetic);
    return found == choice.end() ? 0 : int(found - choice.begin());
}

}  // namespace

InstanceGuildHallEditBar::InstanceGuildHallEditBar(Instance& instance)
    : GameSprite("hall/InstanceGuildHallEditBar"),
      instance(instance),
      _areas(editableAreas()),
      dropdown(place("placeholderDropdown", makeAreaDropdown(_areas))),
      _saveTimer(make<Timer>(SAVE_DELAY, 1)) {
    constexpr int WHEEL_NOTCH = 3;
    onPress("typeLeftBtn", [this] { adjustSelectedType(-1); });
    onPress("typeRightBtn", [this] { adjustSelectedType(1); });
    onPress("cosmeticLeftBtn", [this] { adjustSelectedCosmetic(-1); });
    onPress("cosmeticRightBtn", [this] { adjustSelectedCosmetic(1); });
    on(MouseEvent::WHEEL, this, [this](const MouseEvent& event) { adjustSelectedType(-event.delta / WHEEL_NOTCH); });
    dropdown.addEventListener(Event::CHANGE, this, &InstanceGuildHallEditBar::updateSelectedType);
    _saveTimer->addEventListener(Timer::TIMER, this, &InstanceGuildHallEditBar::saveData);
    instance.addEventListener(Instance::DATA_CHANGE, this, &InstanceGuildHallEditBar::updateSelectedCosmetic);
    addEventListener(Event::ADDED_TO_STAGE, this, &InstanceGuildHallEditBar::updateSelectedType);
    addEventListener(Event::REMOVED_FROM_STAGE, this, &InstanceGuildHallEditBar::onRemoved);
    Util::disableObject(this);
}

InstanceGuildHallEditBar::~InstanceGuildHallEditBar() = default;

void InstanceGuildHallEditBar::setGuildLevel(int level) {
    _guildLevel = std::max(level, 0);
    for (const Ref<GuildHallCosmeticRef>& cosmetic : GuildHallBook::getOrderedCosmetics({}, _guildLevel))
        cosmetic->getIconAsset();
    Util::enableObject(this);
    updateSelectedCosmetic();
}

bool InstanceGuildHallEditBar::saving() const {
    return _saveTimer->running();
}

Ref<GuildHallCosmeticTypeRef> InstanceGuildHallEditBar::getSelectedType() const {
    return _areas.empty() ? nullptr : _areas[dropdown.selectedIndex()];
}

Ref<GuildHallCosmeticRef> InstanceGuildHallEditBar::getSelectedCosmetic() const {
    return !_areas.empty() && instance.data() ? instance.data()->getCosmeticRef(getSelectedType()->link) : nullptr;
}

std::vector<Ref<GuildHallCosmeticRef>> InstanceGuildHallEditBar::getChoice() const {
    return GuildHallBook::getOrderedCosmetics(getSelectedType()->link, _guildLevel);
}

// Steps by id and wraps at the ends. An id that is not offered leaves the selection as it is.
void InstanceGuildHallEditBar::adjustSelectedType(int step) {
    if (_areas.empty() || step == 0)
        return;
    const int first = _areas.front()->id, last = _areas.back()->id, id = getSelectedType()->id + step;
    const auto area = std::ranges::find(_areas, id < first ? last : id > last ? first : id, &BaseRef::id);
    if (area != _areas.end())
        dropdown.setSelectedIndex(int(area - _areas.begin()));
}

void InstanceGuildHallEditBar::adjustSelectedCosmetic(int step) {
    clearGlowingObjects();
    const Ref<GuildHallCosmeticRef> current = getSelectedCosmetic();
    const std::vector<Ref<GuildHallCosmeticRef>> choice = current ? getChoice() : decltype(choice)();
    if (choice.empty())
        return;
    const int count = int(choice.size());
    instance.data()->setCosmetic(getSelectedType()->id, choice[(indexIn(choice, current) + step + count) % count]->id);
    instance.updateData();
    _saveTimer->reset();
    _saveTimer->start();
    dispatchEvent(Event::CHANGE);
}

void InstanceGuildHallEditBar::updateSelectedType() {
    clearGlowingObjects();
    for (InstanceObject* object : instance.getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_GUILD_HALL_COSMETIC))
        if (!_areas.empty() && Util::isWord(object->objectRef->value, getSelectedType()->link)) {
            Util::glow(object);
            _glowing.emplace_back(object);
        }
    updateSelectedCosmetic();
}

void InstanceGuildHallEditBar::updateSelectedCosmetic() {
    const Ref<GuildHallCosmeticRef> cosmetic = getSelectedCosmetic();
    if (!cosmetic)
        return clearPlace("placeholderIcon");
    const std::vector<Ref<GuildHallCosmeticRef>> choice = getChoice();
    const int index = indexIn(choice, cosmetic);
    Util::setObjectEnabled(&part<DisplayObject>("cosmeticLeftBtn"), index > 0);
    Util::setObjectEnabled(&part<DisplayObject>("cosmeticRightBtn"), index + 1 < int(choice.size()));
    place("placeholderIcon", cosmetic->getIconAsset(true, 2));
}

void InstanceGuildHallEditBar::clearGlowingObjects() {
    for (const Weak<DisplayObject>& object : std::exchange(_glowing, {}))
        if (object)
            Util::disableGlow(object.get());
}

// The mode can end from outside while a change waits.
void InstanceGuildHallEditBar::onRemoved() {
    clearGlowingObjects();
    if (saving())
        saveData();
}

void InstanceGuildHallEditBar::saveData() {
    _saveTimer->reset();
    if (loggedIn() && mayEditHall(instance))
        GuildDALC::doUpdateHallCosmetics(instance.data()->cosmetics());
    if (instance.data())
        instance.data()->markSent();
    dispatchEvent(Event::CHANGE);
}

/*
 * Holds the settings as one JSON object in memory, read from the file once at the start. Reads are
 * answered from that object; a save changes it, notes the same change as unsaved, and then merges
 * the unsaved ones into a fresh copy of the file, so that clients sharing the file keep each
 * other's keys. Lists can be edited on the file's own content through change(). Passwords take
 * another path, to the credential store, under a name that depends on the server.
 */
#include "model/utility/SaveState.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

#include "model/date/ServerClock.h"
#include "model/equipment/EquipmentRef.h"
#include "model/platform/Settings.h"
#include "model/rarity/RarityRef.h"
#include "model/utility/Parse.h"
#include "model/utility/TextValue.h"
#include "runtime/net/Http.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"

namespace {

using Value = nlohmann::json;

constexpr const char* PLAYER = "player";
constexpr const char* ADMINISTRATOR = "administrator";

// Null, arrays and objects give an empty text.
std::string textOf(const Value& value) {
    if (value.is_boolean())
        return value.get<bool>() ? "true" : "false";
    return value.is_number() ? Util::numberText(value) : value.is_string() ? value.get<std::string>() : "";
}

// Each converts any stored value to the requested type.
bool isTrue(const Value& value) {
    // An array counts as true even when it is empty, while null and objects do not. A text is true
    // unless it is empty, so the stored texts "0" and "false" are both true.
    return value.is_array() || (!textOf(value).empty() && value != false && value != 0);
}
void read(const Value& value, bool& result) {
    result = isTrue(value);
}
// A number and a number stored as text take the same way through the parser, so either type in the
// file will do.
void read(const Value& value, int& result) {
    result = value.is_boolean() ? value.get<bool>() : Util::parseInteger(textOf(value));
}
void read(const Value& value, double& result) {
    const double number = value.is_boolean() ? value.get<bool>() : Util::parseNumber(textOf(value));
    // Otherwise `result` stays as it was, which lets load() return the caller's default.
    if (std::isfinite(number))
        result = number;
}
void read(const Value& value, std::string& result) {
    result = isTrue(value) ? textOf(value) : "";
}
// Null leaves the choice open, the counterpart of toValue(), which writes an open choice as null.
void read(const Value& value, std::optional<bool>& result) {
    if (!value.is_null())
        result = isTrue(value);
}
template <class Entry>
void read(const Value& value, std::vector<Entry>& result) {
    // Anything but an array gives an empty list, even if the caller's default had entries.
    result.resize(value.is_array() ? value.size() : 0);
    for (std::size_t i = 0; i < result.size(); ++i)
        read(value[i], result[i]);
}

template <class Kind>
Value toValue(const Kind& value) {
    return value;
}
// Open choices are written as null and not left out, since the place in the list is the type
// number or rarity id.
Value toValue(const SaveState::Flags& flags) {
    Value list = Value::array();
    for (const std::optional<bool>& flag : flags)
        list.push_back(flag ? Value(*flag) : Value());
    return list;
}

// Returns `otherwise` for a file that is missing or damaged.
Value readStore(const std::filesystem::path& file, const Value& otherwise = Value::object()) {
    const std::optional<std::string> text = readFile(file);
    // With these arguments a parse error throws nothing but gives a discarded value, which is not
    // an object and so counts as damaged below. A missing file takes `otherwise` and returns
    // without a warning.
    Value values = text ? Value::parse(*text, nullptr, false) : otherwise;
    if (values.is_object())
        return values;
    warn("The saved settings are damaged; they are kept as " + file.string() + ".damaged");
    std::error_code ignored;
    // Moves the file out of the way, replacing an earlier one of that name. A failure here does
    // not keep the client from starting.
    std::filesystem::rename(file, file.string() + ".damaged", ignored);
    return otherwise;
}

// `values` is called when no other client can write.
bool writeStore(const std::filesystem::path& file, const std::function<Value()>& values) {
    // Invalid UTF-8 in a text is written as replacement characters; the default handler would
    // throw instead.
    if (changeFileSafely(file, [&] { return values().dump(1, ' ', false, Value::error_handler_t::replace); }))
        return true;
    warn("The settings cannot be saved in " + file.string());
    return false;
}

// Every server but the public one has passwords of its own, so that none goes to a server that it was not made for.
std::string passwordName(const char* account) {
    const std::string host = Http::hostOf(AppInfo::getServersURL());
    return host == Http::hostOf(settings("live")["phpUrl"].text()) ? account : account + ("@" + host);
}

void writePassword(const std::string& name, const std::string& password) {
    if (password.empty())
        CredentialStore::current().remove(name);
    else
        CredentialStore::current().write(name, password);
}

}  // namespace

// `_file` has to stay declared ahead of `_values`, which is read from it during initialization.
SaveState::SaveState()
    : _file(storageFolder() / "local"),
      _values(std::make_unique<Value>(readStore(_file))),
      _unsaved(std::make_unique<Value>(Value::object())) {
    // Earlier versions kept the passwords here.
    bool moved = false;
    for (const auto& [key, name] : {std::pair("PASSWORD", PLAYER), std::pair("ADMIN_PASSWORD", ADMINISTRATOR)}) {
        const std::string password = load<std::string>(key, {});
        // A password already in the credential store wins over the old one, which leaves the
        // settings in either case.
        if (!password.empty() && !CredentialStore::current().read(name))
            writePassword(name, password);
        moved |= _values->erase(key) > 0;
    }
    // And the orders for money, with the one month card that was paid for, under each character's id.
    const Value before = *_values;
    // Walks a copy, because the loop removes and adds keys in `_values`.
    for (const auto& [key, value] : before.items())
        if (const bool card = key.starts_with("PAID_MONTH_CARD_"); card || key.starts_with("ORDERS_")) {
            moved |= _values->erase(key) > 0;
            // With the value "x", "PAID_MONTH_CARD_12" becomes "PAID_MONTH_CARDS_12", a list of
            // one text: today's date, a space and "x". The new key no longer has the old prefix,
            // so the next start leaves it alone. Orders are dropped without a successor.
            if (card && isTrue(value))
                (*_values)["PAID_MONTH_CARDS" + key.substr(key.rfind('_'))] =
                    Value::array({fmt::format("{} {}", ServerClock::today(), textOf(value))});
        }
    // Writes `_values` whole. A merge through writeChanges() would leave the erased keys in the
    // file.
    if (moved)
        write();
}

// Defined here because the header only declares the JSON type, and the pointers need it complete
// to delete it.
SaveState::~SaveState() = default;

template <class Kind>
Kind SaveState::load(const std::string& key, Kind standard) const {
    const auto found = _values->find(key);
    if (found != _values->end() && !found->is_null())
        read(*found, standard);
    return standard;
}

template <class Kind>
void SaveState::save(const std::string& key, const Kind& value) {
    // A missing key gives null here, which equals nothing that toValue() makes, so the first save
    // of a key is written even if it matches the default.
    if ((*_values)[key] == toValue(value))
        return;
    (*_values)[key] = (*_unsaved)[key] = toValue(value);
    if (!_together)
        writeChanges();
}

template <class Kind>
void SaveState::change(const std::string& key, const std::function<void(Kind&)>& edit) {
    // The edit works on what the file holds now, not on `_values`, and its result then goes to all
    // three objects. A missing key gives it an empty value. This writes at once, even within
    // saveTogether().
    writeChanges([&](Value& stored) {
        Kind value{};
        read(stored[key], value);
        edit(value);
        (*_values)[key] = (*_unsaved)[key] = stored[key] = toValue(value);
    });
}

void SaveState::saveTogether(const std::function<void()>& changes) {
    _together = true;
    changes();
    _together = false;
    // Stays empty if the calls only set values that were there already; then the file is not
    // touched.
    if (!_unsaved->empty())
        writeChanges();
}

void SaveState::writeChanges(std::function<void(Value&)> edit) {
    const auto changed = [&] {
        // Another client on this device may have changed its settings since they were read.
        Value stored = readStore(_file, *_values);
        // Replaces whole values key by key; keys that this client has not changed keep what the
        // file says.
        stored.update(*_unsaved);
        // Lets the edit run once at most. If the write fails after this ran, the call in the else
        // branch finds `edit` empty; if it fails before, that call applies the edit to memory.
        if (const auto once = std::exchange(edit, nullptr))
            once(stored);
        return stored;
    };
    if (writeStore(_file, changed))
        *_unsaved = Value::object();
    else  // Without a file, the change lasts as long as the game.
        changed();
}

void SaveState::write() const {
    writeStore(_file, [this] { return *_values; });
}

std::string SaveState::password() const {
    return CredentialStore::current().read(passwordName(PLAYER)).value_or("");
}

void SaveState::setPassword(const std::string& password) {
    writePassword(passwordName(PLAYER), password);
}

std::string SaveState::adminPassword() const {
    return CredentialStore::current().read(passwordName(ADMINISTRATOR)).value_or("");
}

void SaveState::setAdminPassword(const std::string& password) {
    writePassword(passwordName(ADMINISTRATOR), password);
}

// Calls can be nested: name "A", brawl 3 and character 12 give "A_3_12". The character's id comes
// last, which the constructor relies on when it renames keys.
std::string SaveState::keyOf(const std::string& name, int id) {
    return name + "_" + std::to_string(id);
}

bool SaveState::entry(const Flags& list, int index, bool standard) {
    // A list may be shorter than the number of types, so a new type has its default until the
    // player chooses.
    return index >= 0 && index < int(list.size()) ? list[index].value_or(standard) : standard;
}

bool SaveState::getExchangeFilterRarity(const RarityRef& rarity, const Flags& list) {
    return entry(list, rarity.id, rarity.filterDefault);
}

bool SaveState::getExchangeFilterEquipmentType(int equipmentType, const Flags& list) {
    const bool usual =
        equipmentType != EquipmentRef::EQUIPMENT_TYPE_ACCESSORY && equipmentType != EquipmentRef::EQUIPMENT_TYPE_PET;
    return entry(list, equipmentType, usual);
}

bool SaveState::getExchangeFilterItemType(int itemType, const Flags& list) {
    return entry(list, itemType, itemType != ItemRef::ITEM_TYPE_RUNE);
}

bool SaveState::getDialogSeen(int charID, const std::string& link) const {
    return std::ranges::count(getDialogsSeen(charID), link) > 0;
}

void SaveState::setDialogSeen(int charID, const std::string& link) {
    // The check in memory saves a write in the usual case. The one inside the edit looks at the
    // file's list, to which another client may have added the link.
    if (!getDialogSeen(charID, link))
        changeDialogsSeen(charID, [&](Texts& seen) {
            if (std::ranges::count(seen, link) == 0)
                seen.push_back(link);
        });
}

bool SaveState::isEmpty() const {
    return _values->empty();
}

// The unsaved changes go too, or the next write would bring them back.
void SaveState::clear() {
    *_values = *_unsaved = Value::object();
    write();
    // Both calls delete the entry under the current server's name.
    setPassword("");
    setAdminPassword("");
}

// The templates are defined in this file but called from the header's inline methods, so each type
// of setting needs a line below. Without it, the program does not link.
#define KIND(TYPE)                                                  \
    template TYPE SaveState::load(const std::string&, TYPE) const;  \
    template void SaveState::save(const std::string&, const TYPE&); \
    template void SaveState::change(const std::string&, const std::function<void(TYPE&)>&);
KIND(std::string)
KIND(int)
KIND(bool)
KIND(double)
KIND(SaveState::Flags)
KIND(SaveState::Texts)
KIND(SaveState::Integers)

SaveState& saveState() {
    static SaveState state;
    return state;
}

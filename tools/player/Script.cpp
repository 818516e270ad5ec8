/*
 * Carries out a script's steps on a Player: take() recognises the kind of a step and runs the
 * matching action, types a text, or presses a path. Paths to be pressed, typed into, pointed at or
 * dragged pass through await(), which tries their English choices in the game's language and hands
 * on the reading that is on the screen. Waiting is done by stepping the player, so it costs game
 * time, and a step that cannot be taken throws. The remaining code reads the command line and the
 * settings, and gives the process a storage folder of its own.
 */
#include "tools/player/Script.h"

#include <SDL_keyboard.h>
#include <unistd.h>

#include <sstream>
#include <stdexcept>

#include "extensions/DungeonExtension.h"
#include "hub/DungeonScenes.h"
#include "hub/Hud.h"
#include "hub/Scenes.h"
#include "localworld/Tables.h"
#include "localworld/game/GameServer.h"
#include "model/instance/InstanceObjectRef.h"
#include "model/language/Language.h"
#include "model/platform/AppInfo.h"
#include "model/xml/XMLDocument.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"
#include "runtime/text/Utf.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayTree.h"
#include "ui/dungeon/Dungeon.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/InstanceObject.h"
#include "ui/item/ItemTooltip.h"
#include "ui/platform/PlatformOpeners.h"

namespace script {

namespace {

// How long "see:" and "gone:" wait, in seconds of the game: long enough for a fight.
constexpr double PATIENCE = 120;

// Splits at the last comma, so the first value may contain commas itself: "Tile[a,b],-2" gives
// "Tile[a,b]" and "-2". The second value cannot contain one.
std::pair<std::string, std::string> splitPair(const std::string& text) {
    const std::size_t comma = text.rfind(',');
    if (comma == text.npos)
        throw std::runtime_error("\"" + text + "\" needs two values and a comma");
    return {text.substr(0, comma), text.substr(comma + 1)};
}

// The English text itself, and what the game now shows for each key that has this text.
std::vector<std::string> translations(const std::string& english) {
    // Built once, at the first call. Several keys can share one English text and differ in another
    // language, hence a multimap.
    static const std::multimap<std::string, std::string> keys = [] {
        std::multimap<std::string, std::string> byText;
        const XMLDocument table(Tables().language("en"));
        for (const XMLReader& entry : table.root().children("s"))
            byText.emplace(entry["t"].exists() ? entry["t"].written : entry.content().written, entry["l"].link());
        return byText;
    }();
    // The English text comes first, so a text that is not in the table, such as a player's name,
    // still gives one reading. Translations lose their markup before they are compared, because
    // paths are matched against the text as displayed.
    std::vector<std::string> texts{english};
    for (auto [key, end] = keys.equal_range(english); key != end; ++key)
        if (const std::string text = toUtf8(parseHtml(Language::getString(key->second)).text); text != english)
            texts.push_back(text);
    return texts;
}

// The path with its choices from `from` on translated in every possible way.
std::vector<std::string> readings(const std::string& path, std::size_t from = 0) {
    // If there is no opening bracket, the search for the closing one starts at npos and fails too,
    // so the one test below covers both.
    const std::size_t open = path.find('[', from), close = path.find(']', open);
    if (close == path.npos)
        return {path};
    // Each text for this choice is combined with each reading of the later ones: two texts for the
    // first choice and three for the second make six paths. The recursion goes on behind the
    // bracket just handled; from the start it would find the same one again and not end.
    std::vector<std::string> all;
    for (const std::string& text : translations(path.substr(open + 1, close - open - 1)))
        for (const std::string& each : readings(path.substr(0, open + 1) + text + path.substr(close), open + 1))
            all.push_back(each);
    return all;
}

// The reading of the path that is on the screen now; empty if there is none.
std::string shown(Player& player, const std::string& path) {
    for (const std::string& reading : readings(path))
        if (player.sees(reading))
            return reading;
    return {};
}

// Waits for the path, and returns it in the game's language.
std::string await(Player& player, const std::string& path, double seconds = 10) {
    std::string found;
    // After a timeout, get() is called for its error, which names the path as the script wrote it.
    // It waits once more itself, and if the object turns up then, the path is returned unchanged.
    if (!player.until([&] { return !(found = shown(player, path)).empty(); }, seconds))
        player.get(path);
    return found.empty() ? path : found;
}

// On phones a tooltip stays, and may cover what is pressed next.
void tapTooltipAway(Player& player) {
    if (AppInfo::isMobile() && itemTooltip())
        player.press(player.centreOf("ItemTooltip/nameTxt"));
}

// A mouse uses an item by pressing it; a finger opens its tooltip, and then presses the button there.
void press(Player& player, const std::string& path) {
    // Decided before anything is pressed. A button on the open tooltip must not have that tooltip
    // tapped away first, and needs no second press afterwards.
    const bool onTooltip = Util::isWithin(&player.get(path), itemTooltip());
    if (!onTooltip)
        tapTooltipAway(player);
    player.press(path);
    if (AppInfo::isMobile() && !onTooltip && player.sees("ItemTooltip/selectBtn"))
        player.press("ItemTooltip/selectBtn");
}

SDL_Keycode keyNamed(const std::string& name) {
    // Other names are SDL's own, such as F11 or Left.
    return name == "Escape" && AppInfo::isMobile() ? SDLK_AC_BACK : SDL_GetKeyFromName(name.c_str());
}

// Tries again while the control is covered or disabled, as a battle's are between turns.
void pressWhenFree(Player& player, const std::string& path) {
    constexpr int TRIES = 40;
    // Forty tries with half a second between them give a control 19.5 seconds to become free,
    // beside the time spent in await(). The path is looked up anew each time, since the object may
    // have been replaced. A path that does not appear at all fails at once, because await() stands
    // outside the try block.
    for (int tried = 1;; ++tried) {
        const std::string found = await(player, path);
        try {
            return press(player, found);
        } catch (const std::runtime_error&) {
            if (tried == TRIES)
                throw;
        }
        player.step(0.5);
    }
}

void awaitEnd(Player& player, const std::string& path) {
    // All readings must be gone, not just the one seen first. A path that was not there to begin
    // with ends the wait at once.
    if (!player.until([&] { return shown(player, path).empty(); }, PATIENCE))
        throw std::runtime_error(path + " stays");
}

void pressWhileThere(Player& player, const std::string& path) {
    constexpr int MOST = 60;
    // The second before each look gives the object time to go away or come back. If it is not
    // there at the first look, nothing is pressed and that is no error. After 60 presses it must
    // be gone, or the step fails, so a window that keeps returning cannot hold up the script for
    // ever.
    for (int presses = 0; player.step(1), !shown(player, path).empty(); ++presses) {
        if (presses == MOST)
            throw std::runtime_error(path + " stays");
        player.press(player.centreOf(shown(player, path)));
    }
}

// The first entry is the type and the second, if given, the value. Without a value, the first
// object of that type is taken.
void use(Player& player, const std::vector<std::string>& typeAndValue) {
    if (!player.until([&] { return scenes() && scenes()->instance() && !player.sees("TransitionScreen"); }))
        throw std::runtime_error("the player is in no room");
    Instance& room = *scenes()->instance();
    // Holding a reference keeps the old room alive while the player walks, so its address cannot
    // pass to a new room and the comparison stays valid.
    const auto left = [&, held = Ref<Instance>(&room)] { return scenes()->instance() != held.get(); };
    for (InstanceObject* object : room.getObjectsByRefType(InstanceObjectRef::getObjectType(typeAndValue.at(0))))
        if (typeAndValue.size() == 1 || object->objectRef->value == typeAndValue[1]) {
            room.movement->moveToObject(*object);
            // Arrival shows itself by a popup or by a change of room. An object that causes
            // neither costs 30 seconds and is no error.
            player.until([&] { return DialogManager::hasPopup() || left(); }, 30);
            return;
        }
    throw std::runtime_error("the room has no such thing");
}

void visit(Player& player, int row, int column) {
    // currentDungeon() is asked afresh at each call, because the run may end or leave the stage
    // while time passes.
    const auto free = [] {
        return currentDungeon() && currentDungeon()->stage() && !currentDungeon()->extension->busy();
    };
    if (!player.until([&] { return free() && !DialogManager::hasPopup(); }))
        throw std::runtime_error("the party cannot walk");
    const Ref<Dungeon> run(currentDungeon());
    const DungeonNode* room = run->getNode(row, column);
    if (!room)
        throw std::runtime_error("the dungeon has no such room");
    // Aims two tiles further along both axes than the room's own tile: for a room at 10,4 the
    // party walks to 12,6.
    GridTile* beside = run->getTileByPosition(room->getTile()->xPos + 2, room->getTile()->yPos + 2);
    run->party().setPath(run->generatePath(run->party(), beside));
    player.until([&] { return !run->party().moving(); });
    // Arriving may set something off. The pause lets it begin, so that the test below sees a busy
    // dungeon and presses nothing. An empty room is not pressed either.
    player.step(0.5);
    if (free() && room->object())
        player.press(*room->object());
}

// Simulates a guest who signs in on the portal's own page, with the account of another character.
void linkAccountOf(Player& player, const std::string& name) {
    world::GameServer& server = player.world().game();
    if (!server.find(name))
        throw std::runtime_error("there is no such player");
    // The account must be in the world before the link is made, and both calls use the character's
    // name for it.
    server.accounts().addPlatform(AppInfo::PLATFORM_FERNWICK, name, *server.find(name));
    doPlatformLink(name, name, "ticket", AppInfo::PLATFORM_FERNWICK);
}

// Draws every second frame, as PREFIX100.png and so on.
void film(Player& player, const std::string& prefix, int pictures) {
    // Counting from 100 keeps the file names in order when sorted, for up to 900 pictures. Twenty
    // pictures cover 1.33 seconds and end with PREFIX119.png.
    for (int picture = 0; picture < pictures; picture++) {
        player.step(2 / 30.0);
        player.draw(prefix + std::to_string(100 + picture) + ".png");
    }
}

}  // namespace

std::vector<std::string> readWords(int count, char** words, std::size_t least, const char* usage) {
    const std::vector<std::string> read(words + 1, words + count);
    // A leading dash rejects the whole command line, wherever the word stands.
    if (read.size() >= least && std::ranges::none_of(read, [](const auto& word) { return word.starts_with("-"); }))
        return read;
    // Usage that was asked for goes to stdout with exit code 0; after a mistake it goes to stderr
    // with code 2.
    const bool asked = std::ranges::count(read, "--help") > 0;
    std::fputs(usage, asked ? stdout : stderr);
    std::exit(asked ? 0 : 2);
}

// An empty text gives no parts, and a separator at the end adds none: "a,b," gives two parts, but
// "a,,b" gives three.
std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        parts.push_back(part);
    return parts;
}

bool Settings::read(const std::string& word) {
    // Splits at the first equals sign, so a value may contain others. A word without one is
    // refused even if it is the name of a setting.
    const std::size_t equals = word.find('=');
    const auto setting = _values.find(word.substr(0, equals));
    if (equals == word.npos || setting == _values.end())
        return false;
    setting->second = word.substr(equals + 1);
    return true;
}

std::pair<int, int> Settings::size() const {
    int width = 0, height = 0;
    // Both numbers must be read and be above 0: "800" and "0x480" both throw.
    if (std::sscanf(_values.at("size").c_str(), "%dx%d", &width, &height) != 2 || width <= 0 || height <= 0)
        throw std::runtime_error("a size is written as 800x480");
    return {width, height};
}

// Any user but "veteran" makes a newcomer, and popups and residents are on unless their value is
// exactly "0". Of the values of start, only "logos" matters here; "town" and "login" give the same
// options, so entering the town is left to the caller.
Player::Options Settings::playerOptions() const {
    const std::string& user = _values.at("user");
    return {.parameters = {{"userID", user}, {"userName", user}},
            .language = _values.at("language"),
            .width = size().first,
            .height = size().second,
            .drawsSteps = false,
            .logos = _values.at("start") == "logos",
            .platform = std::stoi(_values.at("platform")),
            .residents = _values.at("residents") != "0",
            .newcomer = user != "veteran",
            .popups = _values.at("popups") != "0"};
}

std::string take(Player& player, const std::string& step) {
    // Without a colon, npos + 1 wraps to 0: the value is then the whole step and the kind is
    // empty, which matches nothing in the table.
    const std::size_t colon = step.find(':'), equals = step.find('=');
    const std::string value = step.substr(colon + 1);
    // These are functions so that a step is split only when its kind needs two values; otherwise a
    // plain path without a comma would throw.
    const auto first = [&] { return splitPair(value).first; };
    const auto second = [&] { return splitPair(value).second; };
    const auto point = [&] { return Point{std::stod(first()), std::stod(second())}; };
    std::string output;
    const std::map<std::string, std::function<void()>> kinds = {
        {"at:", [&] { player.press(point()); }},
        {"count:", [&] { output = value + ": " + std::to_string(player.count(value)) + "\n"; }},
        {"drag:", [&] { player.drag(await(player, first()), await(player, second())); }},
        {"film:", [&] { film(player, first(), std::stoi(second())); }},
        {"gone:", [&] { awaitEnd(player, value); }},
        {"home:",
         [&] {
             DialogManager::clearDialogs(DialogManager::Clear::LOGOUT);
             // Twice the time of a slide, 1.2 seconds, lets the windows leave before the next
             // step.
             player.step(2 * SLIDE_SECONDS);
             // At a logout nothing would be left to follow the windows.
             updateHud();
         }},
        {"hover:", [&] { tapTooltipAway(player), player.hover(await(player, value)); }},
        {"key:", [&] { player.step(SLIDE_SECONDS), player.key(keyNamed(value)); }},
        {"link:", [&] { linkAccountOf(player, value); }},
        {"relog:", [&] { player.restart(), player.enterTown(); }},
        {"see:", [&] { player.centreOf(await(player, value, PATIENCE)); }},
        {"text:", [&] { output = player.text(await(player, value)) + "\n"; }},
        {"use:", [&] { use(player, split(value, ',')); }},
        {"visit:", [&] { visit(player, std::stoi(first()), std::stoi(second())); }},
        {"wait:", [&] { player.step(std::stod(value)); }},
        {"wheel:", [&] { player.wheel(await(player, first()), std::stoi(second())); }},
        {"while:", [&] { pressWhileThere(player, value); }},
        {"word:",
         [&] {
             // The point is measured from the text's own corner, so it must be turned into a stage
             // point before it is pressed.
             player.press(player.get(await(player, value)).localToGlobal({30, 12}));
         }},
        {"world:", [&] { output = player.command(value); }},
    };
    // A known kind wins over an equals sign, so a console command may contain one. An unknown kind
    // is no error: "Field=12:30" finds no "Field=12:" in the table and types "12:30" into Field.
    if (const auto kind = kinds.find(step.substr(0, colon + 1)); kind != kinds.end())
        kind->second();
    else if (equals != step.npos)
        player.type(await(player, step.substr(0, equals)), step.substr(equals + 1));
    else
        pressWhenFree(player, step);
    return output;
}

// The process id in the folder's name keeps tools that run at the same time apart. Create this
// object before anything reads or writes settings.
ScratchDevice::ScratchDevice()
    : _folder(std::filesystem::temp_directory_path() / ("ormsgate-tool-" + std::to_string(getpid()))) {
    setStorageFolder(_folder);
    CredentialStore::replace(makeMemoryCredentialStore());
}

ScratchDevice::~ScratchDevice() {
    // Whatever the run stored is lost here. A folder that was not created is no error for
    // remove_all().
    std::filesystem::remove_all(_folder);
}

}  // namespace script

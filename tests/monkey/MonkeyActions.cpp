// What the monkey does to the client and to the world.
#include <SDL_keyboard.h>
#include <fmt/format.h>

#include "hub/Project.h"
#include "localworld/game/GameServer.h"
#include "model/platform/AppInfo.h"
#include "tests/monkey/Monkey.h"
#include "ui/admin/AdminWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/instance/InstanceObject.h"

// Carries out one random act at a time, either on the running client through its pointer, keys,
// window size and stage events, or on the local world through its server and its faults. Acts that
// aim at something take their target from look or lookOrWait, and presses end in click. Choices
// are drawn from the shared _dice, so adding, dropping or reordering a draw changes what a seed
// does from there on. What is done is noted first, except that fill clicks a field before its
// note.
Point Monkey::anywhere() {
    return {double(below(application().stage().stageWidth())), double(below(application().stage().stageHeight()))};
}

Point Monkey::somewhere() {
    const std::vector<Pressable> found = look();
    // oneOf takes a remainder by the size of the list, which would be a division by zero if
    // nothing was found.
    return found.empty() ? anywhere() : oneOf(found).point;
}

void Monkey::click(Point point) {
    pointer().move(point);
    pointer().press(point);
    // Press and release are each followed by the end of a turn, so they do not share one; in 30 of
    // 100 clicks another 0.04 s pass in between.
    Turn::end();
    if (chance(30))
        wait(0.04);
    pointer().release(point);
    Turn::end();
}

void Monkey::press(const std::vector<Pressable>& found) {
    if (found.empty())
        return;
    // A path never pressed weighs 1, one pressed once 1/2, one pressed three times 1/4; with one
    // of each, the first is chosen with 1 / 1.75, about 57%. contains is asked first because []
    // would add an entry for a path merely seen.
    std::vector<double> weights;
    for (const Pressable& each : found)
        weights.push_back(1.0 / (1 + (_pressed.contains(each.path) ? _pressed[each.path] : 0)));
    const Pressable& chosen = found[std::discrete_distribution<int>(weights.begin(), weights.end())(_dice)];
    const int times = chance(15) ? 2 + below(2) : 1;
    // Counts once however many clicks follow, and before them, so the count stands even if a click
    // throws.
    ++_pressed[chosen.path];
    note(fmt::format("press {}{}", chosen.path, times > 1 ? " several times" : ""));
    for (int i = 0; i < times; ++i)
        click(chosen.point);
}

std::string Monkey::wordsFor(const TextField& field, bool sensible) {
    if (!sensible)
        return oneOf<std::string>({"<b>x</b>", "<font size='999'>", "&amp;&#0;&", "^a^ %s {0}", "灯芯灯芯", "😀😀😀",
                                   "\xff\xc3", "a\nb\t", " ", "-1", "99999999999", std::string(300, 'W')});
    if (field.password())
        return "Moth";
    if (field.name().find("mail") != std::string::npos)
        return fmt::format("m{}@lampwick.org", below(3));
    // The whole list is built before one text is picked, so both inner draws use up _dice
    // whichever text wins, and the braces fix their order from left to right.
    return oneOf<std::string>({fmt::format("Wick{:c}", 'a' + below(26)), "Mira", "Corin", std::to_string(below(20))});
}

void Monkey::fill(const std::vector<Pressable>& found, bool sensible) {
    for (const Pressable& each : found) {
        const Ref<TextField> field = dynamic_cast<TextField*>(each.object.get());
        if (!field || field->type() != TextField::INPUT)
            continue;
        click(each.point);
        field->selectAll();
        // Where texts are inspected, odd words would be taken for defects.
        const std::string words = wordsFor(*field, sensible || !_faults || chance(50));
        note(fmt::format("type {} {}", each.path, sensible ? words : "something odd"));
        _player->type(words);
    }
}

void Monkey::pressAnywhere() {
    note("press anywhere");
    click(anywhere());
}

// A shortcut, since most doors and stalls are too far away to be reached by chance.
void Monkey::useProp() {
    constexpr int MOST_TYPES = 64;
    Instance* room = openRoom();
    if (!room)
        return pressSomething();
    std::vector<InstanceObject*> props;
    for (int type = 0; type < MOST_TYPES; ++type)
        for (InstanceObject* prop : room->getObjectsByRefType(type))
            if (prop->objectRef->getClickable())
                props.push_back(prop);
    if (props.empty())
        return;
    InstanceObject& prop = *oneOf(props);
    note(fmt::format("walk to a prop of type {}", prop.objectRef->type));
    room->movement->moveToObject(prop);
    // Waits for the room to go away, as it does behind a door, but no longer than 12 s. A prop
    // that leaves the room open takes the full time, and the outcome is not looked at.
    _player->until([] { return !openRoom(); }, 12);
}

void Monkey::logOut() {
    if (!openRoom() || chance(50))
        return;
    note("log out");
    Main::PROJECT()->doLogout(chance(50));
}

// Never F9, which asks the system for a file.
void Monkey::pressKey() {
    // A key listed twice is twice as likely, so Escape comes up in 2 of 25 draws. The last two
    // entries are a digit from 1 to 5 and any letter.
    const SDL_Keycode code = oneOf<SDL_Keycode>({SDLK_ESCAPE,
                                                 SDLK_ESCAPE,
                                                 SDLK_RETURN,
                                                 SDLK_RETURN,
                                                 SDLK_SPACE,
                                                 SDLK_BACKSPACE,
                                                 SDLK_TAB,
                                                 SDLK_AC_BACK,
                                                 SDLK_w,
                                                 SDLK_a,
                                                 SDLK_s,
                                                 SDLK_d,
                                                 SDLK_LEFT,
                                                 SDLK_RIGHT,
                                                 SDLK_UP,
                                                 SDLK_DOWN,
                                                 SDLK_HOME,
                                                 SDLK_END,
                                                 SDLK_DELETE,
                                                 SDLK_PAGEDOWN,
                                                 SDLK_F7,
                                                 SDLK_F8,
                                                 SDLK_F12,
                                                 SDL_Keycode(SDLK_1 + below(5)),
                                                 SDL_Keycode(SDLK_a + below(26))});
    note(fmt::format("key {}", SDL_GetKeyName(code)));
    _player->hold(code, oneOf<double>({0.001, 0.04, 0.6}));
}

// With a shortcut to a player's record, which few searches reach by chance.
void Monkey::openConsole() {
    note("key F11");
    _player->key(SDLK_F11);
    auto* console = dynamic_cast<AdminWindow*>(DialogManager::getLastDialog());
    // The cast gives null if no window is open or another one is in front. In 30 of 100 cases the
    // console stays open without a search, for later acts to play with.
    if (!console || chance(30))
        return;
    note("look up Ysolt");
    console->part<TextField>("searchNameTxt").setText("Ysolt");
    click(console->part<DisplayObject>("playerNameBtn").localToGlobal({20, 20}));
}

void Monkey::drag() {
    note("drag");
    Point at = chance(40) ? anywhere() : somewhere();
    pointer().press(at);
    // below(4) gives 0 to 3 and the loop still runs at 0, so there are one to four moves.
    for (int i = below(4); i >= 0; --i) {
        pointer().move(at = chance(90) ? somewhere() : Point{-50, 5000});
        wait(0.07);
    }
    // The last point moved to is the one released at; in one of ten drags the pointer leaves with
    // the button still down.
    chance(90) ? pointer().release(at) : pointer().leave();
}

void Monkey::wheelAndHover() {
    note("wheel, right click, hover");
    // From -3 to 3, with 0 possible. It is drawn in a line of its own because C++ leaves open
    // which argument of a call is evaluated first, and somewhere draws from _dice too.
    const int notches = below(7) - 3;
    pointer().wheel(somewhere(), notches);
    pointer().rightClick(somewhere());
    pointer().move(somewhere());
}

void Monkey::resize() {
    if (!AppInfo::resizable())
        return;
    const auto [width, height] = oneOf<std::pair<int, int>>(
        {{800, 480}, {800, 480}, {1024, 576}, {640, 480}, {480, 800}, {1300, 300}, {333, 217}});
    note(fmt::format("resize {}x{}", width, height));
    application().setWindowSize(width, height);
}

void Monkey::leaveAndReturn() {
    note("to the background and back");
    application().stage().dispatchEvent(Stage::DEACTIVATE);
    wait(0.1);
    application().stage().dispatchEvent(Stage::ACTIVATE);
}

void Monkey::rest() {
    note("rest");
    // The rest of 40 s outlasts the longest delay that setFault gives the game server, 35 s.
    wait(oneOf<double>({8, 8, 40}));
}

void Monkey::upsetWorld() {
    // Of 20 rolls, 0 to 14 set a fault, 15 hangs up and 16 to 19 send an empty push.
    if (const int roll = below(20); roll < 15) {
        setFault();
    } else if (roll < 16) {
        note("the server hangs up");
        _world.game().hangUp();
    } else {
        const int family = below(FAMILY_COUNT + 2), command = below(30);
        note(fmt::format("empty push {}.{}", family, command));
        _world.game().tellAll(Family(family), command);
    }
}

void Monkey::setFault() {
    static const std::vector<std::string> GAME_PLACES = {"0", "0.2", "1", "1", "4", "4.1", "7", "room", "room"};
    static const std::vector<std::string> WEB_PLACES = {"content",        "content",        "Servers.xml",
                                                        "SwfVersion.txt", "lampwick-1.xml", "MobileVersion.xml"};
    static const char* const KINDS[] = {"delay", "refuse", "drop", "garble", "damage"};
    const bool web = chance(25);
    const std::string place = web          ? oneOf(WEB_PLACES)
                              : chance(50) ? oneOf(GAME_PLACES)
                                           : std::to_string(below(FAMILY_COUNT));
    // KINDS is indexed with this value, so its order must follow that of Fault::Kind. For the web
    // server the draw stops short of DAMAGE.
    const auto kind = Fault::Kind(below(web ? int(Fault::DAMAGE) : int(std::size(KINDS))));
    // The web server waits in real time, the game server in game time.
    const int delay = web ? below(150) : oneOf<int>({100, 900, 4000, 29000, 35000});
    const int error = web ? oneOf<int>({302, 404, 500}) : below(130);
    // Both numbers have been drawn by now whichever is used, so the kind does not change how many
    // draws a fault takes.
    const int value = kind == Fault::DELAY ? delay : error;
    note(fmt::format("fault: {} {} {}", KINDS[kind], place, value));
    _world.faults().set(place, {kind, value});
    // Three to 17 steps ahead: at step 40 that is 43 to 57. There is one end for all faults, so a
    // newer fault moves it, perhaps to an earlier step.
    _faultsEnd = _step + 3 + below(15);
}

// The little language in which the tools are told what a player does. A script has settings and steps.
//
//   language=zh      size=2400x1080        platform=1         what it runs on, see AppInfo.h
//   user=wick        a new player in place of the veteran
//   popups=1         lets tutorial, stories and arrival popups appear
//   residents=0      keeps the residents out of the town
//   start=login      begins at the start screen, not in the town; start=logos begins before it
//
// Player.h explains paths. In any language, a choice such as Tile[Watch owl] may be a whole English text of the world.
//
//   PATH             presses it            PATH=TEXT          types into it         key:Escape       presses a key
//   at:400,240       presses a point       hover:PATH         points at it          wheel:PATH,-2    scrolls it
//   drag:PATH,PATH   drags and drops       wait:3             lets seconds pass     see:PATH         waits for it
//   gone:PATH        waits for its end     while:PATH         presses it for as long as it comes back
//   use:craft        walks up to a thing in the room, by its type and value in InstanceBook.xml: use:instance,3
//   visit:0,2        walks into a room of the dungeon, by its row and column, and presses what stands there
//   word:PATH        presses the first word of a text, such as a name in the chat
//   link:Ysolt       signs in to the portal with another character's account
//   home:            closes all windows    world:COMMAND      tells the console     relog:           starts anew
//   count:PATH       prints how many       text:PATH          prints its texts      film:PREFIX,20   draws a motion
//
// On phones, pressing an item also presses the button of its tooltip, Escape is the back key, and hover: a long press.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/player/Player.h"

namespace script {

// How long a picture waits for a window to slide in.
constexpr double SLIDE_SECONDS = 0.6;

std::vector<std::string> split(const std::string& text, char separator);

// Returns the words after the program's name. If they are fewer than `least` or one begins with a dash, as in --help,
// prints the usage and ends the program.
std::vector<std::string> readWords(int count, char** words, std::size_t least, const char* usage);

class Settings {
public:
    // Takes a word such as "platform=1". Returns false if it names no setting.
    bool read(const std::string& word);
    const std::string& operator[](const std::string& name) const { return _values.at(name); }
    std::pair<int, int> size() const;
    Player::Options playerOptions() const;

private:
    std::map<std::string, std::string> _values{{"language", "en"}, {"size", "800x480"}, {"user", "veteran"},
                                               {"platform", "0"},  {"popups", "0"},     {"residents", "1"},
                                               {"start", "town"}};
};

// Takes one step, and returns what it prints. Throws if it cannot be taken.
std::string take(Player& player, const std::string& step);

// Keeps settings and passwords away from those of whoever runs the tool, for as long as it lives.
class ScratchDevice {
public:
    ScratchDevice();
    ~ScratchDevice();

private:
    const std::filesystem::path _folder;
};

}  // namespace script

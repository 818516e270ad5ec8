/*
 * Translates between key names and key codes through one table, searched from front to back in
 * both directions. A code may stand under several names, so the order of the table decides which
 * name comes back.
 */
#include "model/utility/KeyCodes.h"

#include <algorithm>
#include <vector>

namespace {

struct Key {
    std::string name;
    int code;
};

// The first name of a code is the one that getKeyName gives.
std::vector<Key> makeKeys() {
    // ENTER stands before NPENTER, so code 13 reads back as "ENTER" although both names lead to
    // 13.
    std::vector<Key> keys{
        {"MOUSE", -1},   {"RIGHT_MOUSE", -2}, {"BACKSPACE", 8}, {"TAB", 9},        {"ENTER", 13},   {"NPENTER", 13},
        {"SHIFT", 16},   {"CTRL", 17},        {"PAUSE", 19},    {"CAPS", 20},      {"ESC", 27},     {"SPACE", 32},
        {"PGUP", 33},    {"PGDN", 34},        {"END", 35},      {"HOME", 36},      {"LEFT", 37},    {"UP", 38},
        {"RIGHT", 39},   {"DOWN", 40},        {"INS", 45},      {"DEL", 46},       {"NP*", 106},    {"NP+", 107},
        {"NP-", 109},    {"NP.", 110},        {"NP/", 111},     {"NUMLCK", 144},   {"SCRLCK", 145}, {"SCOLON", 186},
        {";", 186},      {":", 186},          {"EQUAL", 187},   {"=", 187},        {"+", 187},      {"COMMA", 188},
        {",", 188},      {"<", 188},          {"MINUS", 189},   {"-", 189},        {"_", 189},      {"PERIOD", 190},
        {".", 190},      {">", 190},          {"FSLASH", 191},  {"FSLASH2", 191},  {"/", 191},      {"?", 191},
        {"ACCENT", 192}, {"`", 192},          {"~", 192},       {"LBRACKET", 219}, {"[", 219},      {"{", 219},
        {"BSLASH", 220}, {"\\", 220},         {"|", 220},       {"RBRACKET", 221}, {"]", 221},      {"}", 221},
        {"QUOTE", 222},  {"'", 222},          {"\"", 222},
    };
    // The capital goes in first: "W" and "w" both give 87, and 87 gives "W".
    for (char letter = 'A'; letter <= 'Z'; ++letter)
        keys.insert(keys.end(), {{{letter}, letter}, {{char(letter + 'a' - 'A')}, letter}});
    // "5" and "N5" share code 53, while "NP5" is the number pad's own key: 53 + 96 - 48 = 101.
    for (char digit = '0'; digit <= '9'; ++digit)
        keys.insert(keys.end(), {{{digit}, digit}, {{'N', digit}, digit}, {{'N', 'P', digit}, digit + 96 - '0'}});
    // F1 is 112 and F12 is 123. The list leaves out 10, so "F10" is an unknown name.
    for (int number : {1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12, 13, 14, 15})
        keys.push_back({"F" + std::to_string(number), 111 + number});
    return keys;
}

// Built at the first call and kept until the program ends, so iterators from separate calls belong
// to the same vector and can be compared.
const std::vector<Key>& keys() {
    static const std::vector<Key> keys = makeKeys();
    return keys;
}

}  // namespace

// Names are compared exactly: "UP" is found, "up" gives 0.
int KeyCodes::getKeyCode(std::string_view name) {
    auto key = std::ranges::find(keys(), name, &Key::name);
    return key == keys().end() ? 0 : key->code;
}

std::string KeyCodes::getKeyName(int keyCode) {
    auto key = std::ranges::find(keys(), keyCode, &Key::code);
    return key == keys().end() ? "" : key->name;
}

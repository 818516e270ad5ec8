// Brings the monkey to where chance seldom leads.
#include <fmt/format.h>

#include "localworld/game/Feature.h"
#include "localworld/game/GameServer.h"
#include "tests/monkey/Monkey.h"
#include "tools/player/Walk.h"
#include "ui/dialog/DialogManager.h"

// The stops of all walks that such a player can take.
void Monkey::findDestinations() {
    for (const std::string& feature : Walk::features())
        for (const Walk& walk : Walk::read(feature)) {
            const std::string &user = walk.settings["user"], &platform = walk.settings["platform"];
            const bool ours = _options.newcomer ? user == "wick" : user == "veteran" || user == _user;
            const bool fromTown = walk.settings["start"] == "town" && walk.settings["popups"] == "0";
            if (!ours || !fromTown || (platform != "0" && platform != std::to_string(_options.platform)))
                continue;
            std::vector<std::string> steps;
            for (const Walk::Step& step : walk.steps)
                if (step.text == "home:")
                    steps.clear();
                else if (step.text.starts_with("stop:"))
                    _destinations.push_back({feature + "/" + step.text.substr(5), steps});
                else
                    steps.push_back(step.text);
        }
    if (_given.contains("go"))
        std::erase_if(_destinations, [&](const Destination& each) { return !each.name.starts_with(_given.at("go")); });
}

// It may well get lost: the world is no longer the one in which the tour begins.
void Monkey::travel() {
    for (int tries = 0; tries < 10 && DialogManager::hasPopup(); ++tries) {
        if (GameScreen* window = DialogManager::getLastDialog())
            window->doBack();
        wait(0.5);
    }
    if (!openRoom() || _destinations.empty())
        return pressSomething();
    const Destination& destination = oneOf(_destinations);
    note("faults cleared; go to " + destination.name);
    _world.faults().clear();
    try {
        for (const std::string& step : destination.steps)
            script::take(*_player, step);
    } catch (const std::runtime_error& fault) {
        note("lost the way: " + script::split(fault.what(), '\n').at(0));
    }
}

// One of those who are online does what the world's console lets residents do toward a player.
void Monkey::meetResident() {
    std::vector<std::string> deeds, names;
    for (const world::Feature::Hooks& feature : world::Feature::all())
        for (const world::ConsoleCommand& command : feature.commands)
            if (command.arguments == std::string_view("RESIDENT PLAYER"))
                deeds.emplace_back(command.name);
    for (const auto& player : _world.game().players())
        if (player->resident && !player->away)
            names.push_back(player->name());
    const std::string line = fmt::format("{} {} me", oneOf(deeds), oneOf(names));
    note(line);
    _player->command(line);
}

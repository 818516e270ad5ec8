/*
 * Connects a caller to the team window: the window is built, its SELECT event is turned into a
 * call with the team in its tiles, and a team of one skips the window altogether.
 */
#include "ui/team/TeamOpeners.h"

#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/team/TeamWindow.h"

TeamWindow* showTeamWindow(GameScreen& parent, int type, const TeamRules& rules,
                           std::function<void(const Teammates&)> chosen) {
    const Ref<TeamWindow> window = make<TeamWindow>(type, rules);
    // The listener sits on the window itself, so it takes a plain pointer: a Ref in it would keep
    // the window alive through itself.
    window->on(Event::SELECT, &parent, [chosen, team = window.get()] { chosen(team->getTileTeammates()); });
    return DialogManager::showDialog(window, {.parent = &parent});
}

TeamWindow* chooseTeam(GameScreen& parent, int type, const TeamRules& rules,
                       std::function<void(const Teammates&)> chosen) {
    if (rules.slots > 1)
        return showTeamWindow(parent, type, rules, std::move(chosen));
    chosen({TeammateData::own()});
    return nullptr;
}

void showTeammate(const TeammateData& teammate) {
    if (teammate.type == TeammateData::TYPE_PLAYER)
        showPlayer(teammate.id);
    else
        showFamiliar(teammate.id);
}

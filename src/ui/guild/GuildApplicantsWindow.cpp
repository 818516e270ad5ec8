/*
 * Fetches the players who applied to the guild and passes them to the inherited list as
 * requesters. The constructor and the refresh button both go through doApplicationsLoad(). Answers
 * leave through answer() or declineAll(), and the list changes only when the reply is shown.
 */
#include "ui/guild/GuildApplicantsWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "server/UserConstants.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadList.h"

GuildApplicantsWindow::GuildApplicantsWindow(const Ref<CharacterGuildData>& guild)
    : RequestListWindow("guild/GuildApplicantsWindow", saveState().getGuildApplicantSort(me().id())) {
    // A new rank and a new permission can each end the right to answer, so both events lead to the
    // same check. The listener holds a plain pointer, because a Ref kept inside the guild's own
    // listener would keep the guild alive forever.
    for (const auto change : {CharacterEvent::GUILD_RANK_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE})
        guild->on(change, this, [this, membership = guild.get()] {
            if (!membership->hasPermission(Guild::PERMISSION_APPLICATIONS))
                scrollOut();
        });
    onPress("refreshBtn", &GuildApplicantsWindow::doApplicationsLoad);
    doApplicationsLoad();
}

void GuildApplicantsWindow::doApplicationsLoad() {
    // The old applicants go before the request does, so that none can be answered twice while a
    // refresh is under way.
    setRequesters({});
    loadList(*this, list, GuildDALC::doApplicationsLoad(), {"declineAllBtn", "refreshBtn"}, "ui_no_applicants"_text(),
             [this](const Message& reply) {
                 std::vector<Requester> applicants;
                 for (const Ref<UserData>& user : CharacterData::listFromMessage<UserData>(reply, wire::USERS))
                     applicants.push_back({user->characterData(), user->online()});
                 setRequesters(std::move(applicants));
             });
}

void GuildApplicantsWindow::answer(int charID, bool accept) {
    ask(*this, accept ? GuildDALC::doApplicationAccept(charID) : GuildDALC::doApplicationDecline(charID),
        {.show = [=, this](const Message&) { markAnswered(charID); }});
}

void GuildApplicantsWindow::declineAll() {
    // An empty list gets an error at once, with neither a question nor a request.
    if (list.count() == 0)
        return showError(lang::ERROR_BLANK_GUILD_APPLICATIONS());
    confirm(this, lang::UI_DECLINE_GUILD_APPLICATIONS_CONFIRM(), [this] {
        ask(*this, GuildDALC::doApplicationDeclineAll(), {.show = [this](const Message&) {
            setRequesters({});
            scrollOut();
        }});
    });
}

void GuildApplicantsWindow::saveSort(int sort) {
    // The constructor reads the sort under the same character ID, so each character keeps its own.
    saveState().setGuildApplicantSort(me().id(), sort);
}

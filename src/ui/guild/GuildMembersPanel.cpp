/*
 * Lists the guild's members and gives access to invitations, contributions and mutiny. Each member
 * event rebuilds the list through showMembers(), while a permission event touches only the invite
 * button. A tile opens the member's window by itself but leaves mutiny to the panel, which asks
 * the question and sends the request.
 */
#include "ui/guild/GuildMembersPanel.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/user/ContactOrder.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/friend/InviteByNameWindow.h"
#include "ui/guild/GuildActions.h"
#include "ui/guild/GuildMemberWindow.h"
#include "ui/profile/ContactTile.h"
#include "ui/utility/ListView.h"

namespace {

// Its mutiny button sends Event::SELECT. Every change of a member rebuilds all rows.
class GuildMemberTile : public ContactTile {
public:
    GuildMemberTile(const Ref<CharacterGuildData>& guild, const Ref<GuildMemberData>& member)
        : ContactTile("guild/GuildMemberTile"),
          _guild(guild),
          _member(member) {
        const CharacterData& profile = *member->characterData();
        showContact(profile, member->online(), false);
        showText("levelTxt", lang::UI_CURRENT_LVL({Util::numberFormat(profile.level)}));
        showText("rankTxt", Guild::getRankColoredName(member->rank));
        // Frames count from 1 and ranks from 0, so rank 0 shows frame 1. The clamp keeps an
        // unexpected rank on the first or last icon.
        part<Clip>("rankIcon").gotoAndStop(std::clamp<int>(member->rank, 0, Guild::RANK_RECRUIT) + 1);
        const double period = guild->getMutinyMilliseconds();
        // Only the leader's row can have the button, and only once the login time reaches the
        // period. With a period of 1000, a login time of 1200 shows it and 900 does not. A period
        // of 0 turns mutiny off; without that test, every login time would pass.
        showPart("mutinyBtn",
                 member->rank == Guild::RANK_LEADER && period > 0 && profile.loginMilliseconds() >= period);
        onPress("mutinyBtn", [this] { dispatchEvent(Event::SELECT); });
    }

private:
    // Passes on the same member object that the row uses, so the window sees later changes of
    // rank.
    void open() override { DialogManager::showDialog(make<GuildMemberWindow>(_guild, _member)); }

    const Ref<CharacterGuildData> _guild;
    const Ref<GuildMemberData> _member;
};

}  // namespace

GuildMembersPanel::GuildMembersPanel(const Ref<CharacterGuildData>& guild)
    : GameSprite("guild/GuildMembersPanel"),
      _guild(guild),
      list(placeList({.rowHeight = ContactTile::HEIGHT})) {
    me().addEventListener(CharacterEvent::GUILD_MEMBER_CHANGE, this, &GuildMembersPanel::showMembers);
    me().addEventListener(CharacterEvent::GUILD_PERMISSIONS_CHANGE, this, &GuildMembersPanel::updateInviteButton);
    // Captures nothing, as the name goes straight to the shared invitation request.
    onPress("inviteBtn", [] {
        DialogManager::showDialog(make<InviteByNameWindow>(lang::UI_INVITE(), lang::UI_INVITE(), doGuildInviteByName));
    });
    onPress("contributionBtn", [this] {
        ask(*this, GuildDALC::doContribution(), {.show = [this](const Message& reply) { showContributions(reply); }});
    });
    showMembers();
    updateInviteButton();
}

void GuildMembersPanel::showMembers() {
    // A copy, because the sort below must not reorder the guild's own members.
    std::vector<Ref<GuildMemberData>> members = _guild->members();
    // Puts the smallest rank number, the highest rank, first. sortByLogin() then works on this
    // order, so the login order has the last word.
    std::ranges::stable_sort(members, {}, &GuildMemberData::rank);
    list.setRows(sortByLogin(members), [this](const Ref<GuildMemberData>& member) {
        const auto tile = make<GuildMemberTile>(_guild, member);
        // The listener keeps the member with it, so the question is about the leader of that row,
        // even if the list is rebuilt while it is open.
        tile->on(Event::SELECT, this, [=, this] { confirmMutiny(member); });
        return tile;
    });
    list.scrollToTop();
}

void GuildMembersPanel::updateInviteButton() {
    // Called once from the constructor as well, since the permission event reports only later
    // changes.
    Util::setObjectEnabled(&part<DisplayObject>("inviteBtn"), _guild->hasPermission(Guild::PERMISSION_INVITE));
}

void GuildMembersPanel::showContributions(const Message& reply) {
    constexpr Color MEMBER = 0xFFFF00, FORMER_MEMBER = 0x666666;
    CharacterInfoData section{.name = lang::UI_EXPERIENCE(), .offset = 60};
    // The reply can include people who are no longer in the guild. Their guild ID differs from
    // this one, and their names turn grey instead of yellow.
    for (const Message& line : reply.get(wire::GUILD_MEMBERS))
        section.addValue(Util::colorString(Util::verbatim(line.get(wire::CHARACTER_NAME)),
                                           line.get(wire::GUILD_ID) == _guild->info.id ? MEMBER : FORMER_MEMBER),
                         Util::numberFormat(double(line.get(wire::GUILD_EXP)), false));
    DialogManager::showDialog(make<CharacterInfoListWindow>(std::vector{section}, lang::UI_CONTRIBUTION()));
}

// The request names no leader, and there may be another one by then. The new ranks come with the server's pushes.
void GuildMembersPanel::confirmMutiny(const Ref<GuildMemberData>& leader) {
    // The name is fixed when the question opens. A leader without a name appears as question
    // marks.
    const std::string name = Util::orQuestionMarks(Util::verbatim(leader->characterData()->name));
    confirm(this, lang::UI_MUTINY_CONFIRM({name}), [=, this] {
        // Read again after the answer: a leader who has lost the rank in the meantime fails the
        // test, and no mutiny is sent against a successor.
        if (leader->rank == Guild::RANK_LEADER)
            ask(*this, GuildDALC::doMutiny());
    });
}

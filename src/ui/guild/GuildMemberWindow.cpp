/*
 * Shows one member's rank and offers the steps that the player may take. Ranks count downwards: a
 * smaller number stands higher, so promoting subtracts one. The requests change nothing here by
 * themselves; the member and permission events redraw the rank and buttons. The window holds its
 * own reference to the member, which stays readable after the member has left the guild.
 */
#include "ui/guild/GuildMemberWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"

GuildMemberWindow::GuildMemberWindow(const Ref<CharacterGuildData>& guild, const Ref<GuildMemberData>& member)
    : GameSpriteWindow("guild/GuildMemberWindow"),
      _guild(guild),
      _member(member) {
    me().addEventListener(CharacterEvent::GUILD_PERMISSIONS_CHANGE, this, &GuildMemberWindow::showRank);
    me().on(CharacterEvent::GUILD_MEMBER_CHANGE, this, [this] {
        showRank();
        // A member who was kicked or has left is no longer found in the guild, and the window
        // closes.
        if (!_guild->getMember(_member->charID))
            scrollOut();
    });
    onPress("promoteBtn", [this] { confirmRank(_member->rank - 1); });
    onPress("demoteBtn", [this] { confirmRank(_member->rank + 1); });
    onPress("kickBtn", &GuildMemberWindow::kick);
    onPress("viewBtn", [this] { showPlayer(_member->charID); });
    listenForClose();
    showText("memberTxt", memberName());
    showRank();
}

std::string GuildMemberWindow::memberName() const {
    return Util::orQuestionMarks(Util::verbatim(_member->characterData()->name));
}

void GuildMemberWindow::showRank() {
    const int rank = _member->rank;
    // Strictly below the player and never the leader. With the player at rank 1, a member at rank
    // 2 can be acted on, but one at rank 1 cannot, which also rules out the player's own entry.
    const bool below = rank > Guild::RANK_LEADER && rank > _guild->rank();
    showText("rankTxt", Guild::getRankColoredName(rank));
    Util::setObjectEnabled(&part<DisplayObject>("promoteBtn"),
                           below && _guild->hasPermission(Guild::PERMISSION_PROMOTE));
    // A recruit already has the lowest rank, so there is no step down.
    Util::setObjectEnabled(&part<DisplayObject>("demoteBtn"),
                           below && rank < Guild::RANK_RECRUIT && _guild->hasPermission(Guild::PERMISSION_DEMOTE));
    Util::setObjectEnabled(&part<DisplayObject>("kickBtn"), below);
    // Without the permission this button is hidden, while the other two are only disabled.
    showPart("kickBtn", _guild->hasPermission(Guild::PERMISSION_KICK));
}

// The requests name no rank. If another officer was faster, a second step up could hand over the guild.
void GuildMemberWindow::confirmRank(int rank) {
    // Remembered from when the question opens, to be compared with the rank when it is answered.
    const int before = _member->rank;
    const bool up = rank < before;
    const TextKey question = up ? lang::UI_GUILD_PROMOTE_CONFIRM : lang::UI_GUILD_DEMOTE_CONFIRM;
    confirm(this, up ? lang::UI_PROMOTE() : lang::UI_DEMOTE(),
            question({memberName(), Guild::getRankColoredName(rank)}), [=, this] {
                // If the question was about rank 3 moving to 2 and somebody else has made that
                // move meanwhile, 2 no longer equals 3 and nothing is sent.
                if (_member->rank == before)
                    ask(*this, up ? GuildDALC::doPromote(_member->charID) : GuildDALC::doDemote(_member->charID));
            });
}

void GuildMemberWindow::kick() {
    // No rank is compared here, because a kick means the same whatever the rank has become.
    confirm(this, lang::UI_KICK(), lang::UI_GUILD_KICK_CONFIRM({memberName()}),
            [this] { ask(*this, GuildDALC::doKick(_member->charID)); });
}

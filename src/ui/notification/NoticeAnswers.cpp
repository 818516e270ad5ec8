#include "ui/notification/NoticeAnswers.h"

#include "extensions/ServerExtension.h"
#include "hub/Activity.h"
#include "model/language/LanguageLink.h"
#include "ui/brawl/BrawlActions.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Dialogs.h"
#include "ui/duel/DuelActions.h"
#include "ui/friend/FriendActions.h"
#include "ui/game/GameContainer.h"
#include "ui/guild/GuildActions.h"
#include "ui/notification/GameNotification.h"

namespace {

template <auto ACTION>
void toSender(const Notice& notice) {
    ACTION(notice.charID);
}

template <auto ACTION>
void toGuild(const Notice& notice) {
    ACTION(notice.guildID());
}

void declineDuel(const Notice& notice) {
    doDuelDecline(notice.charID);
}

void viewSender(const Notice& notice) {
    showPlayer(notice.charID, GameContainer::LAYER_NOTIFICATION);
}

// The invitation may have come before a run or a battle. It can still be accepted after the loot.
void doBrawlJoinConfirm(const Notice& notice) {
    if (!checkOutOfAction() || activity() != Activity::FREE)
        return;
    const int index = notice.brawlIndex();
    const std::string serverID = notice.brawlServerID();
    if (serverID != ServerExtension::serverInstanceID())
        return confirmServerChange(&notifications(), lang::UI_JOIN(), [=] {
            ServerExtension::disconnect({.relog = true, .serverInstanceID = serverID, .brawlIndex = index});
        });
    doBrawlJoin(index, true);
    notifications().removeNotificationType(Notice::TYPE_BRAWL_INVITE);
}

constexpr bool ENDS = true, STAYS = false;
constexpr NoticeAnswer IGNORE_ANSWER{lang::UI_IGNORE, nullptr, ENDS}, VIEW_ANSWER{lang::UI_VIEW, viewSender, STAYS};

constexpr std::pair<Notice::Type, NoticeAnswers> ANSWERS[] = {
    {Notice::TYPE_FRIEND_REQUEST,
     {{{lang::UI_ACCEPT, toSender<doAcceptRequest>, STAYS},
       {lang::UI_DECLINE, toSender<doDenyRequest>, STAYS},
       IGNORE_ANSWER}}},
    {Notice::TYPE_GUILD_INVITE,
     {{{lang::UI_ACCEPT, toGuild<doGuildInviteAccept>, STAYS},
       {lang::UI_DECLINE, toGuild<doGuildInviteDecline>, ENDS},
       IGNORE_ANSWER}}},
    {Notice::TYPE_PVP_DUEL_TARGET, {{{}, {lang::UI_CANCEL, toSender<doDuelCancel>, ENDS}, {}}}},
    {Notice::TYPE_PVP_DUEL_SOURCE,
     {{{lang::UI_ACCEPT, toSender<doDuelAccept>, ENDS}, {lang::UI_DECLINE, declineDuel, ENDS}, VIEW_ANSWER}}},
    {Notice::TYPE_BRAWL_INVITE,
     {{{lang::UI_ACCEPT, doBrawlJoinConfirm, STAYS}, {lang::UI_DECLINE, nullptr, ENDS}, VIEW_ANSWER}}},
};

}  // namespace

const NoticeAnswers* getNoticeAnswers(int type) {
    for (const auto& [asking, answers] : ANSWERS)
        if (asking == type)
            return &answers;
    return nullptr;
}

#include "ui/notification/NoticeAnswers.h"

#include "extensions/ServerExtension.h"
#include "hub/Activity.h"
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
        return confirmServerChange(&notifications(), "ui_join"_text(), [=] {
            ServerExtension::disconnect({.relog = true, .serverInstanceID = serverID, .brawlIndex = index});
        });
    doBrawlJoin(index, true);
    notifications().removeNotificationType(Notice::TYPE_BRAWL_INVITE);
}

constexpr bool ENDS = true, STAYS = false;
constexpr NoticeAnswer IGNORE_ANSWER{"ui_ignore"_text, nullptr, ENDS}, VIEW_ANSWER{"ui_view"_text, viewSender, STAYS};

constexpr std::pair<Notice::Type, NoticeAnswers> ANSWERS[] = {
    {Notice::TYPE_FRIEND_REQUEST,
     {{{"ui_accept"_text, toSender<doAcceptRequest>, STAYS},
       {"ui_decline"_text, toSender<doDenyRequest>, STAYS},
       IGNORE_ANSWER}}},
    {Notice::TYPE_GUILD_INVITE,
     {{{"ui_accept"_text, toGuild<doGuildInviteAccept>, STAYS},
       {"ui_decline"_text, toGuild<doGuildInviteDecline>, ENDS},
       IGNORE_ANSWER}}},
    {Notice::TYPE_PVP_DUEL_TARGET, {{{}, {"ui_cancel"_text, toSender<doDuelCancel>, ENDS}, {}}}},
    {Notice::TYPE_PVP_DUEL_SOURCE,
     {{{"ui_accept"_text, toSender<doDuelAccept>, ENDS}, {"ui_decline"_text, declineDuel, ENDS}, VIEW_ANSWER}}},
    {Notice::TYPE_BRAWL_INVITE,
     {{{"ui_accept"_text, doBrawlJoinConfirm, STAYS}, {"ui_decline"_text, nullptr, ENDS}, VIEW_ANSWER}}},
};

}  // namespace

const NoticeAnswers* getNoticeAnswers(int type) {
    for (const auto& [asking, answers] : ANSWERS)
        if (asking == type)
            return &answers;
    return nullptr;
}

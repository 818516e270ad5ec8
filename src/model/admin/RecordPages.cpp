#include "model/admin/RecordPages.h"

#include <fmt/format.h>

#include "model/language/TextKey.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/zone/ZoneBook.h"

using Util::numberFormat;
using Util::verbatim;

namespace {

CharacterInfoData section(const std::string& title, std::vector<CharacterInfoValue> rows = {}) {
    constexpr int LABEL_OFFSET = 100;
    return {.name = title, .offset = LABEL_OFFSET, .info = std::move(rows)};
}

std::string inFull(std::int64_t number) {
    return numberFormat(double(number), false);
}

CharacterInfoData guildSection(const CharacterGuildInfo& guild) {
    return section("admin_guild"_text(), {{"admin_id"_text(), std::to_string(guild.id)},
                                          {"admin_name"_text(), verbatim(guild.name)},
                                          {"admin_initials"_text(), verbatim(guild.initials)}});
}

CharacterInfoData playerSection(const AdminCharacterData& player) {
    return section("admin_player"_text(), {{"admin_id"_text(), std::to_string(player.id)},
                                           {"admin_name"_text(), verbatim(player.name)},
                                           {"admin_platform"_text(), AppInfo::getPlatformName(player.platform)},
                                           {"admin_ip_address"_text(), verbatim(player.ipAddress)},
                                           {"admin_system"_text(), verbatim(player.system)},
                                           {"admin_language"_text(), verbatim(player.language)},
                                           {"admin_level"_text(), inFull(player.level)},
                                           {"admin_exp"_text(), inFull(player.exp)},
                                           {"admin_gold"_text(), inFull(player.gold)},
                                           {"admin_gems"_text(), inFull(player.credits)},
                                           {"admin_gems_purchased"_text(), inFull(player.creditsPurchased)},
                                           {"admin_gems_spent"_text(), inFull(player.creditsSpent)},
                                           {"admin_dollars_spent"_text(), inFull(player.dollarsSpent)},
                                           {"admin_points"_text(), inFull(player.points)},
                                           {"admin_energy"_text(), inFull(player.energy)},
                                           {"admin_tickets"_text(), inFull(player.tickets)},
                                           {"admin_shards"_text(), inFull(player.shards)},
                                           {"admin_tokens"_text(), inFull(player.tokens)},
                                           {"admin_badges"_text(), inFull(player.badges)},
                                           {"admin_banned"_text(), player.banned ? "true" : "false"},
                                           {"admin_create_date"_text(), player.createDate.text()},
                                           {"admin_login_date"_text(), player.loginDate.text()}});
}

// Returns the section of the next of `count` entries, with the rows that all entries begin with.
template <class Entry>
CharacterInfoData& addEntry(RecordPage& page, const std::string& kind, std::size_t count, const Entry& entry) {
    return page.emplace_back(
        section(kind + " " + numberFormat(double(count - page.size())),
                {{"admin_id"_text(), numberFormat(entry.id)}, {"admin_date"_text(), entry.createDate.text()}}));
}

}  // namespace

RecordPage getPlayerPage(const AdminCharacterData& player) {
    RecordPage page{playerSection(player)};
    if (player.guildInfo)
        page.push_back(guildSection(*player.guildInfo));
    CharacterInfoData links = section("admin_platforms"_text());
    for (const CharacterPlatformData& link : player.platforms)
        if (link.active)
            links.addValue(AppInfo::getPlatformName(link.platform), verbatim(link.userID));
    if (!links.info.empty())
        page.push_back(std::move(links));
    return page;
}

RecordPage getGuildPage(const AdminGuildData& guild) {
    CharacterInfoData record = guildSection(guild);
    record.addValue("admin_level"_text(), inFull(guild.level));
    record.addValue("admin_exp"_text(), inFull(guild.exp));
    record.addValue("admin_points"_text(), inFull(guild.points));
    record.addValue("admin_members"_text(), inFull(std::ssize(guild.members)) + "/" + inFull(guild.getMemberLimit()));
    record.addValue("admin_create_date"_text(), guild.createDate.text());
    record.addValue("admin_login_date"_text(), guild.loginDate.text());
    CharacterInfoData members = section("admin_members"_text());
    for (const Ref<GuildMemberData>& member : guild.members)
        members.addValue(verbatim(member->characterData()->name), Guild::getRankColoredName(member->rank));
    return members.info.empty() ? RecordPage{record} : RecordPage{record, members};
}

RecordPage getPaymentsPage(const std::vector<CharacterPaymentData>& payments) {
    RecordPage page;
    for (const CharacterPaymentData& payment : payments) {
        CharacterInfoData& rows = addEntry(page, "admin_payment"_text(), payments.size(), payment);
        if (!payment.userID.empty())
            rows.addValue("admin_user_id"_text(), verbatim(payment.userID));
        rows.addValue("admin_platform"_text(), AppInfo::getPlatformName(payment.platform));
        rows.addValue("admin_gems"_text(), numberFormat(payment.credits));
        rows.addValue("admin_dollars"_text(), numberFormat(payment.dollars));
        rows.addValue("admin_payment_id"_text(), verbatim(payment.paymentID));
        rows.addValue("admin_order_id"_text(), verbatim(payment.orderID));
    }
    return page;
}

RecordPage getOfferwallsPage(const std::vector<CharacterOfferwallData>& offers) {
    RecordPage page;
    for (const CharacterOfferwallData& offer : offers) {
        CharacterInfoData& rows = addEntry(page, "admin_offerwall"_text(), offers.size(), offer);
        rows.addValue("admin_gems"_text(), numberFormat(offer.credits));
        rows.addValue("admin_event_id"_text(), verbatim(offer.eventID));
        rows.addValue("admin_looted"_text(), offer.looted ? "admin_yes"_text() : "admin_no"_text());
    }
    return page;
}

RecordPage getZoneRewardsPage() {
    RecordPage page;
    for (const Ref<ZoneRef>& zone : ZoneBook::rows())
        for (const Ref<ZoneNodeRef>& node : zone->nodes())
            for (const auto& [id, difficulty] : node->difficulties) {
                CharacterInfoData rewards{
                    fmt::format("Z{} ({}) : N{} ({})", zone->id, zone->name(), node->id, node->name())};
                for (const auto& [item, qty] : difficulty->rewards)
                    if (item)
                        rewards.addValue(item->name(), qty);
                if (!rewards.info.empty())
                    page.push_back(std::move(rewards));
            }
    return page;
}

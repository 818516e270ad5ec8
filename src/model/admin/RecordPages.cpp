#include "model/admin/RecordPages.h"

#include <fmt/format.h>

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
    return section(
        "Guild",
        {{"ID", std::to_string(guild.id)}, {"Name", verbatim(guild.name)}, {"Initials", verbatim(guild.initials)}});
}

CharacterInfoData playerSection(const AdminCharacterData& player) {
    return section("Player", {{"ID", std::to_string(player.id)},
                              {"Name", verbatim(player.name)},
                              {"Platform", AppInfo::getPlatformName(player.platform)},
                              {"IP Address", verbatim(player.ipAddress)},
                              {"System", verbatim(player.system)},
                              {"Language", verbatim(player.language)},
                              {"Level", inFull(player.level)},
                              {"Exp", inFull(player.exp)},
                              {"Gold", inFull(player.gold)},
                              {"Gems", inFull(player.credits)},
                              {"Gems Purchased", inFull(player.creditsPurchased)},
                              {"Gems Spent", inFull(player.creditsSpent)},
                              {"Dollars Spent", inFull(player.dollarsSpent)},
                              {"Points", inFull(player.points)},
                              {"Energy", inFull(player.energy)},
                              {"Tickets", inFull(player.tickets)},
                              {"Shards", inFull(player.shards)},
                              {"Tokens", inFull(player.tokens)},
                              {"Badges", inFull(player.badges)},
                              {"Banned", player.banned ? "true" : "false"},
                              {"Create Date", player.createDate.text()},
                              {"Login Date", player.loginDate.text()}});
}

// Returns the section of the next of `count` entries, with the rows that all entries begin with.
template <class Entry>
CharacterInfoData& addEntry(RecordPage& page, const std::string& kind, std::size_t count, const Entry& entry) {
    return page.emplace_back(section(kind + " " + numberFormat(double(count - page.size())),
                                     {{"ID", numberFormat(entry.id)}, {"Date", entry.createDate.text()}}));
}

}  // namespace

RecordPage getPlayerPage(const AdminCharacterData& player) {
    RecordPage page{playerSection(player)};
    if (player.guildInfo)
        page.push_back(guildSection(*player.guildInfo));
    CharacterInfoData links = section("Platforms");
    for (const CharacterPlatformData& link : player.platforms)
        if (link.active)
            links.addValue(AppInfo::getPlatformName(link.platform), verbatim(link.userID));
    if (!links.info.empty())
        page.push_back(std::move(links));
    return page;
}

RecordPage getGuildPage(const AdminGuildData& guild) {
    CharacterInfoData record = guildSection(guild);
    record.addValue("Level", inFull(guild.level));
    record.addValue("Exp", inFull(guild.exp));
    record.addValue("Points", inFull(guild.points));
    record.addValue("Members", inFull(std::ssize(guild.members)) + "/" + inFull(guild.getMemberLimit()));
    record.addValue("Create Date", guild.createDate.text());
    record.addValue("Login Date", guild.loginDate.text());
    CharacterInfoData members = section("Members");
    for (const Ref<GuildMemberData>& member : guild.members)
        members.addValue(verbatim(member->characterData()->name), Guild::getRankColoredName(member->rank));
    return members.info.empty() ? RecordPage{record} : RecordPage{record, members};
}

RecordPage getPaymentsPage(const std::vector<CharacterPaymentData>& payments) {
    RecordPage page;
    for (const CharacterPaymentData& payment : payments) {
        CharacterInfoData& rows = addEntry(page, "Payment", payments.size(), payment);
        if (!payment.userID.empty())
            rows.addValue("User ID", verbatim(payment.userID));
        rows.addValue("Platform", AppInfo::getPlatformName(payment.platform));
        rows.addValue("Gems", numberFormat(payment.credits));
        rows.addValue("Dollars", numberFormat(payment.dollars));
        rows.addValue("Payment ID", verbatim(payment.paymentID));
        rows.addValue("Order ID", verbatim(payment.orderID));
    }
    return page;
}

RecordPage getOfferwallsPage(const std::vector<CharacterOfferwallData>& offers) {
    RecordPage page;
    for (const CharacterOfferwallData& offer : offers) {
        CharacterInfoData& rows = addEntry(page, "Offerwall", offers.size(), offer);
        rows.addValue("Gems", numberFormat(offer.credits));
        rows.addValue("Event ID", verbatim(offer.eventID));
        rows.addValue("Looted", offer.looted ? "Yes" : "No");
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

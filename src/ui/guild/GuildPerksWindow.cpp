#include "ui/guild/GuildPerksWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/assets/Asset.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/dialog/Ask.h"
#include "ui/display/DisplayColor.h"
#include "ui/game/GameModifierTile.h"
#include "ui/guild/CurrencyHelp.h"
#include "ui/utility/ListView.h"

namespace {

// Its upgrade button sends Event::SELECT.
class GuildPerkTile : public GameSpriteContainer {
public:
    GuildPerkTile(const GuildPerkRef& perk, const CharacterGuildData& guild, int points)
        : GameSpriteContainer("guild/GuildPerkTile") {
        const int rank = guild.getPerkRank(perk.id);
        const GuildPerkRankRef* next = perk.getNextRank(rank);
        showText("rankTxt", Util::numberFormat(rank));
        showText("currentTxt", lang::UI_RANK_COUNT({rank}));
        showText("nextTxt", next ? lang::UI_RANK_COUNT({next->id}) : lang::UI_MAX());
        showText("costTxt", next ? Util::numberFormat(next->cost, false) : "-");
        showBonus("currentBonus", perk.getPerkRank(rank));
        showBonus("nextBonus", next);
        Util::setObjectEnabled(&part<DisplayObject>("upgradeBtn"),
                               next && points >= next->cost && guild.hasPermission(Guild::PERMISSION_PERK_UPGRADE));
        onPress("upgradeBtn", [this] { dispatchEvent(Event::SELECT); });
        place("icon", perk.getIconAsset(true, 2)).whenLoaded(this, &GuildPerkTile::onIconLoaded);
    }

private:
    void showBonus(const std::string& name, const GuildPerkRankRef* rank) {
        const bool any = rank && !rank->modifiers.empty();
        place(name, make<GameModifierTile>(any ? std::optional(rank->modifiers.front()) : std::nullopt, true))
            .setWidth(part<DisplayObject>(name).width());
    }
    void onIconLoaded() { showPart("loadingIcon", false); }
};

}  // namespace

GuildPerksWindow::GuildPerksWindow(const Ref<CharacterGuildData>& guild, const Ref<GuildData>& data)
    : GameSpriteWindow("guild/GuildPerksWindow"),
      _guild(guild),
      _data(data),
      list(placeList({.rowHeight = 82})) {
    for (const auto change : {CharacterEvent::GUILD_PERMISSIONS_CHANGE, CharacterEvent::GUILD_PERKS_CHANGE})
        guild->addEventListener(change, this, &GuildPerksWindow::showPerks);
    onPress("helpBtn", [] { showCurrencyHelp(CurrencyRef::CURRENCY_GUILD_POINTS); });
    listenForClose();
    showPerks();
}

void GuildPerksWindow::showPerks() {
    showText("pointsTxt", Util::numberFormat(_data->points, false));
    list.setRows(GuildBook::perks(), [this](const Ref<GuildPerkRef>& perk) {
        const auto tile = make<GuildPerkTile>(*perk, *_guild, _data->points);
        tile->on(Event::SELECT, this, [=, this] { confirmUpgrade(*perk); });
        return tile;
    });
}

// The request names no rank. If another officer was faster, it would buy one more, at another price.
void GuildPerksWindow::confirmUpgrade(const GuildPerkRef& perk) {
    const int before = _guild->getPerkRank(perk.id);
    const GuildPerkRankRef* next = perk.getNextRank(before);
    const Ref<CurrencyRef> points = CurrencyBook::lookup(CurrencyRef::CURRENCY_GUILD_POINTS);
    if (next && points)
        confirm(this, lang::UI_UPGRADE_PERK_CONFIRM({Util::numberFormat(next->cost, false), points->coloredName()}),
                [this, id = perk.id, before] {
                    if (_guild->getPerkRank(id) == before)
                        upgrade(id);
                });
}

void GuildPerksWindow::upgrade(int perkID) {
    const auto apply = [guild = _guild, data = _data](const Message& reply) {
        data->updateData(reply);
        guild->setPerks(reply.get(wire::GUILD_PERKS, guild->perks()));
    };
    ask(*this, GuildDALC::doPerkUpgrade(perkID), {.apply = apply});
}

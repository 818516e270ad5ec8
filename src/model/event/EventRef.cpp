#include "model/event/EventRef.h"

#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"
#include "model/music/MusicBook.h"
#include "model/team/Teams.h"
#include "ui/assets/Asset.h"

EventRef::EventRef(Type type, int id, const XMLReader& row)
    : BaseRef(id, row),
      DateRef(row),
      type(type),
      rankRewards(EventRewards::fromXml(row, "rewards/ranks")),
      pointRewards(EventRewards::fromXml(row, "rewards/points")),
      teamRules(row),
      _battleBG(row["battleBG"].text()),
      _battleMusic(row["battleMusic"].exists() ? row["battleMusic"].text() : MusicRef::LINK_BATTLE) {}

Ref<MusicRef> EventRef::battleMusic() const {
    return MusicBook::lookup(_battleMusic);
}

Ref<Asset> EventRef::getBattleBGAsset(bool center, double scale) const {
    if (_battleBG.empty())
        return nullptr;
    return AssetLoader::getAsset(AssetURL::BATTLE + _battleBG,
                                 {.center = center, .loadLocal = loadLocal, .scale = scale});
}

std::string EventRef::getEventTypeName(int type) {
    return lang::EVENT_TYPE_NAME(type);
}

std::string EventRef::getEventTypeNameShort(int type) {
    return lang::EVENT_TYPE_SHORT_NAME(type);
}

int EventRef::getTeamType() const {
    if (type == EVENT_TYPE_PVP)
        return TeamData::TYPE_PVP;
    return type == EVENT_TYPE_GVG ? TeamData::TYPE_GVG : TeamData::TYPE_NONE;
}

int EventRef::getCurrencyID() const {
    if (type == EVENT_TYPE_PVP)
        return CurrencyRef::CURRENCY_TICKETS;
    return type == EVENT_TYPE_GVG ? CurrencyRef::CURRENCY_BADGES : CurrencyRef::CURRENCY_TOKENS;
}

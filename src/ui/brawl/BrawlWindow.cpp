#include "ui/brawl/BrawlWindow.h"

#include "dalcs/BrawlDALC.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/TextKey.h"
#include "model/utility/SaveState.h"
#include "ui/brawl/BrawlCreateWindow.h"
#include "ui/brawl/BrawlFilterWindow.h"
#include "ui/brawl/BrawlSearchRoomTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/event/RefreshCooldown.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadList.h"

namespace {

constexpr int REFRESH_SECONDS = 3;

}  // namespace

BrawlWindow::BrawlWindow()
    : GameSpriteWindow("brawl/BrawlWindow"),
      list(placeList({.rowHeight = BrawlSearchRoomTile::HEIGHT})),
      _cooldown(make<RefreshCooldown>(*this, REFRESH_SECONDS)) {
    onPress("refreshBtn", &BrawlWindow::doSearch);
    onPress("filterBtn", [this] { DialogManager::showDialog(make<BrawlFilterWindow>(), {.parent = this}); });
    onPress("createBtn", [this] {
        DialogManager::showDialog(make<BrawlCreateWindow>(),
                                  {.parent = this, .currencies = {CurrencyRef::CURRENCY_ENERGY}});
    });
    listenForClose();
    doSearch();
}

BrawlWindow::~BrawlWindow() = default;

void BrawlWindow::doSearch() {
    _cooldown->restart();
    const SaveState& saved = saveState();
    const int id = me().id();
    const Ref<Request> search =
        BrawlDALC::doSearch(saved.getBrawlFilter(id), saved.getBrawlTierFilter(id), saved.getBrawlDifficultyFilter(id));
    loadList(*this, list, search, {}, "ui_no_rooms"_text(), [this](const Message& reply) { showRooms(reply); });
}

void BrawlWindow::showRooms(const Message& reply) {
    std::vector<Ref<BrawlRoom>> rooms = BrawlRoom::listFromMessage(reply);
    std::ranges::sort(rooms, std::greater(), [](const Ref<BrawlRoom>& room) {
        return std::tuple(room->tierRef.id, room->difficultyID, room->index);
    });
    list.setRows(rooms, [](const Ref<BrawlRoom>& room) { return make<BrawlSearchRoomTile>(*room); });
}

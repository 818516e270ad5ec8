#include "ui/gve/GvEEventZoneNodeWindow.h"

#include "dalcs/GvEDALC.h"
#include "hub/Activity.h"
#include "model/currency/CurrencyRef.h"
#include "model/event/GvEEventBook.h"
#include "model/gve/GvEEventZoneData.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "server/ErrorCode.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/event/BonusDropdown.h"
#include "ui/event/DifficultyDropdown.h"
#include "ui/gve/GvEEventWindow.h"
#include "ui/gve/GvEEventZoneWindow.h"
#include "ui/item/ItemRow.h"
#include "ui/team/TeamOpeners.h"
#include "ui/utility/FillBar.h"

GvEEventZoneNodeWindow::GvEEventZoneNodeWindow(const Ref<GvEEventRef>& eventRef, const Ref<GvEZoneNodeRef>& nodeRef)
    : GameSpriteWindow("gve/GvEEventZoneNodeWindow"),
      _eventRef(eventRef),
      _nodeRef(nodeRef),
      _cooldown(make<RefreshCooldown>(*this)),
      _bonus(place("cost", make<BonusDropdown>(eventRef->type, eventRef, GvEEventWindow::BONUS))) {
    showText("nameTxt", nodeRef->name());
    place("currency", make<CurrencyTile>(&me(), CurrencyRef::CURRENCY_BADGES));
    for (const Ref<ItemIcon>& icon : addItemRow(*this, "placeholderRewards", nodeRef->rewards))
        icon->showComparison();
    // The back key does not close this window.
    onPress("closeBtn", [this] { scrollOut(); });
    onPress("refreshBtn", &GvEEventZoneNodeWindow::requestNodeData);
    onPress("consumablesBtn", [] { showEntryConsumables(EventRef::EVENT_TYPE_GVE); });
    onPress(enterBtn, &GvEEventZoneNodeWindow::selectTeam);
    _bonus.on(Event::CHANGE, this, [] {
        if (GvEEventWindow* window = DialogManager::find<GvEEventWindow>())
            window->updateBonusDropdown();
    });
    requestNodeData();
}

GvEEventZoneNodeWindow::~GvEEventZoneNodeWindow() = default;

void GvEEventZoneNodeWindow::requestNodeData() {
    if (_progress->pending())
        return;
    Util::disableObject(&enterBtn);
    showState(0, 0);
    _cooldown->restart();
    _progress->ask([this] { return GvEDALC::doEventZoneNodeData(_eventRef->id, _nodeRef->id); },
                   [this](const Message& reply) { onNodeData(reply); });
}

void GvEEventZoneNodeWindow::onNodeData(const Message& reply) {
    if (reply.has(wire::ERROR_CODE))
        return showErrorCode(reply.get(wire::ERROR_CODE));
    const GvEEventZoneData zoneData(reply);
    if (GvEEventZoneWindow* map = DialogManager::find<GvEEventZoneWindow>())
        map->setZoneData(zoneData);
    showState(zoneData.getNodePoints(_nodeRef->id), reply.get(wire::EVENT_DIFFICULTY));
    Util::enableObject(&enterBtn);
}

void GvEEventZoneNodeWindow::showState(int points, int difficulty) {
    constexpr EventSetting SETTING{&SaveState::getGvEEventDifficulty, &SaveState::setGvEEventDifficulty};
    const int shown = std::max(0, std::min(points, _nodeRef->points));
    fillBar(part<Clip>("progressBar"), double(shown) / std::max(_nodeRef->points, 1));
    showText("progressTxt", Util::numberFormat(shown) + " / " + Util::numberFormat(_nodeRef->points));
    const DifficultyDropdown::Options options{.title = lang::UI_DIFFICULTY(),
                                              .setting = SETTING,
                                              .highest = difficulty,
                                              .preselected = SETTING.read(),
                                              .step = VariableBook::gveEventDifficultyIntervals()};
    _difficulty = &place("difficulty", make<DifficultyDropdown>(options));
}

bool GvEEventZoneNodeWindow::allowEnter() const {
    if (GvEEventBook::getCurrentEventRef() != _eventRef) {
        showErrorCode(ErrorCode::EVENT_NOT_ACTIVE);
        return false;
    }
    return _bonus.checkCost() && checkOutOfAction() && _difficulty->checkChosen();
}

void GvEEventZoneNodeWindow::selectTeam() {
    if (allowEnter())
        showTeamWindow(*this, _eventRef->getTeamType(), _eventRef->teamRules,
                       [this](const Teammates& team) { enter(team, false); });
}

void GvEEventZoneNodeWindow::enter(const Teammates& teammates, bool confirmed) {
    if (!allowEnter())
        return;
    const auto failed = [=, this](int code) {
        showGuildEntryRefusal(*this, code, [=, this] { enter(teammates, true); });
    };
    const int nodeID = _nodeRef->id;
    ask(*this, GvEDALC::doEventEnter(nodeID, _difficulty->difficulty(), _bonus.bonusID(), teammates, confirmed),
        {.disable = false,
         .always = [](const Message& reply) { me().checkTimerChanges(reply); },
         .apply = [nodeID](const Message&) { mine<RecentGvENode>().nodeID = nodeID; },
         .failed = failed});
}

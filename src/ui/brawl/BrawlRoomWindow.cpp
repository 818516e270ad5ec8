#include "ui/brawl/BrawlRoomWindow.h"

#include "dalcs/BrawlDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/variable/VariableBook.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/brawl/BrawlRoomInviteWindow.h"
#include "ui/brawl/BrawlRoomSlotTile.h"
#include "ui/chat/ChatBox.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/DragSwap.h"
#include "ui/utility/ListView.h"

namespace {

class BrawlRoomChatBox : public ChatBox {
public:
    BrawlRoomChatBox()
        : ChatBox("brawl/BrawlRoomChatBox", VariableBook::worldChatMessageLimit(), VariableBook::worldChatInputLength(),
                  false) {}

private:
    void doMessage(const std::string& text) override { BrawlDALC::doMessage(text); }
};

BrawlRoomSlotTile& asSlotTile(DisplayObject& item) {
    return static_cast<BrawlRoomSlotTile&>(item);
}

}  // namespace

BrawlRoomWindow::BrawlRoomWindow(const Ref<BrawlRoom>& room)
    : GameSpriteWindow("brawl/BrawlRoomWindow"),
      room(room),
      list(placeList({.rowHeight = BrawlRoomSlotTile::HEIGHT})),
      chatBox(place("chatBox", make<BrawlRoomChatBox>())),
      privateBox(place("private", make<CheckBox>(lang::UI_PRIVATE(), false, false))),
      _drag(makeDrag()) {
    showText("nameTxt", room->brawlRef->name());
    showText("tierTxt", room->tierRef.name());
    showText("difficultyTxt", room->difficultyRef->coloredName());
    showText("energyTxt", Util::numberFormat(room->difficultyRef->energy));
    listenForPresses();
    listenForPushes();
    update();
}

BrawlRoomWindow::~BrawlRoomWindow() = default;

bool BrawlRoomWindow::leads() const {
    return room->leader() == me().id();
}

void BrawlRoomWindow::listenForPresses() {
    onPress("startBtn", &BrawlRoomWindow::doStartConfirm);
    onPress("readyBtn", [this] { ask(*this, BrawlDALC::doReady(true)); });
    onPress("unreadyBtn", [this] { ask(*this, BrawlDALC::doReady(false)); });
    onPress("closeBtn", &BrawlRoomWindow::doLeaveConfirm);
    listenForBack(this, &BrawlRoomWindow::doLeaveConfirm);
    onPress("energyBtn", [] { showServices(ServiceTab::ENERGY); });
    onPress("statsBG", [] { inform(lang::UI_STATS(), lang::UI_TOTAL_STATS()); });
    for (const char* name : {"energyBtn", "statsBG"}) {
        part<DisplayObject>(name).setHandCursor(true);
        lightUp(part<DisplayObject>(name), 0.15);
    }
    for (const char* name : {"energyTxt", "statsTxt"})
        part<DisplayObject>(name).setMouseEnabled(false);
    privateBox.on(Event::SELECT, this,
                  [this] { ask(*this, BrawlDALC::doRules(BrawlRules{.isPublic = privateBox.checked()})); });
}

void BrawlRoomWindow::listenForPushes() {
    BrawlDALC::on(BrawlDALC::CHANGE, this, [this](const Message& record) {
        if (const Ref<BrawlRoom> newer = BrawlRoom::fromMessage(record))
            room->checkChanges(*newer);
        update();
    });
    BrawlDALC::on(BrawlDALC::MESSAGE, this, [this](const Message& line) {
        if (const std::optional<ChatData> data = ChatData::fromMessage(line))
            chatBox.parseData(*data);
    });
    BrawlDALC::on(BrawlDALC::REMOVED, this, [this](const Message&) { onRemovedFromRoom(); });
    BrawlDALC::on(BrawlDALC::BEGIN, this, [](const Message& counters) { me().checkTimerChanges(counters); });
}

Ref<DragSwap> BrawlRoomWindow::makeDrag() {
    constexpr int DRAG_THRESHOLD = 5;
    return make<DragSwap>(DragSwap::Options{
        .threshold = DRAG_THRESHOLD,
        .centered = false,
        .swapped = [this](auto& dragged, auto& target) { doSwap(asSlotTile(dragged).slot, asSlotTile(target).slot); },
        .clicked =
            [this](DisplayObject& item) {
                if (leads())
                    asSlotTile(item).pressFrame();
            },
        .movable = [this](DisplayObject& item) { return leads() && room->slots()[asSlotTile(item).slot]; },
        .dragging =
            [this](DisplayObject& item, bool) {
                list.scrollBar().stopSwipe();
                Util::adjustBrightness(&asSlotTile(item).frame, 0);
            }});
}

void BrawlRoomWindow::createTiles() {
    _drag->clear();
    _tiles.clear();
    for (int slot = 0; slot < int(room->slots().size()); ++slot) {
        BrawlRoomSlotTile& tile = *_tiles.emplace_back(make<BrawlRoomSlotTile>(*this, slot));
        _drag->add(tile, tile.frame);
    }
    list.setTiles(_tiles);
}

void BrawlRoomWindow::update() {
    if (_tiles.size() != room->slots().size())
        createTiles();
    for (const Ref<BrawlRoomSlotTile>& tile : _tiles)
        tile->update();
    updateButtons();
    showText("statsTxt", Util::numberFormat(room->getTotalStats(), false));
    privateBox.setChecked(!room->rules().isPublic, false);
    leads() ? privateBox.enable() : privateBox.disable();
}

// Just before the player is removed, a record may lack his slot. The buttons then stay as they are.
void BrawlRoomWindow::updateButtons() {
    const BrawlPlayer* own = room->getPlayer(me().id());
    if (!own)
        return;
    // A member who becomes the leader may still be marked as ready.
    const bool committed = !leads() && own->ready;
    showPart("startBtn", leads());
    showPart("readyBtn", !leads() && !committed);
    showPart("unreadyBtn", committed);
    Util::setObjectEnabled(&part<DisplayObject>("startBtn"), room->getReady());
    DisplayObject& closeBtn = part<DisplayObject>("closeBtn");
    closeBtn.setMouseEnabled(!committed);
    // It is not faded, or the window's golden corner would shine through.
    Util::adjustColor(&closeBtn, committed ? 0.6 : 0);
}

void BrawlRoomWindow::doSwap(int first, int second) {
    std::vector<int> order = room->getPlayerOrder();
    std::swap(order.at(first), order.at(second));
    ask(*this, BrawlDALC::doOrder(order));
}

void BrawlRoomWindow::showInvitations() {
    DialogManager::showDialog(make<BrawlRoomInviteWindow>(room), {.parent = this});
}

void BrawlRoomWindow::doStartConfirm() {
    const auto start = [this] { ask(*this, BrawlDALC::doStart()); };
    const auto applies = [this] { return room->getReady() && !room->isFull(); };
    if (room->isFull())
        start();
    else
        showQuestion(lang::UI_CONFIRM(), lang::UI_TEAM_NOT_FULL_CONFIRM(), start, applies);
}

void BrawlRoomWindow::doKickConfirm(const CharacterData& player) {
    const auto applies = [this, charID = player.charID] { return room->getPlayer(charID) != nullptr; };
    const auto kick = [this, charID = player.charID] { ask(*this, BrawlDALC::doKick(charID)); };
    const std::string name = Util::orQuestionMarks(Util::verbatim(player.name));
    showQuestion(lang::UI_KICK(), lang::UI_BRAWL_KICK_CONFIRM({name, lang::UI_BRAWL()}), kick, applies);
}

void BrawlRoomWindow::doLeaveConfirm() {
    showQuestion(lang::UI_EXIT(), lang::BATTLE_EXIT_CONFIRM(), [this] { leave(); });
}

// The room stays after a refusal. The server may not know it any more, so a second refusal closes it.
void BrawlRoomWindow::leave() {
    const auto failed = [this](int errorCode) {
        if (std::exchange(_leaveRefused, true))
            close();
        showErrorCode(errorCode);
    };
    ask(*this, BrawlDALC::doLeave(), {.show = [this](const Message&) { close(); }, .failed = failed});
}

void BrawlRoomWindow::showQuestion(const std::string& title, const std::string& text, std::function<void()> onYes,
                                   std::function<bool()> applies) {
    closeQuestion();
    _question = confirm(this, title, text, std::move(onYes));
    room->on(Event::CHANGE, _question.get(), [this, applies = std::move(applies)] {
        if (applies && !applies())
            closeQuestion();
    });
}

void BrawlRoomWindow::closeQuestion() {
    if (_question && _question->stage())
        _question->scrollOut();
}

void BrawlRoomWindow::onRemovedFromRoom() {
    close();
    inform(lang::UI_CONFIRM(), lang::UI_BRAWL_REMOVED_CONFIRM({lang::UI_BRAWL()}));
}

void BrawlRoomWindow::close() {
    // A change of scene may have cleared the dialogs, and this one is only still sliding out.
    if (DialogManager::find<BrawlRoomWindow>() != this)
        return;
    closeQuestion();
    if (BrawlRoomInviteWindow* invitations = DialogManager::find<BrawlRoomInviteWindow>();
        invitations && !invitations->scrollingOut()) {
        // Hidden behind it, the window cannot slide out, and must not be brought back.
        remove();
        invitations->scrollOut();
    } else {
        scrollOut();
    }
    showBrawlWindow();
}

void BrawlRoomWindow::remove() {
    GameSpriteWindow::remove();
    cancelCallbacks(this);
}

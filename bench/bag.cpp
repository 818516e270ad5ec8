// Opening the character window up to its first picture, and scrolling its bag: 2,000 stacks beside 50.
#include <GLES2/gl2.h>
#include <fmt/format.h>

#include "bench/Compare.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/equipment/EquipmentBook.h"
#include "model/xml/XMLDocument.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"
#include "tools/player/Player.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/utility/ListView.h"

namespace {

constexpr int MANY = 2000, FEW = 50, ROUNDS = 40, SCROLLED_ROWS = 6;

// As many different pieces as a grown game has. The world's own stay alive with whoever wears them.
std::vector<Ref<EquipmentRef>> makePieces() {
    const char* const rarities[] = {"common", "fine", "rare", "epic"};
    const char* const icons[] = {"sword", "axe", "bow", "staff", "sword-grand"};
    std::string rows;
    for (int id = 1; id <= MANY; ++id)
        rows += fmt::format(
            R"(<equipment id="{}" type="mainhand" name="equipment_dagger_name" icon="{}.png" rarity="{}" power="{}"/>)",
            id, icons[id % 5], rarities[id % 4], id * 37 % 101);
    EquipmentBook::init(XMLDocument("<data>" + rows + "</data>").root());
    return EquipmentBook::rows();
}

}  // namespace

int main() {
    // Mesa draws on this thread, so that its time counts.
    setenv("LP_NUM_THREADS", "0", 0);
    setLogSink([](const std::string&) {});
    TownPlayer player;
    const std::vector<Ref<EquipmentRef>> pieces = makePieces();
    const auto fillBag = [&](int count) {
        DialogManager::clearDialogs({});
        for (const ItemData& stack : ItemDatas(me().inventory->items()))
            me().inventory->setItemQty({stack.itemRef, 0});
        for (int i = 0; i < count; ++i)
            me().inventory->setItemQty({pieces[i], 1});
        player.step(0.1);
    };
    const auto drawFrame = [&] {
        RunClock::step(33);
        player.application().pass(true);
        glFinish();
    };
    // The window is transparent in its first frame.
    const auto open = [&](int count) {
        fillBag(count);
        return processorTimeOf([&] {
            showCharacterWindow();
            drawFrame();
            drawFrame();
        });
    };
    const auto scroll = [&](int count) {
        open(count);
        player.step(1);
        ListView& list = player.get<ListView>("CharacterInventoryPanel/list");
        return processorTimeOf([&] {
            for (int row = 1; row <= SCROLLED_ROWS; ++row) {
                list.scrollToTile(row * list.columns());
                drawFrame();
            }
        });
    };
    compare(
        ROUNDS / 4, [&] { return scroll(MANY); }, [&] { return scroll(FEW); })
        .print("scrolling");
    compare(
        ROUNDS, [&] { return open(MANY); }, [&] { return open(FEW); })
        .print("bag");
}

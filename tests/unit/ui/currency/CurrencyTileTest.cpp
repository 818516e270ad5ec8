/*
 * Follows the text of a currency tile while a stepped clock moves. The fixture gives the character
 * one energy and a running countdown; pass then moves clock and timers together. On platform 1
 * value and time alternate, on platform 0 the pointer decides.
 */
#include "ui/currency/CurrencyTile.h"

#include "../../model/BookTest.h"
#include "Main.h"
#include "model/character/Character.h"
#include "model/character/Counter.h"
#include "model/currency/CurrencyRef.h"
#include "model/platform/AppInfo.h"
#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"

namespace {

struct CurrencyTileTest : BookTest {
    CurrencyTileTest() {
        RunClock::step(0);
        read<VariableBook>(
            "<variables><energyMax>3</energyMax><energyIncrease>2</energyIncrease><energyGain>1</energyGain>"
            "<energyCooldown>300000</energyCooldown></variables>");
        // The countdown starts with 200 seconds to go. After n seconds the tile reads 3:19 less n:
        // 3:15 after four, 3:13 after six.
        character = Character::fromMessage(Message()
                                               .put(ServerConstants::CHARACTER_ENERGY, 1)
                                               .put(ServerConstants::CHARACTER_ENERGY_MILLISECONDS, -200'000));
    }
    ~CurrencyTileTest() override {
        character->clear();
        AppInfo::clear();
        Timers::clear();
        RunClock::reset();
    }

    Ref<CurrencyTile> tile(int currency) { return make<CurrencyTile>(character, currency); }
    static std::string text(const Ref<CurrencyTile>& tile) { return tile->part<TextField>("valueTxt").text(); }
    static void pass(int seconds) {
        // Timers run after each single second, so a tile that changes by the second sees each tick
        // and not one long jump.
        for (; seconds > 0; --seconds) {
            RunClock::step(1000);
            Timers::run();
        }
    }

    Ref<Character> character;
};

TEST_F(CurrencyTileTest, OnPhonesTheValueAndTheTimeTakeTurns) {
    AppInfo::init({{"platform", "1"}}, "");
    const Ref<CurrencyTile> energy = tile(CurrencyRef::CURRENCY_ENERGY);
    EXPECT_EQ(text(energy), "1/3");
    pass(4);
    EXPECT_EQ(text(energy), "3:15");
    pass(2);
    EXPECT_EQ(text(energy), "3:13");
    character->setLevel(2);
    // Level 2 adds the increase of 2 to the maximum of 3.
    EXPECT_EQ(text(energy), "1/5") << "a change is seen at once";
    pass(4);
    // Seven is above the maximum of 5, so there is no time to wait for and the value stays when
    // the time would have had its turn.
    character->energy->setValue(7);
    pass(4);
    EXPECT_EQ(text(energy), "7/5");
    // A cleared tile must ignore both the new value and the passing seconds.
    energy->clear();
    character->energy->setValue(0);
    pass(10);
    EXPECT_EQ(text(energy), "7/5") << "it has gone";
}

TEST_F(CurrencyTileTest, WithAMouseTheTimeShowsUnderThePointer) {
    AppInfo::init({{"platform", "0"}}, "");
    const Ref<CurrencyTile> energy = tile(CurrencyRef::CURRENCY_ENERGY);
    pass(5);
    EXPECT_EQ(text(energy), "1/3");
    energy->dispatchEvent(MouseEvent(MouseEvent::OVER));
    EXPECT_EQ(text(energy), "3:14");
    pass(1);
    EXPECT_EQ(text(energy), "3:13");
    energy->dispatchEvent(MouseEvent(MouseEvent::OUT));
    EXPECT_EQ(text(energy), "1/3");

    const Ref<CurrencyTile> gold = tile(CurrencyRef::CURRENCY_GOLD);
    character->setGold(999'999);
    EXPECT_EQ(text(gold), "999,999");
}

}  // namespace

#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityBook.h"
#include "model/ability/AbilityPositionRef.h"

#include "model/battle/BattleBook.h"
#include "model/variable/VariableBook.h"
#include "tests/unit/model/BookTest.h"

namespace {

using AbilityBookTest = BookTest;

TEST_F(AbilityBookTest, NumbersActionsAcrossAbilitiesAndResolvesLinksInAnyOrder) {
    read<BattleBook>(R"(<projectiles><projectile link="Arrow" trailEffect="SPARK"/></projectiles>
                        <effects><effect link="spark" minSize="2.5" startColor="nonsense"/></effects>)");
    read<AbilityBook>(R"(<abilities link="Bow" links="last, first,FIRST"/>
                         <ability link="first" position="NEAR"><action/><action projectile="arrow"/></ability>
                         <ability link="idle"/>
                         <ability link="last"><action value="7" effectEnd="unknown"/></ability>
                         <position link="near" type="TargetFront" endSpeedScale="false"/>)");
    EXPECT_EQ(AbilityBook::lookupAbilities("Bow"), AbilityBook::lookupIDs({2, 0}));
    EXPECT_EQ(AbilityBook::lookupAction(2), &AbilityBook::lookup(2)->actions[0]) << "past one without actions";
    EXPECT_EQ(AbilityBook::lookupAction(2)->id, 2);
    for (int id : {-1, 3})
        EXPECT_EQ(AbilityBook::lookupAction(id), nullptr);

    const Ref<AbilityPositionRef> position = AbilityBook::lookup(0)->position;
    ASSERT_TRUE(position);
    EXPECT_EQ(position->type, AbilityPositionRef::POSITION_TARGET_FRONT);
    EXPECT_TRUE(position->start.speedScale && !position->end.speedScale);

    const ParticleSettings& trail = AbilityBook::lookupAction(1)->projectileRef->trailEffectRef->settings;
    EXPECT_EQ(trail.size.min, 2);
    EXPECT_EQ(trail.startColor, 0u);
}

TEST_F(AbilityBookTest, CostsAreCutAndNotchesRounded) {
    read<VariableBook>("<variables><battleMeterMax>100</battleMeterMax></variables>");
    const struct {
        const char* meter;
        int cost, notches;
    } cases[] = {{"-1", 0, 0}, {"0.12", 12, 0}, {"0.25", 25, 1}, {"0.63", 63, 3}, {"0.999", 99, 4}, {"1.5", 100, 4}};
    for (const auto& [meter, cost, notches] : cases) {
        read<AbilityBook>(std::string("<ability meter='") + meter + "'/>");
        EXPECT_EQ(AbilityBook::lookup(0)->meterCost(), cost) << meter;
        EXPECT_EQ(AbilityBook::lookup(0)->meterNotches(), notches) << meter;
    }
}

}  // namespace

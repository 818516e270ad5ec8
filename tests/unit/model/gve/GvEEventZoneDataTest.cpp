// Which nodes of an expedition a guild's points open.

#include <gtest/gtest.h>

#include "model/gve/GvEEventZoneData.h"
#include "model/gve/GvEZoneRef.h"
#include "model/xml/XMLDocument.h"
#include "server/GvEConstants.h"

TEST(GvEEventZoneData, OpensANodeByAllThatItRequiresAndOneThatUnlocksIt) {
    // Node 77 does not exist and is ignored among the required ones, while the unknown 3 never
    // unlocks node 6. The last two nodes have no conditions, like node 0, yet their ids keep them
    // out of every result.
    const XMLDocument document(R"(<zone><nodes>
        <node id="0"/>
        <node id="1" points="10" requiredNodes="0,77"/>
        <node id="2" points="10" requiredNodes="1"/>
        <node id="4" points="10" unlockNodes="1,2"/>
        <node id="5" points="10" requiredNodes="1,2" unlockNodes="4,6"/>
        <node id="6" points="10" unlockNodes="3"/>
        <node id="-1"/>
        <node id="2000000000"/>
    </nodes></zone>)");
    const Ref<GvEZoneRef> zone = make<GvEZoneRef>(1, document.root());
    // The position in points is the node id, and a missing entry counts as zero. In the fourth
    // case node 4 is complete and could unlock 5, but 2 is still required; in the last both
    // conditions hold.
    const struct {
        std::vector<int> points, open;
    } cases[] = {
        {{}, {0, 1}},
        {{0, 9}, {0, 1}},
        {{0, 10}, {0, 1, 2, 4}},
        {{0, 10, 0, 0, 10}, {0, 1, 2, 4}},
        // Points under an id that is no node open nothing.
        {{0, 10, 10, 99}, {0, 1, 2, 4}},
        {{0, 10, 10, 0, 25}, {0, 1, 2, 4, 5}},
    };
    for (const auto& [points, open] : cases) {
        const GvEEventZoneData progress(Message().put(ServerConstants::GVE_EVENT_NODE_POINTS, points));
        std::vector<int> found;
        for (const Ref<GvEZoneNodeRef>& node : zone->nodes())
            if (progress.nodeIsUnlocked(*zone, *node))
                found.push_back(node->id);
        EXPECT_EQ(found, open) << testing::PrintToString(points);
    }
}

// Brawl rooms, in which players gather for a fight.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/BrawlConstants.h"
#include "server/ChatConstants.h"

// Commands with fixed arguments are constant Command objects, while those with defaults, optional
// fields or templates are functions. Either way a call counts as the player's activity; only the
// Command objects also offer quietly().
class BrawlDALC : public BaseDALC<BRAWL_DALC, BrawlCommand> {
public:
    using enum BrawlCommand;

    // The difficulty is named by its id among all brawls' difficulties, while doSearch() takes its place in the tier.
    template <class Rules>
    static Ref<Request> doCreate(int brawlID, int tierID, int difficultyID, const Rules& rules) {
        // The rules' own fields are put beside the three ids in the same message, so toMessage()
        // of the rules must not use the keys of those ids.
        return send(BrawlCommand::CREATE, Message()
                                              .put(wire::BRAWL_ID, brawlID)
                                              .put(wire::BRAWL_TIER_ID, tierID)
                                              .put(wire::BRAWL_TIER_DIFFICULTY_ID, difficultyID)
                                              .add(written(rules)));
    }
    // Takes any object with a toMessage(), as doCreate() does, and sends nothing but what that
    // writes.
    template <class Rules>
    static Ref<Request> doRules(const Rules& rules) {
        return send(BrawlCommand::RULES, written(rules));
    }
    // -1 stands for any.
    static Ref<Request> doSearch(int brawlID = -1, int tierID = -1, int difficultyID = -1) {
        // All three keys are always sent, so a search for brawl 3 alone carries 3, -1 and -1.
        return request(SEARCH, wire::BRAWL_ID, wire::BRAWL_TIER_ID, wire::BRAWL_TIER_DIFFICULTY_ID)(brawlID, tierID,
                                                                                                    difficultyID);
    }
    static Ref<Request> doJoin(int index, bool invited = false) {
        return request(JOIN, wire::BRAWL_INDEX, wire::BRAWL_INVITED)(index, invited);
    }
    static constexpr auto doRejoin = request(REJOIN);
    static constexpr auto doLeave = request(LEAVE);
    static constexpr auto doStart = request(START);
    static constexpr auto doReady = request(READY, wire::BRAWL_READY);
    static constexpr auto doKick = request(KICK, wire::CHARACTER_ID);
    // The character in each place, 0 where there is none.
    static constexpr auto doOrder = request(ORDER, wire::BRAWL_PLAYERS.as<std::vector<int>>());
    static constexpr auto doMessage = request(MESSAGE, wire::CHAT_MESSAGE);
    // The id is sent in any case, the name only if it is not empty.
    static Ref<Request> doInvite(int charID, const std::string& name = {}) {
        return send(INVITE, Message().put(wire::CHARACTER_ID, charID).putIf(!name.empty(), wire::CHARACTER_NAME, name));
    }
};

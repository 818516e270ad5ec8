// How a guild has furnished its hall.
#pragma once

#include <map>

#include "model/guild/GuildBook.h"
#include "runtime/net/Message.h"

class GuildHallCosmeticRef;

class GuildHallData : public Object {
public:
    // Null for a message without a guild.
    static Ref<GuildHallData> fromMessage(const Message& message);
    explicit GuildHallData(const Message& message);

    const int guildID;

    // The decoration that the guild has chosen of a kind, by the link of that; the first one if it has not chosen.
    Ref<GuildHallCosmeticRef> getCosmeticRef(const std::string& type) const;
    // The id of the chosen decoration for each id of a kind.
    const std::vector<int>& cosmetics() const { return _cosmetics; }
    // A choice of the player. Until it is sent, nothing replaces it.
    void setCosmetic(int type, int cosmetic);
    void markSent();
    // Takes over the player's choices that are newer than this data. An answer to one of his `own` changes may be older
    // than what he has sent since; what others choose replaces all that has been sent, for it may have been refused.
    void keepChoices(const GuildHallData& former, bool own);
    // Its throne and what stands in the rooms on both sides, as far as it has them.
    const std::vector<Ref<GuildItemRef>>& getItems() const { return _items; }
    bool getEquipped(const ItemRef& item) const {
        return std::ranges::any_of(_items, [&item](const Ref<GuildItemRef>& each) { return each.get() == &item; });
    }

private:
    std::vector<int> _cosmetics;
    // Whether the player's choices have been sent, by the id of the kind. Ends when the server shows them.
    std::map<int, bool> _sent;
    const std::vector<Ref<GuildItemRef>> _items;
};

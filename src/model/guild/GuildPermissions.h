// What each rank of a guild may do, while it is being edited.
#pragma once

#include "server/GuildConstants.h"

class GuildPermissions {
public:
    struct Rank {
        void toMessage(Message& message) const { message.put(ServerConstants::GUILD_RANK_PERMISSIONS, flags); }

        // By Guild::Permission.
        std::vector<bool> flags;
    };

    GuildPermissions() = default;
    explicit GuildPermissions(const Message& reply) {
        for (const Message& rank : reply.get(ServerConstants::GUILD_PERMISSIONS.as<Messages>()))
            _ranks.push_back({rank.get(ServerConstants::GUILD_RANK_PERMISSIONS)});
    }

    // Outside the table flags read as false, and writes are ignored.
    bool getRankPermission(int rank, int permission) const {
        return has(rank, permission) && _ranks[rank].flags[permission];
    }
    void setRankPermission(int rank, int permission, bool flag) {
        if (!has(rank, permission))
            return;
        _ranks[rank].flags[permission] = flag;
        _changed = true;
    }
    // Whether a flag has been written, even with the value that it had.
    bool changed() const { return _changed; }
    const std::vector<Rank>& ranks() const { return _ranks; }

private:
    bool has(int rank, int permission) const {
        return std::size_t(rank) < _ranks.size() && std::size_t(permission) < _ranks[rank].flags.size();
    }

    std::vector<Rank> _ranks;
    bool _changed = false;
};

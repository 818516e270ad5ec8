// Where the world is to push something or to answer badly: a command, a whole family of requests, or an action in a
// room. The family follows from the type of the command, except for the three that share theirs:
//
//   player.push(GuildCommand::UPDATE_PERKS, Message().put(GUILD_PERKS, {2, 1}));
//   player.refuse(DungeonAction::OBJECT_ACTIVATE, ErrorCode::BATTLES_DISABLED);
//   player.drop({RIFT_DALC, RunCommand::EVENT_STATS});
#pragma once

#include <string>

#include "server/Family.h"

// Declared only, so that a new command doesn't rebuild every test.
enum class AdminCommand : int;
enum class BattleCommand : int;
enum class BrawlCommand : int;
enum class CharacterCommand : int;
enum class ChatCommand : int;
enum class FishingCommand : int;
enum class FriendCommand : int;
enum class GameCommand : int;
enum class GuildCommand : int;
enum class GvECommand : int;
enum class GvGCommand : int;
enum class LeaderboardCommand : int;
enum class MerchantCommand : int;
enum class PvPCommand : int;
enum class RunCommand : int;
enum class UserCommand : int;
enum class DungeonAction : int;
enum class InstanceAction : int;

class Place {
public:
    Place(AdminCommand command) : Place(ADMIN_DALC, int(command)) {}
    Place(BattleCommand command) : Place(BATTLE_DALC, int(command)) {}
    Place(BrawlCommand command) : Place(BRAWL_DALC, int(command)) {}
    Place(CharacterCommand command) : Place(CHARACTER_DALC, int(command)) {}
    Place(ChatCommand command) : Place(CHAT_DALC, int(command)) {}
    Place(FishingCommand command) : Place(FISHING_DALC, int(command)) {}
    Place(FriendCommand command) : Place(FRIEND_DALC, int(command)) {}
    Place(GameCommand command) : Place(GAME_DALC, int(command)) {}
    Place(GuildCommand command) : Place(GUILD_DALC, int(command)) {}
    Place(GvECommand command) : Place(GVE_DALC, int(command)) {}
    Place(GvGCommand command) : Place(GVG_DALC, int(command)) {}
    Place(LeaderboardCommand command) : Place(LEADERBOARD_DALC, int(command)) {}
    Place(MerchantCommand command) : Place(MERCHANT_DALC, int(command)) {}
    Place(PvPCommand command) : Place(PVP_DALC, int(command)) {}
    Place(UserCommand command) : Place(USER_DALC, int(command)) {}
    Place(Family family, RunCommand command) : Place(family, int(command)) {}
    Place(Family family) : _family(std::to_string(family)) {}
    Place(DungeonAction action) : _family("room"), _command(std::to_string(int(action))) {}
    Place(InstanceAction action) : _family("room"), _command(std::to_string(int(action))) {}

    // As the console's faults name it, such as 4.1, and as its push does: 4 1.
    std::string forFault() const { return _command.empty() ? _family : _family + "." + _command; }
    std::string forPush() const { return _family + " " + _command; }

private:
    Place(Family family, int command) : _family(std::to_string(family)), _command(std::to_string(command)) {}

    std::string _family, _command;
};

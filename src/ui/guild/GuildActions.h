// The requests about joining guilds that profiles, banners and the guild windows share.
#pragma once

#include <string>

class Message;

void doGuildInviteAccept(int guildID);
void doGuildInviteDecline(int guildID);
void doGuildInviteByID(int charID);
void doGuildInviteByName(const std::string& name);
void doGuildApply(int guildID);

// Makes the membership in `record` the character's; a record without a guild leaves the character without one.
void setGuildMembership(const Message& record);
// Takes the membership of a successful reply. Returns false, and changes nothing, if the reply names no guild.
bool joinGuild(const Message& reply);

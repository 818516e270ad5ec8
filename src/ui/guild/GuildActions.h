// The requests about joining guilds that profiles, banners and the guild windows share.
#pragma once

#include <string>

class Message;

void doGuildInviteAccept(int guildID);
void doGuildInviteDecline(int guildID);
void doGuildInviteByID(int charID);
void doGuildInviteByName(const std::string& name);
void doGuildApply(int guildID);

// Makes the membership in `record` the character's, or ends it if the record names no guild. Returns whether there is
// one now.
bool setGuildMembership(const Message& record);
// Calls setGuildMembership() for a guild that may have other members, and asks which of them are online.
void enterExistingGuild(const Message& record);

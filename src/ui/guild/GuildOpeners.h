// Opens the guild window from anywhere in the game.
#pragma once

#include "runtime/base/Object.h"

class GuildData;

// A marker base of the windows that make way for a new guild window when the player joins or leaves a guild.
struct MembershipBound {};

// A player without a guild gets the window that finds one.
void showGuildWindow(int tab = 0, bool scroll = true);
// After joining or leaving: replaces open guild windows by the one that fits the membership now.
void reopenGuildWindows();
void showGuildInventoryWindow(const Ref<GuildData>& guildData);
bool isGuildApplicationWindowOpen();
// Takes a guild out of the list of invitations, if that is open.
void removeListedGuildInvite(int guildID);

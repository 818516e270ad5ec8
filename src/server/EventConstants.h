// What the records of all timed events share.
#pragma once

#include "server/ServerConstants.h"

namespace ServerConstants {

// Timed events: rank, points, history, targets, dates, type, difficulty and the guild's rank and points.
inline constexpr IntKey EVENT_ID = "eve0";
inline constexpr IntKey EVENT_RANK = "eve1";
inline constexpr IntKey EVENT_POINTS = "eve2";
inline constexpr ObjectsKey EVENT_HISTORY = "eve3";
inline constexpr IntKey EVENT_HISTORY_ID = "eve4";
inline constexpr IntKey EVENT_POINTS_WIN = "eve5";
inline constexpr IntKey EVENT_POINTS_LOSE = "eve6";
inline constexpr ObjectsKey EVENT_TARGETS = "eve7";
inline constexpr StringKey EVENT_DATE = "eve8";
inline constexpr IntKey EVENT_TYPE = "eve9";
inline constexpr IntKey EVENT_HIGHEST = "eve10";
inline constexpr IntKey EVENT_DIFFICULTY = "eve11";
inline constexpr IntKey EVENT_GUILD_RANK = "eve12";
inline constexpr IntKey EVENT_GUILD_POINTS = "eve13";
inline constexpr UnusedKey EVENT_ALTERNATE = "eve14";

}  // namespace ServerConstants

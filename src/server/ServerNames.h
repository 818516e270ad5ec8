// The names by which the game server knows its zone and its extensions.
#pragma once

namespace ServerZones {
inline constexpr const char* SERVER = "Server";
}

namespace ServerExtensions {
// Every request family, at the level of the zone.
inline constexpr const char* SERVER_EXTENSION = "ServerExtension";
// The room of a dungeon run, and those of the town, the guild hall and the fishing place.
inline constexpr const char* DUNGEON_EXTENSION = "DungeonExtension";
inline constexpr const char* INSTANCE_EXTENSION = "InstanceExtension";
}  // namespace ServerExtensions

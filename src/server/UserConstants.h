// Accounts, and the data tables.
#pragma once

#include "server/ServerConstants.h"

enum class UserCommand : int { LOGIN_PLATFORM = 1, LOGIN_EMAIL = 2, CREATE = 3, LOGOUT = 4, LOAD_XMLS = 5 };

namespace ServerConstants {

// User accounts: login names, passwords, platforms, ids, tokens, online state, device system, language and address.
inline constexpr StringKey USER_NAME = "use0";
inline constexpr StringKey USER_PASSWORD = "use1";
inline constexpr IntKey USER_PLATFORM = "use2";
inline constexpr StringKey USER_ID = "use3";
inline constexpr StringKey USER_TOKEN = "use4";
inline constexpr BoolKey USER_ONLINE = "use5";
inline constexpr ObjectsKey USERS = "use6";
inline constexpr StringKey USER_SYSTEM = "use7";
inline constexpr StringKey USER_LANGUAGE = "use8";
inline constexpr StringKey USER_IP_ADDRESS = "use9";
inline constexpr UnusedKey USER_ACTIVE = "use10";
inline constexpr UnusedKey USER_CURRENCY = "use11";

// The data tables sent by the server.
inline constexpr ObjectsKey XMLS = "xml0";
inline constexpr StringKey XML_NAME = "xml1";
inline constexpr BytesKey XML_DATA = "xml2";
inline constexpr BytesKey XML_LANG = "xml3";

}  // namespace ServerConstants

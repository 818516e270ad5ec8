// What a refused request means, in the player's language.
#pragma once

#include <string>

#include "server/ErrorCode.h"

namespace ErrorCode {

std::string getErrorMessage(int code);

}  // namespace ErrorCode

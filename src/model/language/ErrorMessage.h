// What a refused request means, in the player's language.
#pragma once

#include <string>

#include "server/ErrorCode.h"

namespace ErrorCode {

std::string getErrorMessage(int code);
// What is short when a request fails for that, by CurrencyRef; 0 for any other reason.
int getMissingCurrency(int code);

}  // namespace ErrorCode

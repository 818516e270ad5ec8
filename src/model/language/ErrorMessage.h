// What a refused request means, in the player's language.
#pragma once

#include <string>

#include "server/ErrorCode.h"

namespace ErrorCode {

std::string getErrorMessage(int code);
// The currency that was lacking, as an id of CurrencyRef; 0 for any other error.
int getMissingCurrency(int code);

}  // namespace ErrorCode

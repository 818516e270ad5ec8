#include "model/language/ErrorMessage.h"

#include "model/language/Language.h"
#include "model/language/LanguageLink.h"

std::string ErrorCode::getErrorMessage(int code) {
    return Language::getString(
        LanguageLink::compose(LanguageLink::ERROR_CODE_PREFIX, code, LanguageLink::ERROR_CODE_SUFFIX_DESC));
}

/*
 * Hashes text as the client does, with MD5 and the salt from the packaged settings, and holds the
 * token of a login against that hash.
 */
#include "localworld/game/Tokens.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <pugixml.hpp>
#include <span>

#include "localworld/game/Payments.h"
#include "localworld/game/Request.h"
#include "runtime/platform/Package.h"
#include "server/UserConstants.h"

namespace world {

std::string clientHash(const std::string& text) {
    pugi::xml_document settings;
    settings.load_string(packagedFile("Settings.xml").value_or("").c_str());
    const std::string salted = text + settings.document_element().child("server").attribute("salt").value();
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(salted.data(), salted.size(), digest, &size, EVP_md5(), nullptr);
    // Two lower-case hex digits for each byte, so MD5's 16 bytes become 32 characters.
    return fmt::format("{:02x}", fmt::join(std::span(digest, size), ""));
}

void checkToken(const Request& request) {
    using namespace ServerConstants;
    constexpr int PORTAL = 4;
    const int platform = request.get(USER_PLATFORM);
    const std::string& token = request.get(USER_TOKEN);
    const bool phone = platform == Payments::ANDROID || platform == Payments::IOS;
    // A phone's token must be the hash of the user's id directly followed by the name. Other
    // platforms from 4 up need some token, and those below need none.
    if (phone ? token != clientHash(request.get(USER_ID) + request.get(USER_NAME))
              : platform >= PORTAL && token.empty())
        throw Refusal{ErrorCode::LOGIN_ERROR};
}

}  // namespace world

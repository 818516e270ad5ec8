#include "model/xml/XMLBook.h"

#include <unordered_map>

#include "model/language/Language.h"
#include "model/platform/AppInfo.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"

namespace {

// Kept compressed. Each is unpacked and parsed when its book is built, so that only one is in memory at full size.
std::unordered_map<std::string, std::string> documents;

}  // namespace

bool XMLBook::fromMessage(const Message& reply) {
    clear();
    for (const Message& document : reply.get(ServerConstants::XMLS))
        documents[document.get(ServerConstants::XML_NAME)] = document.get(ServerConstants::XML_DATA).data;
    // The player may have chosen another language since the last login.
    Language::initClient(AppInfo::getLanguage());
    const XMLDocument language(uncompressString(reply.get(ServerConstants::XML_LANG).data));
    Language::init(language.root());
    return !documents.empty();
}

XMLDocument XMLBook::getXML(const std::string& name) {
    const auto found = documents.find(name);
    if (found == documents.end()) {
        warn(name + " does not exist!");
        return XMLDocument();
    }
    XMLDocument document(uncompressString(found->second));
    if (!document.root())
        warn(name + " cannot be read!");
    return document;
}

void XMLBook::clear() {
    documents.clear();
}

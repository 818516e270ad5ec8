// The reply with which a server delivers the data tables, as tests send it.
#pragma once

#include <string>

#include "runtime/net/Message.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"

// The documents are pairs of names and texts.
template <class Documents>
Message delivery(const Documents& documents, const std::string& language) {
    Messages entries;
    for (const auto& [name, text] : documents)
        entries.emplace_back()
            .put(ServerConstants::XML_NAME, name)
            .put(ServerConstants::XML_DATA, Bytes{compressString(text)});
    Message reply;
    reply.put(ServerConstants::XMLS, entries).put(ServerConstants::XML_LANG, Bytes{compressString(language)});
    return reply;
}

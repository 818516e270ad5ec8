/*
 * Builds the administration requests whose fields depend on their arguments; the header declares
 * the plainer ones as command tables. Optional fields are added with putIf(), whose value is
 * worked out even when it is left out, hence the value_or() fallbacks.
 */
#include "dalcs/AdminDALC.h"

#include "runtime/storage/Compression.h"

Ref<Request> AdminDALC::doUploadXMLs(const std::vector<Document>& documents) {
    Messages tables;
    // Each table is compressed by itself, while its name stays plain; all of them travel in one
    // request.
    for (const auto& [name, xml] : documents)
        tables.push_back(Message().put(wire::XML_NAME, name).put(wire::XML_DATA, Bytes{compressString(xml)}));
    return send(UPLOAD_XMLS, Message().put(wire::XMLS, std::move(tables)));
}

Ref<Request> AdminDALC::doCharacterSearch(const CharacterSearch& search) {
    // The character id is always sent, even as 0. A platform of 0 or the default -1 is left out.
    return send(CHARACTER_SEARCH,
                Message()
                    .put(wire::CHARACTER_ID, search.charID)
                    .putIf(search.name.has_value(), wire::CHARACTER_NAME, search.name.value_or(""))
                    .putIf(search.platform > 0, wire::USER_PLATFORM, search.platform)
                    .putIf(search.userID.has_value(), wire::USER_ID, search.userID.value_or(""))
                    .putIf(search.orderID.has_value(), wire::PAYMENT_ORDER_ID, search.orderID.value_or("")));
}

Ref<Request> AdminDALC::doCharacterAdjustItems(int charID, const Records& added, const Records& removed) {
    const auto list = [](const Messages& items) { return Message().put(wire::ITEM_LIST, items); };
    // Converts each Records to the list inside it without copying. An empty list is then left out
    // of the request altogether.
    const Messages &more = added, &fewer = removed;
    return send(CHARACTER_ADJUST_ITEMS, Message()
                                            .put(wire::CHARACTER_ID, charID)
                                            .putIf(!more.empty(), wire::ITEM_ADDED, list(more))
                                            .putIf(!fewer.empty(), wire::ITEM_REMOVED, list(fewer)));
}

Ref<Request> AdminDALC::doGuildSearch(const GuildSearch& search) {
    return send(GUILD_SEARCH,
                Message()
                    .put(wire::GUILD_ID, search.guildID)
                    .putIf(search.name.has_value(), wire::GUILD_NAME, search.name.value_or(""))
                    .putIf(search.initials.has_value(), wire::GUILD_INITIALS, search.initials.value_or("")));
}

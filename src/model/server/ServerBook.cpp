/*
 * Picks the world to suggest; among several recommended ones, the order of the list decides.
 */
#include "model/server/ServerBook.h"

Ref<ServerRef> ServerBook::getRecommendedServer() {
    Ref<ServerRef> recommended = _rows.first([](const ServerRef& server) { return server.recommended; });
    return recommended || !size() ? recommended : rows().front();
}

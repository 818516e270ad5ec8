// The worlds of the latest list. It is read before there is any connection.
#pragma once

#include "model/book/Book.h"
#include "model/server/ServerRef.h"

class ServerBook : public Book<ServerRef, LISTED, "servers/server"> {
public:
    // The first that is recommended, else the first of all; null in an empty list.
    static Ref<ServerRef> getRecommendedServer();
};

// The rooms that players share: the town, the guilds' hall, the place to fish.
#pragma once

#include "model/book/Book.h"
#include "model/instance/InstanceRef.h"

class InstanceBook : public Book<InstanceRef, BY_ID, "instance"> {
public:
    // Null when there is no such room.
    static Ref<InstanceRef> getFirstInstanceByType(int type) {
        return _rows.first([type](const InstanceRef& room) { return room.type == type; });
    }
};

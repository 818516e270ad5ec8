#include "localworld/game/Collection.h"

#include <algorithm>

#include "localworld/game/Request.h"

namespace world {

Message Collection::get(std::int64_t uid) const {
    for (const Message& record : records())
        if (record.get(_uid) == uid)
            return record;
    throw Refusal{ErrorCode::DONT_OWN_ITEM};
}

void Collection::put(const Message& record) {
    Messages all = records();
    const auto old =
        std::ranges::find_if(all, [&](const Message& other) { return other.get(_uid) == record.get(_uid); });
    if (old == all.end())
        all.push_back(record);
    else
        *old = record;
    write(std::move(all));
}

void Collection::remove(std::int64_t uid) {
    Messages all = records();
    std::erase_if(all, [&](const Message& record) { return record.get(_uid) == uid; });
    write(std::move(all));
}

std::int64_t Collection::newUid() const {
    std::int64_t last = 0;
    for (const Message& record : records())
        last = std::max(last, record.get(_uid));
    return last + 1;
}

}  // namespace world

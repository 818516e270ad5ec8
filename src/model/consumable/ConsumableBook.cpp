/*
 * Collects consumables of several types by running the single-type search once for each type
 * given.
 */
#include "model/consumable/ConsumableBook.h"

#include "model/utility/Append.h"

std::vector<Ref<ConsumableRef>> ConsumableBook::getConsumablesByTypes(const std::vector<int>& types) {
    std::vector<Ref<ConsumableRef>> found;
    for (int type : types)
        Util::append(found, getConsumablesByType(type));
    return found;
}

#include "model/consumable/ConsumableBook.h"

std::vector<Ref<ConsumableRef>> ConsumableBook::getConsumablesByTypes(const std::vector<int>& types) {
    std::vector<Ref<ConsumableRef>> found;
    for (int type : types)
        std::ranges::copy(getConsumablesByType(type), std::back_inserter(found));
    return found;
}

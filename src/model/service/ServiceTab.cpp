/*
 * Maps the name of a tab to its value. Credits has no entry in the table: an unknown name gives 0,
 * which is CREDITS as long as that stays first in the enum.
 */
#include "model/service/ServiceTab.h"

#include "model/book/TypeNames.h"

ServiceTab getServiceTab(std::string_view name) {
    static constexpr TypeName TABS[] = {{"gold", int(ServiceTab::GOLD)},
                                        {"energy", int(ServiceTab::ENERGY)},
                                        {"tickets", int(ServiceTab::TICKETS)},
                                        {"other", int(ServiceTab::OTHER)}};
    return ServiceTab(typeNumber(TABS, name));
}

// The tabs of the services window, which the shop's promotions name, too.
#pragma once

#include <string_view>

enum class ServiceTab { CREDITS, GOLD, ENERGY, TICKETS, OTHER };

// Finds a name in any case; an unknown one gives the credits.
ServiceTab getServiceTab(std::string_view name);

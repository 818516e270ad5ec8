// Lists of abilities, for headers that name no more of an ability than that.
#pragma once

#include <vector>

#include "runtime/base/Object.h"

class AbilityRef;
using Abilities = std::vector<Ref<AbilityRef>>;

#include "ui/instance/InstanceActions.h"

#include <algorithm>

#include "Main.h"
#include "hub/Project.h"
#include "model/instance/InstanceBook.h"
#include "ui/dialog/Dialogs.h"
#include "ui/instance/InstanceObject.h"

namespace {

void enterInstance(const InstanceObjectRef& door) {
    Main::PROJECT()->doEnterInstance(InstanceBook::lookup(Util::parseInteger(door.value)));
}

struct Action {
    int type;
    void (*run)(const InstanceObjectRef& object);
};
constexpr Action ACTIONS[] = {
    {InstanceObjectRef::OBJECT_TYPE_INSTANCE, enterInstance},
};

}  // namespace

void InstanceActions::execute(const InstanceObject& object) {
    const auto action = std::ranges::find(ACTIONS, object.objectRef->type, &Action::type);
    if (action == std::end(ACTIONS))
        showNotYet();
    else
        action->run(*object.objectRef);
}

#include "ui/instance/InstanceActions.h"

#include "Main.h"
#include "Project.h"
#include "model/instance/InstanceBook.h"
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
    for (const Action& action : ACTIONS)
        if (action.type == object.objectRef->type)
            action.run(*object.objectRef);
}

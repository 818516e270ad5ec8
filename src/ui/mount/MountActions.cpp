/*
 * Builds a text window from the plural name of the mount item type and the parsed help text, and
 * shows it with the caller's screen as parent.
 */
#include "ui/mount/MountActions.h"

#include "model/item/ItemRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Parse.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"

void showMountHelp(GameScreen* parent) {
    DialogManager::showDialog(make<TextWindow>(ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_MOUNT),
                                               Util::parseMultiLine(lang::MOUNT_HELP_DESC())),
                              {.parent = parent});
}

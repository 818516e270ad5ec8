/*
 * Lists an account's platform links and switches them on or off. A tile's button sends
 * Event::SELECT, toggle picks the opposite request, and changeLink sends it and redraws the list
 * from the reply. changeLink is static because the window that adds links uses it too, with itself
 * as the sender.
 */
#include "ui/admin/AdminCharacterPlatformsWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/TextKey.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "server/ErrorCode.h"
#include "ui/admin/AdminCharacterPlatformAddWindow.h"
#include "ui/admin/AdminCharacterWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"

namespace {

// Its button sends Event::SELECT.
class AdminCharacterPlatformTile : public GameSpriteContainer {
public:
    explicit AdminCharacterPlatformTile(const CharacterPlatformData& link)
        : GameSpriteContainer("admin/AdminCharacterPlatformTile") {
        showText("platformTxt", Util::formatLabel(AppInfo::getPlatformName(link.platform)));
        showText("userIDTxt", Util::verbatim(link.userID));
        showPart("disableBtn", link.active);
        showPart("enableBtn", !link.active);
        if (!link.active)
            Util::disableObject(&part<DisplayObject>("bg"));
        // Only the button that is visible gets a handler. A tile never changes state itself:
        // setPlatforms builds new tiles after a change.
        onPress(link.active ? "disableBtn" : "enableBtn", [this] { dispatchEvent(Event::SELECT); });
    }
};

// The server reports a link to another character as the error code 0, with that character's id.
void showIfLinkedElsewhere(const Message& reply) {
    // Both conditions are needed: a plain success has no error code, and a plain error has one
    // other than 0.
    if (reply.has(wire::ERROR_CODE) && reply.get(wire::ERROR_CODE) == ErrorCode::NONE)
        showError("admin_platform_linked"_text({std::to_string(reply.get(wire::CHARACTER_ID))}, true));
}

}  // namespace

AdminCharacterPlatformsWindow::AdminCharacterPlatformsWindow(int charID,
                                                             const std::vector<CharacterPlatformData>& platforms)
    : AdminToolWindow("admin/AdminCharacterPlatformsWindow"),
      _charID(charID) {
    showText("nameTxt", "admin_platforms"_text());
    onPress("addBtn", [this] { openChild<AdminCharacterPlatformAddWindow>(_charID); });
    setPlatforms(platforms);
}

void AdminCharacterPlatformsWindow::setPlatforms(const std::vector<CharacterPlatformData>& platforms) {
    list.setRows(platforms, [this](const CharacterPlatformData& link) {
        auto tile = make<AdminCharacterPlatformTile>(link);
        // Captures a copy of the link, so the handler does not depend on the vector that the rows
        // were made from.
        tile->on(Event::SELECT, this, [=, this] { toggle(link); });
        return tile;
    });
    list.scrollToTop();
}

void AdminCharacterPlatformsWindow::toggle(const CharacterPlatformData& link) {
    if (link.active)
        changeLink(*this, AdminDALC::doCharacterPlatformDisable(_charID, link.id), false);
    else
        changeLink(*this, AdminDALC::doCharacterPlatformEnable(_charID, link.id, link.platform, link.userID), true);
}

void AdminCharacterPlatformsWindow::changeLink(GameScreen& sender, const Ref<Request>& request, bool links,
                                               std::function<void()> done) {
    const auto show = [done = std::move(done)](const Message& reply) {
        // Looks the list up when the reply arrives, since the sender may be another window. If
        // none is open, only the redraw is left out.
        if (auto* open = DialogManager::find<AdminCharacterPlatformsWindow>())
            open->setPlatforms(CharacterPlatformData::listFromMessage(reply));
        // The player's window passes its own copy of the links when it opens this one, so that
        // copy has to be renewed as well.
        reloadRecord<AdminCharacterWindow>();
        if (done)
            done();
    };
    ask(sender, request, {.show = show});
    // A second handler on the same request, tied to the sender, which looks only for the link to
    // another character.
    if (links)
        request->then(&sender, showIfLinkedElsewhere);
}

/*
 * Shows the two characters as tiles and turns the player's pick into a second link request that
 * names the character to keep. A tile's button sends Event::SELECT, the window's listener hands
 * the picked and the other character to choose, and choose reaches send either at once or after a
 * confirmation. The close button and the back action both ask before the window goes.
 */
#include "ui/platform/CharacterPlatformLinkWindow.h"

#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Publisher.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Dialogs.h"
#include "ui/platform/PlatformOpeners.h"

CharacterPlatformLinkWindow::CharacterPlatformLinkWindow(const Ref<CharacterData>& linked, int platform)
    : GameSpriteWindow("platform/CharacterPlatformLinkWindow"),
      _current(me().data),
      _linked(linked),
      _platform(platform) {
    place("placeholderCurrent", make<CharacterPlatformLinkTile>(*_current)).on(Event::SELECT, this, [this] {
        choose(*_current, *_linked);
    });
    place("placeholderLinked", make<CharacterPlatformLinkTile>(*_linked)).on(Event::SELECT, this, [this] {
        choose(*_linked, *_current);
    });
    onPress("closeBtn", &CharacterPlatformLinkWindow::confirmCancel);
    listenForBack(this, &CharacterPlatformLinkWindow::confirmCancel);
}

void CharacterPlatformLinkWindow::choose(const CharacterData& selected, const CharacterData& other) {
    // The question names both characters, so if either has no name yet the pick is sent without
    // asking.
    if (selected.name.empty() || other.name.empty())
        return send(selected.charID);
    // This compares addresses, not ids. It works because the listeners pass *_current and *_linked
    // themselves; given a copy, it would ask the question for the other account every time.
    const TextKey question =
        &selected == _current ? lang::UI_SELECT_ACCOUNT_CURRENT_CONFIRM : lang::UI_SELECT_ACCOUNT_OTHER_CONFIRM;
    const TextValues names{Util::verbatim(selected.name), Util::verbatim(other.name),
                           AppInfo::getPlatformName(_platform)};
    // The answer comes after this call has returned, so the id is copied and the references are
    // not captured.
    confirm(this, question(names, true), [this, charID = selected.charID] { send(charID); });
}

// Only the portal's account can be asked for again.
void CharacterPlatformLinkWindow::send(int charID) const {
    if (_platform != AppInfo::PLATFORM_FERNWICK)
        return;
    // The portal's user is read at the moment of sending, so the window need not keep a token.
    const FernwickUser user = fernwickUser();
    doPlatformLink(user.userID, user.userName, user.userToken, _platform, charID);
}

void CharacterPlatformLinkWindow::confirmCancel() {
    confirm(this, lang::UI_CANCEL_CONFIRM(), [this] { scrollOut(); });
}

CharacterPlatformLinkTile::CharacterPlatformLinkTile(const CharacterData& character)
    : GameSprite("platform/CharacterPlatformLinkTile") {
    showText("nameTxt", character.parsedName());
    showText("levelTxt", lang::UI_CURRENT_LEVEL({Util::numberFormat(character.level)}));
    onPress("selectBtn", [this] { dispatchEvent(Event::SELECT); });
    CharacterDisplay& figure = place("placeholderAsset", character.toCharacterDisplay());
    figure.setHandCursor(true);
    // The tile does not keep the character it was built from, so the handler carries the id.
    onPress(figure, [charID = character.charID] { showPlayer(charID); });
}

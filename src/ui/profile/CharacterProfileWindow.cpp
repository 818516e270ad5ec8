/*
 * Shows one player's profile and keeps its buttons in line with the relation to the user's own
 * character. The constructor writes the texts that stay fixed, connects the buttons and subscribes
 * to changes of friends, requests, guild and chat. Each such change runs updateButtons(), which
 * works everything out afresh from me() and the stored online flag. If the player is not known to
 * be online, the server is asked, and its reply sets the flag and runs the same update.
 */
#include "ui/profile/CharacterProfileWindow.h"

#include "dalcs/CharacterDALC.h"
#include "dalcs/ChatDALC.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/chat/ChatPlayerData.h"
#include "model/game/GameModifierTypes.h"
#include "model/language/TextKey.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"
#include "ui/ability/AbilityListWindow.h"
#include "ui/character/CharacterEquipmentPanel.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/duel/DuelActions.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/friend/FriendActions.h"
#include "ui/guild/GuildActions.h"
#include "ui/rune/RuneOpeners.h"

CharacterProfileWindow::CharacterProfileWindow(const Ref<CharacterData>& characterData, bool online)
    : GameSpriteWindow("profile/CharacterProfileWindow"),
      _characterData(characterData),
      _online(online) {
    constexpr const char* BLANK = "-";
    const CharacterGuildInfo& guild = characterData->guildInfo;
    showText("nameTxt", Util::verbatim(characterData->name));
    // The guild's ID decides whether there is a guild: 0 means none, and a dash then takes the
    // place of both the initials and the name.
    showText("guildInitialsTxt", Util::parseGuildInitials(guild.id ? guild.initials : BLANK));
    showText("guildNameTxt", guild.id ? Util::verbatim(guild.name) : BLANK);
    showText("runesBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_RUNE));
    showText("enchantsBtn", ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_ENCHANT));
    showPart("moderatorBtn", me().moderator());
    place("placeholderEquipment", make<CharacterEquipmentPanel>(characterData));
    listenToButtons();
    listenForClose();

    // Subscribed before doGetOnline() below sends the request, so the reply finds its listener.
    CharacterDALC::on(CharacterDALC::GET_ONLINE, this, [this](const Message& reply) { onGetOnline(reply); });
    // Whichever of these changes occurs, the same method recomputes all buttons, so the handlers
    // cannot get out of step with one another.
    for (const CharacterEvent::Type change :
         {CharacterEvent::FRIEND_CHANGE, CharacterEvent::REQUEST_CHANGE, CharacterEvent::GUILD_CHANGE,
          CharacterEvent::GUILD_MEMBER_CHANGE, CharacterEvent::GUILD_PERMISSIONS_CHANGE, CharacterEvent::CHAT_CHANGE})
        me().addEventListener(change, this, &CharacterProfileWindow::updateButtons);
    // Both branches run updateButtons(), so the buttons are right from the start. A player passed
    // as online is not asked about.
    if (online)
        updateButtons();
    else
        doGetOnline();
}

CharacterProfileWindow::~CharacterProfileWindow() = default;

void CharacterProfileWindow::listenToButtons() {
    // The ID is copied into the handlers, as it stays the same. The name, the guild and the online
    // flag are read when a button is pressed, so a duel request goes out with the latest state.
    const int charID = _characterData->charID;
    onPress("friendAddBtn", [=] { doSendRequestByID(charID); });
    onPress("friendRemoveBtn", [=] { doFriendRemoveConfirm(charID); });
    onPress("friendAcceptBtn", [=] { doAcceptRequest(charID); });
    onPress("guildApplyBtn", [this] { doGuildApply(_characterData->guildInfo.id); });
    onPress("guildInviteBtn", [=] { doGuildInviteByID(charID); });
    onPress("ignoreBtn", &CharacterProfileWindow::ignore);
    onPress("unignoreBtn", &CharacterProfileWindow::unignore);
    onPress("chatBtn", [=, this] { showConversation(charID, _characterData->name); });
    onPress("duelBtn", [=, this] { doDuelSend(charID, _online); });
    onPress("abilitiesBtn", &CharacterProfileWindow::showAbilities);
    onPress("runesBtn", [this] { showPlayerRunes(*_characterData, this); });
    onPress("enchantsBtn", [this] { showPlayerEnchants(*_characterData, this); });
    onPress("moderatorBtn", [=, this] {
        showChatPlayerWindow(charID, _characterData->name,
                             {.parent = this, .layer = DialogManager::getDialogLayer(this)});
    });
}

void CharacterProfileWindow::doGetOnline() {
    // Cleared before the request, so that without a reply the player stays offline. For a contact,
    // updateButtons() at once puts the contact's own state back.
    _online = false;
    updateButtons();
    CharacterDALC::doGetOnline(_characterData->charID);
}

void CharacterProfileWindow::onGetOnline(const Message& reply) {
    // The listener hears replies to this kind of request in general, so one about another player
    // must not mark this one as online.
    if (reply.get(wire::CHARACTER_ID) != _characterData->charID)
        return;
    // A reply for this player is itself the sign of being online; no further field is read.
    _online = true;
    updateButtons();
}

void CharacterProfileWindow::updateButtons() {
    const int charID = _characterData->charID;
    const Ref<UserData> contact = me().getContact(charID);
    // A contact's state takes precedence over the stored flag, and its login time is copied into
    // the shown data. This must come before the icons and the login text, which use both.
    if (contact) {
        _online = contact->online();
        _characterData->setLoginMilliseconds(contact->characterData()->loginMilliseconds());
    }
    showPart("onlineIcon", _online);
    showPart("offlineIcon", !_online);
    showText("loginTxt", _characterData->getLoginText(_online));

    // Exactly one of the three friend buttons shows, and an open request goes first. A player in
    // both lists gets "accept"; one in neither gets "add".
    const bool asking = bool(me().requests.get(charID)), isFriend = bool(me().friends.get(charID));
    showPart("friendAcceptBtn", asking);
    showPart("friendRemoveBtn", !asking && isFriend);
    showPart("friendAddBtn", !asking && !isFriend);
    updateGuildButtons();

    const bool ignored = bool(me().chatIgnores.get(charID));
    showPart("ignoreBtn", !ignored);
    showPart("unignoreBtn", ignored);
    // Writing needs a contact, or an admin, and also the chat requirement. For an online contact
    // while the requirement is not met, chat is disabled but the duel stays enabled.
    const bool mayWrite = (me().admin() || contact) && VariableBook::gameRequirementMet(GameRequirement::TYPE_CHAT);
    Util::setObjectEnabled(&part<DisplayObject>("chatBtn"), _online && mayWrite);
    Util::setObjectEnabled(&part<DisplayObject>("duelBtn"), _online);
}

void CharacterProfileWindow::updateGuildButtons() {
    const Ref<CharacterGuildData>& own = me().guildData();
    // The user can open their own profile too, and `other` then disables both guild buttons.
    const bool other = _characterData->charID != me().id(), inGuild = _characterData->guildInfo.id != 0;
    // The user's own guild decides which button shows; the player's guild helps decide whether it
    // can be pressed. A guild member looking at someone in guild 7 sees the invitation button, but
    // disabled.
    showPart("guildInviteBtn", bool(own));
    showPart("guildApplyBtn", !own);
    // `own` is tested before its permission is read, because it is null without a guild and this
    // line runs even when the button is hidden.
    Util::setObjectEnabled(&part<DisplayObject>("guildInviteBtn"),
                           other && !inGuild && own && own->hasPermission(Guild::PERMISSION_INVITE));
    Util::setObjectEnabled(&part<DisplayObject>("guildApplyBtn"),
                           other && inGuild && VariableBook::gameRequirementMet(GameRequirement::TYPE_GUILD));
}

void CharacterProfileWindow::ignore() {
    // The list changes when the reply is applied, not at the press, and the new entry is made from
    // the reply's data.
    ask(*this, ChatDALC::doIgnore(_characterData->charID),
        {.apply = [](const Message& reply) { me().chatIgnores.add(make<ChatPlayerData>(reply)); }});
}

void CharacterProfileWindow::unignore() {
    // The ID to remove is taken from the reply, so the handler needs nothing from the window.
    ask(*this, ChatDALC::doUnignore(_characterData->charID),
        {.apply = [](const Message& reply) { me().chatIgnores.remove(reply.get(wire::CHARACTER_ID)); }});
}

void CharacterProfileWindow::showAbilities() {
    // The bonus and the power are those of the player shown, not of the user, so the list
    // describes that player's abilities.
    const double bonus = GameModifier::getTypeTotal(_characterData->getModifiers(), GameModifier::TYPE_POWER_MULT);
    DialogManager::showDialog(
        make<AbilityListWindow>(_characterData->getAbilities(), _characterData->getTotalStats().power, bonus),
        {.layer = DialogManager::getDialogLayer(this)});
}

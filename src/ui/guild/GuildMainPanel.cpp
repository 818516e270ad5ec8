/*
 * Shows the guild's summary at once from what is known, then loads the details into the data
 * shared with the other tabs. The panel is disabled from the start of load() until a good reply.
 * Later changes arrive as events: member and perk events redraw the counts, and a change of the
 * data redraws the level and its bar.
 */
#include "ui/guild/GuildMainPanel.h"

#include "dalcs/GuildDALC.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/instance/InstanceBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/CountText.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/guild/GuildOptionsWindow.h"
#include "ui/guild/GuildPerksWindow.h"
#include "ui/guild/GuildWindow.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/utility/FillBar.h"

namespace {

bool isInGuildHall() {
    // There may be no room at all, which counts as not being in the hall.
    const Instance* room = scenes()->instance();
    return room && room->instanceRef->type == InstanceRef::INSTANCE_TYPE_GUILD;
}

}  // namespace

GuildMainPanel::GuildMainPanel(const Ref<CharacterGuildData>& guild, const Ref<GuildData>& data)
    : GameSprite("guild/GuildMainPanel"),
      _guild(guild),
      _data(data),
      messageBox(place("messageBox", make<GuildMessageBox>(guild))) {
    me().on(CharacterEvent::GUILD_MEMBER_CHANGE, this, [this] { showMembers(); });
    // Perks are watched for the sake of the member limit, which showMembers() reads again.
    guild->addEventListener(CharacterEvent::GUILD_PERKS_CHANGE, this, &GuildMainPanel::showMembers);
    // load() never calls showLevel() itself, so the loaded level reaches the screen through this
    // event.
    data->addEventListener(Event::CHANGE, this, &GuildMainPanel::showLevel);
    onPress("optionsBtn", [this] { DialogManager::showDialog(make<GuildOptionsWindow>(_guild)); });
    onPress("inventoryBtn", [this] { showGuildInventoryWindow(_data); });
    onPress("perksBtn", [this] { DialogManager::showDialog(make<GuildPerksWindow>(_guild, _data)); });
    onPress("hallBtn", &GuildMainPanel::changeRoom);

    showText("initialsTxt", Util::parseGuildInitials(guild->info.initials));
    showHallButton();
    showMembers();
    showLevel();
    load();
}

// After an error the tab stays disabled.
void GuildMainPanel::load() {
    // The buttons are disabled one by one and enable() is not called. The message box has to end
    // its loading here, since no message will come.
    const auto failed = [this](int code) {
        for (const char* button : {"optionsBtn", "inventoryBtn", "perksBtn", "hallBtn"})
            Util::disableObject(&part<DisplayObject>(button));
        messageBox.endLoading();
        showErrorCode(code);
    };
    disable();
    // The panel has just disabled itself and must stay so after a failure, so ask() is told to
    // leave that alone.
    ask(*this, GuildDALC::doLoadData(),
        {.disable = false,
         .loading = std::nullopt,
         .show =
             [this](const Message& reply) {
                 // Must come first, because the next line reads the message out of the updated
                 // data.
                 _data->updateData(reply);
                 messageBox.setMessage(_data->message);
                 enable();
             },
         .failed = failed});
}

void GuildMainPanel::showLevel() {
    Clip& expBar = part<Clip>("expBar");
    // Level 0 has no progress to show, so it gets dashes and an empty bar.
    if (_data->level == 0) {
        showText("levelTxt", "-");
        showText("expTxt", "-");
        return fillBar(expBar, 0);
    }
    // Experience is stored as a total but shown within the level. If this level starts at 1000 and
    // the next at 1500, a total of 1200 shows 200 / 500 and fills 0.4 of the bar. The next level
    // is computed as a double and saturated, so the highest int does not overflow; the span is
    // then 0 and the bar stays empty.
    const double base = Guild::getLevelExp(_data->level), current = double(_data->exp) - base,
                 span = Guild::getLevelExp(Util::saturated(_data->level + 1.0)) - base;
    showText("levelTxt", Util::numberFormat(_data->level));
    showText("expTxt", Util::numberFormat(current) + " / " + Util::numberFormat(span));
    fillBar(expBar, span > 0 ? current / span : 0);
}

void GuildMainPanel::showMembers() {
    const auto online = std::ranges::count_if(_guild->members(), &UserData::online);
    const TextValues count{Util::numberFormat(double(online))};
    // The singular text serves for 0 as well as for 1.
    showText("onlineTxt",
             online > 1 ? lang::UI_GUILDMATES_ONLINE_COUNT(count) : lang::UI_GUILDMATE_ONLINE_COUNT(count));
    showText("membersTxt", formatCount(double(_guild->members().size()), me().getGuildMemberLimit()));
}

void GuildMainPanel::showHallButton() {
    // The button names where it leads, not where the player is.
    showText("hallBtn", isInGuildHall() ? lang::UI_TOWN() : lang::UI_HALL());
    Util::setObjectEnabled(&part<DisplayObject>("hallBtn"), scenes()->shownRoom());
}

void GuildMainPanel::changeRoom() {
    // The button was enabled or disabled when the panel was made, and the room may have gone
    // since.
    if (!scenes()->shownRoom())
        return;
    const int type = isInGuildHall() ? InstanceRef::INSTANCE_TYPE_TOWN : InstanceRef::INSTANCE_TYPE_GUILD;
    doEnterInstance(InstanceBook::getFirstInstanceByType(type), false);
    // Closes the whole guild window, not just this tab, so the button's text need not follow the
    // change of room.
    ancestor<GuildWindow>()->scrollOut();
}

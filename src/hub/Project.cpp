#include "hub/Project.h"

#include "com/harrowfen/AndroidIAB.h"
#include "dalcs/CharacterDALC.h"
#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/ChannelLogin.h"
#include "hub/CheckChain.h"
#include "hub/DungeonReturn.h"
#include "hub/LoginParts.h"
#include "hub/Scenes.h"
#include "model/assets/AssetLoader.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/payment/PaymentBook.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/variable/VariableBook.h"
#include "runtime/time/Timer.h"
#include "ui/battle/BattleCaptureWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/IdleCheck.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// All characters of a world live in one place.
constexpr const char* ANALYTICS_SERVER = "1";
// In milliseconds. It holds where the game's variables name none.
constexpr double SHORTEST_AD_REFRESH = 10000;

}  // namespace

Project::Project() : _channelLogin(make<ChannelLogin>(*this)), _dungeonReturn(make<DungeonReturn>()) {}
Project::~Project() = default;

void Project::created() {
    GameSprite::created();
    startAdTimer();
    // Once only: the hub comes onto the stage and stays.
    addEventListener(Event::ADDED_TO_STAGE, this, &Project::checkLogin);
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::DAY_CHANGE, this, &Project::doDayChange);
    GameDALC::on(GameDALC::GAME_UPDATE, this, [](const Message&) {
        ServerExtension::disconnect({.error = lang::UI_GAME_UPDATED(), .closeText = lang::UI_CONNECT()});
    });
    services().ads->addEventListener(Event::CHANGE, this, &Project::startAdTimer);
}

void Project::setCharacter(const Ref<Character>& character) {
    if (_character || !character)
        return;
    _character = character;
    AssetLoader::forgetFailures();
    _idleCheck = make<IdleCheck>([this] {
        return _character->admin() || _character->moderator() || DialogManager::find<BattleCaptureWindow>();
    });
    _scenes = make<Scenes>(*this);
    setMe(character.get());
    startLoginParts();
    startAdTimer();
    GameDALC::doPlayersOnline(true);
    ServerExtension::stopIdleDisconnectTimer();
    ServerExtension::startIdleTimer(VariableBook::serverIdleMilliseconds());
    FernwickAnalytics::updateCommonFields();
    gameAnalytics().setAccount(character->id(), character->name(), ANALYTICS_SERVER, character->level());
}

void Project::doDayChange() {
    if (_character)
        CharacterDALC::doDailyQuestCheck();
}

void Project::doUpdateTimers() {
    if (_character)
        ask(*_character, CharacterDALC::doUpdateTimers(),
            {.loading = std::nullopt, .apply = [](const Message& reply) { me().checkTimerChanges(reply); }});
}

void Project::startAdTimer() {
    _adTimer = nullptr;
    if (!AppInfo::allowAds() || AppInfo::adsAvailable())
        return;
    _adTimer = make<Timer>(std::max(SHORTEST_AD_REFRESH, VariableBook::adRefreshMilliseconds()), 1);
    _adTimer->addEventListener(Timer::TIMER, this, &Project::onAdTimer);
    _adTimer->start();
}

void Project::onAdTimer() {
    services().ads->updateAds();
}

bool Project::checkPreRegistration() {
    if (std::exchange(_preregChecked, true) || AppInfo::platform() != AppInfo::PLATFORM_ANDROID || !_character ||
        !PaymentBook::getFirstPaymentByType(PaymentRef::PAYMENT_TYPE_PREREG))
        return false;
    AndroidIAB::androidIAB().loadPlayerInventory();
    // The pass ends here, and nothing opens that would start the next one.
    Timers::after(0, this, runCheckChain);
    return true;
}

void Project::clearObjects() {
    Tutorial::clear();
    if (const Ref<Scenes> scenes = std::exchange(_scenes, nullptr))
        scenes->clear();
    _dungeonReturn->forget();
    _idleCheck = nullptr;
    _adTimer = nullptr;
    if (_character) {
        FernwickAnalytics::updateCommonFields();
        _character->clear();
    }
    setMe(nullptr);
    if (_character)
        _lastCharacter = std::exchange(_character, nullptr);
    DialogManager::hideUI();
}

void Project::clear() {
    clearObjects();
    cancelCallbacks(this);
    cancelCallbacks(_channelLogin.get());
    cancelCallbacks(_dungeonReturn.get());
}

void Project::remove() {
    clear();
    GameSprite::remove();
}

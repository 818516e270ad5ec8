/*
 * Runs the session of one logged-in character. setCharacter opens it by building the idle check
 * and the scenes and starting the idle timer, and clearObjects takes the same things down. Between
 * the two, a day change and requests to enter an instance go to the server calls. Whether
 * _character is set tells if a session is open.
 */
#include "Project.h"

#include "CheckChain.h"
#include "Scenes.h"
#include "dalcs/CharacterDALC.h"
#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "model/character/Character.h"
#include "model/instance/InstanceRef.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/IdleCheck.h"

Project::Project() : _checkChain(make<CheckChain>(*this)) {}
Project::~Project() = default;

void Project::created() {
    GameSprite::created();
    // Once only: the hub comes onto the stage and stays.
    addEventListener(Event::ADDED_TO_STAGE, this, &Project::checkLogin);
    ServerExtension::DISPATCHER().addEventListener(ServerEvent::DAY_CHANGE, this, &Project::doDayChange);
}

void Project::setCharacter(const Ref<Character>& character) {
    // A second character is ignored until clearObjects has emptied _character, so a session is
    // never built on top of another.
    if (_character || !character)
        return;
    _character = character;
    // The lambda reads _character when it is called, so the check must not outlive the character;
    // clearObjects drops it first.
    _idleCheck = make<IdleCheck>([this] { return _character->admin(); });
    _scenes = make<Scenes>(*this);
    LoggedInPlayer::setCurrent(character.get());
    GameDALC::doPlayersOnline(true);
    ServerExtension::stopIdleDisconnectTimer();
    ServerExtension::startIdleTimer(VariableBook::serverIdleMilliseconds());
}

void Project::doDayChange() {
    if (_character)
        CharacterDALC::doDailyQuestCheck();
}

// The room comes as it does when the server calls: the scenes hear of it, and of an error.
void Project::doEnterInstance(const Ref<InstanceRef>& instanceRef, bool transition) {
    if (instanceRef)
        ask(GameDALC::doEnterInstance(instanceRef->id, transition), {.asker = this, .failed = [](int) {}});
}

void Project::clearObjects() {
    // The member is emptied before clear() runs, so a nested call finds no scenes to clear again,
    // while the local reference keeps the object alive until clear() returns.
    if (const Ref<Scenes> scenes = std::exchange(_scenes, nullptr))
        scenes->clear();
    _idleCheck = nullptr;
    if (_character)
        _character->clear();
    LoggedInPlayer::setCurrent(nullptr);
    _character = nullptr;
    DialogManager::hideUI();
}

void Project::clear() {
    clearObjects();
    cancelCallbacks(this);
}

void Project::remove() {
    clear();
    GameSprite::remove();
}

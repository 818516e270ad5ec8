/*
 * Sends duel requests to the server and handles a target on another server instance. If doDuelSend
 * is refused for that reason, the player is asked to move; DuelLookup then finds the instance and
 * disconnects with the target's id. After the new login checkKeptDuel takes that id and repeats
 * the challenge.
 */
#include "ui/duel/DuelActions.h"

#include "Main.h"
#include "dalcs/CharacterDALC.h"
#include "dalcs/PvPDALC.h"
#include "extensions/ServerExtension.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "runtime/time/Timer.h"
#include "server/ErrorCode.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/profile/CharacterProfileWindow.h"

namespace {

// Finds the server instance of a duel's target, and moves there.
class DuelLookup : public LoginPart {
public:
    void start(int charID) {
        constexpr double LIMIT_MILLISECONDS = 10000;
        // Drops the time limit and the listener of an earlier lookup, so that a new start is not
        // ended by the old timer.
        cancelCallbacks(this);
        _loading.start();
        Timers::after(LIMIT_MILLISECONDS, this, [this] { giveUp(); });
        // A listener, because an earlier request that was given up may still be waiting for its reply.
        CharacterDALC::on(CharacterDALC::GET_SERVER_INSTANCE, this, [this](const Message& reply) { onReply(reply); });
        CharacterDALC::doGetServerInstance(charID);
    }

private:
    void stop() {
        cancelCallbacks(this);
        _loading.stop();
    }

    void giveUp() {
        stop();
        if (CharacterProfileWindow* profile = DialogManager::find<CharacterProfileWindow>())
            profile->doGetOnline();
        showErrorCode(ErrorCode::PLAYER_OFFLINE);
    }

    void onReply(const Message& reply) {
        // Ends the time limit first. Otherwise giveUp could still report the target as offline
        // after the answer.
        stop();
        const std::string& serverID = reply.get(wire::SERVER_ID);
        // An error goes before the instance id. No id, or the id of the instance the player is
        // already on, leaves nowhere to move, so the target is treated as offline.
        if (reply.has(wire::ERROR_CODE))
            showErrorCode(reply.get(wire::ERROR_CODE));
        else if (serverID.empty() || serverID == ServerExtension::serverInstanceID())
            giveUp();
        else
            ServerExtension::disconnect(
                {.relog = true, .serverInstanceID = serverID, .duelCharID = reply.get(wire::CHARACTER_ID)});
    }

    Loading _loading;
};

}  // namespace

void doDuelSend(int charID, bool online) {
    const auto refused = [charID](int errorCode) {
        // Only this refusal leads to an offer; the lookup starts once the player agrees.
        if (errorCode == ErrorCode::DUEL_TARGET_ANOTHER_SERVER)
            confirmServerChange(&mine<DuelLookup>(), lang::UI_DUEL(), [charID] { mine<DuelLookup>().start(charID); });
        else
            showErrorCode(errorCode);
    };
    ask(me(), PvPDALC::doDuelSend(charID, online), {.failed = refused});
}

void doDuelAccept(int charID) {
    ask(me(), PvPDALC::doDuelAccept(charID));
}

void doDuelDecline(int charID, bool load) {
    ask(me(), PvPDALC::doDuelDecline(charID), {.loading = load ? std::optional<std::string>("") : std::nullopt});
}

void doDuelCancel(int charID) {
    ask(me(), PvPDALC::doDuelCancel(charID));
}

bool checkKeptDuel() {
    // The id that onReply put into the disconnect; zero or less means that no challenge is
    // waiting.
    const int charID = Main::takeKept(&Disconnect::duelCharID);
    if (charID <= 0)
        return false;
    showPlayer(charID);
    doDuelSend(charID);
    return true;
}

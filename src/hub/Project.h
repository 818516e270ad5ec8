// The game hub: it holds the logged-in game. It begins with the login and lives until the connection ends; after a
// logout it asks for a new login.
#pragma once

#include "runtime/net/Message.h"
#include "ui/dialog/Loading.h"
#include "ui/game/GameSprite.h"

class ChannelLogin;
class Character;
class DungeonReturn;
class IdleCheck;
class Request;
class Scenes;
class Timer;

class Project : public GameSprite {
public:
    Project();
    ~Project() override;

    enum class State { LOGGED_OUT, LOGGING_IN, PLAYING, LOGGING_OUT };
    // Follows the requests to the game server: while an outside service signs the player in, it is still LOGGED_OUT.
    State state() const;
    // The player's character; null before the login.
    Character* character() const { return _character.get(); }
    // Sets the logged-in character. Ignored if there is one already.
    void setCharacter(const Ref<Character>& character);
    // Null before the login.
    Scenes* scenes() const { return _scenes.get(); }

    // Logs in with the account of a platform.
    void doLoginPlatform(int userPlatform, const std::string& userID, const std::string& userName,
                         const std::string& userToken);
    // Enters the game with the answer to a login, which holds the player's character. Returns false, and changes
    // nothing, if it holds none.
    bool enter(const Message& answer);
    // Enters the game with the answer to a login by e-mail, and keeps the account for the next time. Shows an error if
    // the login has failed.
    void enterByEmail(const Message& answer, const std::string& email, const std::string& password);
    // Shows the platform's login window.
    void showLoginWindow();
    // With `relog`, logs in again at once with the same account. A login that is out is left as soon as it has been
    // answered. Ignored while another logout is out.
    void doLogout(bool relog = false);

    DungeonReturn& dungeonReturn() const { return *_dungeonReturn; }
    // Asks for the counters that refill by themselves.
    void doUpdateTimers();
    // Asks the Android store, once, for the pre-registration reward. Returns whether it asked.
    bool checkPreRegistration();

    void clear() override;
    void remove() override;

private:
    void created() override;
    void checkLogin();
    void onLoginRefused(int errorCode);
    void onLogout(bool relog);
    void doDayChange();
    // Polls for an advert until one is available.
    void startAdTimer();
    void onAdTimer();
    void clearObjects();

    Ref<Character> _character;
    // Keeps me() valid for the windows that outlast a logout.
    Ref<Character> _lastCharacter;
    Ref<Request> _logout;
    Ref<IdleCheck> _idleCheck;
    Ref<Scenes> _scenes;
    // For the platform to renew the token of its account.
    Loading _tokenWait;
    const Ref<ChannelLogin> _channelLogin;
    const Ref<DungeonReturn> _dungeonReturn;
    Ref<Timer> _adTimer;
    bool _preregChecked = false;
};

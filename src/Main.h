// The root object of the application, and the only child of the stage. Its static getters give access to the shared
// objects; those of the screen are inherited.
#pragma once

#include <utility>

#include "events/server/ServerEvent.h"
#include "ui/dialog/Loading.h"
#include "ui/display/Screen.h"

class DebugText;
class DeveloperKeys;
class GameBackground;
class GameScreen;
class Keys;
class Project;
class SoftKeyboard;
class StartLogos;
class StartUp;
class Timer;

class Main : public Screen {
public:
    explicit Main(Stage* stage);
    ~Main() override;

    // Shows the logos and the start screen, and leads from there to the logged-in game.
    void start();
    // Ends the application.
    static void close();

    static Main& CLASS() { return *_current; }
    // The game hub; null before the first login to the game server. After a disconnect it has no character.
    static Project* PROJECT();

    // True from the loss of the connection until the player closes its dialog. Other dialogs are suppressed meanwhile.
    static bool DISCONNECTED() { return _current && _current->_disconnected; }

    // The options of the last disconnect, kept for the next login when the game moves to another server instance. Each
    // is taken once: takeKept(&Disconnect::duelCharID).
    static const Disconnect& KEPT() { return _current->_kept; }
    template <class Option>
    static Option takeKept(Option Disconnect::*option) {
        return std::exchange(_current->_kept.*option, {});
    }

    // Shows the start screen, which is the background while there is no scene.
    static void showBackground();
    static void hideBackground();
    static GameBackground* BACKGROUND() { return _current->_background.get(); }

    // On desktops, applies the window size and the full-screen setting.
    static void updateResolution();
    static void updateFullscreen();

    // Shows a text above everything; an empty text removes it. The live game shows it only with `force`.
    static void debug(const std::string& text = {}, bool force = false, bool html = true);

    // Returns the target of the back and forward keys: the dialog in front, else the scene; null while loading.
    static GameScreen* getScreenFocus();

private:
    friend class StartUp;

    void created() override;

    void setProject(const Ref<Project>& project);
    // Lets the size of the screen settle before the game connects.
    void doResizeTimer();
    void onResize();
    void onResizeTimer();
    void updateBounds();
    void onActivate();
    void onDeactivate();

    void onConnectionClosed(const ServerEvent& event);
    void clearGame();
    void reconnect();

    static Main* _current;

    Ref<Project> _project;
    const Ref<StartUp> _startUp;
    Ref<Timer> _resizeTimer;
    Ref<StartLogos> _logos;
    Ref<GameBackground> _background;
    Ref<DebugText> _debugText;
    Ref<Keys> _keys;
    Ref<DeveloperKeys> _developerKeys;
    Ref<SoftKeyboard> _softKeyboard;
    // While the size of the screen settles.
    Loading _loading;
    Disconnect _kept;
    bool _active = true, _disconnected = false;
};

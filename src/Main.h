// The root object of the application, and the only child of the stage. Its static getters give access to the shared
// objects.
#pragma once

#include "events/server/ServerEvent.h"
#include "runtime/display/Sprite.h"

class DebugText;
class DeveloperKeys;
class GameBackground;
class GameContainer;
class GameDispatcher;
class GameScreen;
class Keys;
class Project;
class SoftKeyboard;
class StartLogos;
class StartUp;
class Timer;

class Main : public Sprite {
public:
    // The design size of the logical screen.
    static constexpr Rectangle DEFAULT_BOUNDS{0, 0, 800, 480};
    static constexpr Point DEFAULT_CENTER{400, 240};

    explicit Main(Stage* stage);
    ~Main() override;

    // Shows the logos and the start screen, and leads from there to the logged-in game.
    void start();
    // Ends the application.
    static void close();

    static Main& CLASS() { return *_current; }
    static Stage& STAGE();
    // The layered container that holds everything drawn.
    static GameContainer& CONTAINER() { return *_current->_container; }
    // The game hub; it exists from the first login to the game server on. After a disconnect it has no character.
    static Project* PROJECT();
    static GameDispatcher& DISPATCHER();

    // The logical screen: 800 by 480, stretched along one side to the shape of the device.
    static const Rectangle& BOUNDS();
    static Point CENTER();
    // Device pixels for each logical pixel.
    static double STAGE_SCALE();
    // The factor by which the logical screen's longer side is stretched.
    static double SCREEN_SCALE();
    static double BORDER_SCALE();

    // True from the loss of the connection until the player closes its dialog. Other dialogs are suppressed meanwhile.
    static bool DISCONNECTED() { return _current && _current->_disconnected; }

    // The options of the last disconnect, kept for the next login when the game moves to another server instance.
    static const Disconnect& KEPT() { return _current->_kept; }
    static void clearServerInstanceID() { _current->_kept.serverInstanceID.clear(); }
    static void clearDuelCharID() { _current->_kept.duelCharID = 0; }
    static void clearBrawlIndex() { _current->_kept.brawlIndex = 0; }

    // Shows the start screen, the background while there is no scene.
    static void showBackground();
    static void hideBackground();
    static GameBackground* BACKGROUND() { return _current->_background.get(); }

    // On desktops, applies the window size and the full-screen setting.
    static void updateResolution();
    static void updateFullscreen();

    // Shows a text above everything; an empty text removes it. The live game shows it only with `force`.
    static void debug(const std::string& text = {}, bool force = false, bool html = true);

    // Returns the target of the back and forward keys: the top dialog, else the scene; null while loading.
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

    Stage* _stage;
    Ref<GameDispatcher> _dispatcher;
    Ref<GameContainer> _container;
    Ref<Project> _project;
    const Ref<StartUp> _startUp;
    Ref<Timer> _resizeTimer;
    Ref<StartLogos> _logos;
    Ref<GameBackground> _background;
    Ref<DebugText> _debugText;
    Ref<Keys> _keys;
    Ref<DeveloperKeys> _developerKeys;
    Ref<SoftKeyboard> _softKeyboard;
    Disconnect _kept;
    Rectangle _bounds = DEFAULT_BOUNDS;
    double _stageScale = 1, _screenScale = 1;
    bool _active = true, _disconnected = false;
};

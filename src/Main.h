// The root object of the application: the one that stands on the stage and that everything else stands on.
// Its static getters are how every part reaches the shared objects.
#pragma once

#include "runtime/display/Sprite.h"

class GameContainer;
class GameDispatcher;
class Project;
class SaveState;

class Main : public Sprite {
public:
    // The design size of the logical screen.
    static constexpr Rectangle DEFAULT_BOUNDS{0, 0, 800, 480};
    static constexpr Point DEFAULT_CENTER{400, 240};

    explicit Main(Stage* stage);
    ~Main() override;

    static Stage& STAGE();
    static GameDispatcher& DISPATCHER();
    // The device's settings, opened when they are first asked for. They need no root object.
    static SaveState& SAVE_STATE();

    // The logical screen: 800 by 480, stretched along one side to the shape of the device.
    static const Rectangle& BOUNDS();
    static Point CENTER();
    // Device pixels for each logical pixel.
    static double STAGE_SCALE();
    // How far the longer side is stretched.
    static double SCREEN_SCALE();
    static double BORDER_SCALE();

private:
    void updateBounds();

    static Main* _current;

    Stage* _stage;
    Ref<GameDispatcher> _dispatcher;
    Rectangle _bounds = DEFAULT_BOUNDS;
    double _stageScale = 1, _screenScale = 1;
};

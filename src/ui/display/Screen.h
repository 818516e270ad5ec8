// The screen that everything is drawn on: the stage with its layered container, the clock of its frames, and its size.
// There is only one: the application's root object, which derives from it.
#pragma once

#include "runtime/display/Sprite.h"

class GameContainer;
class GameDispatcher;

class Screen : public Sprite {
public:
    // The design size of the logical screen.
    static constexpr Rectangle DEFAULT_BOUNDS{0, 0, 800, 480};
    static constexpr Point DEFAULT_CENTER{400, 240};

    static Stage& STAGE() { return *_current->_stage; }
    // The layered container that holds everything drawn.
    static GameContainer& CONTAINER() { return *_current->_container; }
    // The frame clock, from whose FRAME_UPDATE everything moves; it also sends SCREEN_UPDATE.
    static GameDispatcher& DISPATCHER() { return *_current->_dispatcher; }

    // The logical screen: 800 by 480, stretched along one side to the shape of the device.
    static const Rectangle& BOUNDS() { return _current ? _current->_bounds : DEFAULT_BOUNDS; }
    static Point CENTER() { return {BOUNDS().width / 2, BOUNDS().height / 2}; }
    // Device pixels for each logical pixel.
    static double STAGE_SCALE() { return _current ? _current->_stageScale : 1; }
    // The factor by which the logical screen's longer side is stretched.
    static double SCREEN_SCALE() { return _current ? _current->_screenScale : 1; }
    static double BORDER_SCALE();

protected:
    explicit Screen(Stage* stage);
    ~Screen() override;

    // Fits the logical screen to the stage and sends SCREEN_UPDATE.
    void fitStage();

private:
    static Screen* _current;

    Stage* const _stage;
    const Ref<GameDispatcher> _dispatcher;
    const Ref<GameContainer> _container;
    Rectangle _bounds = DEFAULT_BOUNDS;
    double _stageScale = 1, _screenScale = 1;
};

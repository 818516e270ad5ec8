// The function keys for developers and operators.
#pragma once

#include "runtime/base/Object.h"

class FPSCounter;
class KeyboardEvent;

class DeveloperKeys : public Object {
public:
    DeveloperKeys();
    ~DeveloperKeys() override;

    // Downloads the art of the open map, the run or the room again.
    void reloadAssets();
    // Saves a screenshot through a file dialog.
    void takeScreenshot();

private:
    struct Row {
        int code;
        bool (*allowed)();
        void (DeveloperKeys::*press)();
    };
    static const Row ROWS[];

    void created() override;
    void onKeyUp(const KeyboardEvent& event);
    void playStories();
    void openConsole();
    void toggleLogos();
    // The fast mode, with the frame rate.
    void toggleTesting();
    // A tool of the room that the player is in.
    template <auto TOOL>
    void inRoom();

    Ref<FPSCounter> _counter;
};

// The turning icon that a layout shows while something loads.
#pragma once

#include "runtime/display/Clip.h"

// Shows the spinner and starts it, or hides and stops it.
inline void showSpinner(Clip& spinner, bool loading) {
    spinner.setVisible(loading);
    loading ? spinner.gotoAndPlay(1) : spinner.gotoAndStop(1);
}

// Precompiled for every source file of the game, the local world and the tests.
#pragma once

#include "cmake/Standard.h"
#include "runtime/display/Button.h"
#include "runtime/display/Clip.h"
#include "runtime/display/Shape.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/net/Message.h"
#include "runtime/text/TextField.h"
#include "runtime/time/Timer.h"

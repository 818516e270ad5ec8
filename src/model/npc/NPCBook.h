// All figures that the game itself controls.
#pragma once

#include "model/book/Book.h"
#include "model/npc/NPCRef.h"

class NPCBook : public Book<NPCRef, BY_POSITION, "npc"> {};

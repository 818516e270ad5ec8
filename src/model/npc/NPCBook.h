// The table of non-player characters.
#pragma once

#include "model/book/Book.h"
#include "model/npc/NPCRef.h"

class NPCBook : public Book<NPCRef, BY_POSITION, "npc"> {};

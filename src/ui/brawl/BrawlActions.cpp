#include "ui/brawl/BrawlActions.h"

#include "Main.h"
#include "dalcs/BrawlDALC.h"
#include "hub/Activity.h"
#include "model/character/Character.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/Ask.h"

void doBrawlJoin(int index, bool invited) {
    if (activity() == Activity::FREE)
        ask(me(), BrawlDALC::doJoin(index, invited), {.show = showBrawlRoomWindow});
}

void doBrawlRejoin() {
    if (activity() == Activity::FREE)
        ask(me(), BrawlDALC::doRejoin(), {.show = showBrawlRoomWindow});
}

bool checkKeptBrawl() {
    const int index = Main::takeKept(&Disconnect::brawlIndex);
    if (index <= 0)
        return false;
    showBrawlWindow();
    doBrawlJoin(index, true);
    return true;
}

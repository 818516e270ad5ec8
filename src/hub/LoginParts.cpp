#include "hub/LoginParts.h"

#include "hub/CheckChain.h"
#include "model/character/Me.h"

// In the order in which they hear a message.
void startLoginParts() {
    mine<CheckChain>();
}

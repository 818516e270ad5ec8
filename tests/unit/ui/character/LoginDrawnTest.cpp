/*
 * Hands the login windows and the character tile to expectDrawn, which puts each on the stage and
 * fails those without width; a layout fault shows while they are built.
 */
#include "tests/unit/ui/Drawn.h"
#include "ui/character/CharacterCreateWindow.h"
#include "ui/character/CharacterInfoListWindow.h"
#include "ui/character/CharacterInfoTile.h"
#include "ui/character/CharacterLoginEmailWindow.h"
#include "ui/server/ServerSelectWindow.h"

TEST_F(DrawnClasses, Login) {
    expectDrawn({
        make<CharacterCreateWindow>(),
        make<CharacterInfoListWindow>(std::vector<CharacterInfoData>()),
        make<CharacterInfoTile>(CharacterInfoData()),
        make<CharacterLoginEmailWindow>(true),
        make<ServerSelectWindow>(),
    });
}

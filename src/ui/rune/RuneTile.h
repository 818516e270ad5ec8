// One slot for runes. In the player's own it inserts a new rune, switches to a remembered one, or exchanges such a one.
#pragma once

#include "dalcs/Request.h"
#include "model/assets/Asset.h"
#include "model/item/ItemData.h"
#include "model/rune/RuneRef.h"
#include "ui/dialog/Ask.h"
#include "ui/game/GameItemSprite.h"

class ItemListWindow;

class RuneTile : public GameItemSprite {
public:
    RuneTile(int slot, const Ref<RuneRef>& rune, bool changeable);

    const int slot;

    // Null for an empty slot.
    void setRune(const Ref<RuneRef>& rune);
    // Lets the rune drop into its socket.
    void animate();

    // Each opens a list of runes in place of `parent`, or says that there are none.
    void showUsableRunes(GameScreen* parent);
    void showChangeableRunes(GameScreen* parent);
    void showExchangeableRunes(GameScreen* parent);

private:
    using Chosen = std::function<void(const ItemRef& rune)>;

    void onIconLoaded();
    void choose();
    void offer(const ItemDatas& runes, const std::string& error, GameScreen* parent, Chosen chosen);
    void offerRemembered(GameScreen* parent, Chosen chosen);
    // On a success it stores the runes and runs `apply`, then closes the list and the options and runs `show`.
    void send(const Ref<Request>& request, Request::Answered apply, Request::Answered show = {});

    const bool _changeable;
    Weak<ItemListWindow> _list;
    Sprite& icon = part<Sprite>("icon");
    Clip& loadingIcon = part<Clip>("loadingIcon");
};

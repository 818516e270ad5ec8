// One page of a carousel: it draws a promotion below the parts of its own layout, centred on its origin.
#pragma once

#include "model/promo/PromoRef.h"
#include "ui/game/GameItemSprite.h"

class Panel;

class PromoObject : public GameItemSprite {
public:
    // The layout has a clip "loadingIcon". A clickable page lights up as a whole; pass false for a page with buttons.
    PromoObject(const Ref<PromoRef>& promoRef, Point size, bool clickable = true,
                const std::string& layout = "promo/PromoObject");
    ~PromoObject() override;

    const Ref<PromoRef> promoRef;

    // Makes the picture, the figures and the texts. Only the first call does anything.
    void createAssets();
    Panel& panel() const { return *_panel; }

private:
    void onPictureLoaded();
    void animateObjects();

    const Ref<Panel> _panel;
    Ref<Asset> _picture;
    std::vector<Ref<Asset>> _objects;

    Clip& loadingIcon = part<Clip>("loadingIcon");
};

// One page of the news. It shows an item's tooltip, or leads to a feature or a web page when pressed.
#pragma once

#include "model/news/NewsBook.h"
#include "ui/promo/PromoObject.h"

class NewsPanelObject : public PromoObject {
public:
    NewsPanelObject(const Ref<NewsRef>& newsRef, Point size);

    const Ref<NewsRef> newsRef;

private:
    void act();
    void closeNews();
};

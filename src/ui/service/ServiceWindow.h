// Where the player gets more credits, gold, energy and tickets, and the other services: a tab for each.
#pragma once

#include "model/fernwick/AnalyticsNames.h"
#include "model/service/ServiceRef.h"
#include "model/service/ServiceTab.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Tabs.h"

class ServiceWindow : public GameSpriteWindow, public ServiceEconomyContext {
public:
    // The tile of `highlighted` glows on the first tab shown.
    explicit ServiceWindow(ServiceTab tab, const Ref<ServiceRef>& highlighted = {});

    void setTab(ServiceTab tab) { tabs.select(int(tab)); }

private:
    Tab serviceTab(const std::string& button, std::function<bool(const ServiceRef&)> lists);

    Ref<ServiceRef> _highlighted;
    Tabs& tabs;
};

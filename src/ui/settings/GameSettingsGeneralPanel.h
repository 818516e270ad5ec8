// Volumes, the window's size on desktops, and the check boxes of SettingRows.h.
#pragma once

#include "ui/settings/GameSettingsPanel.h"
#include "ui/settings/SettingRows.h"

class GameSettingsGeneralPanel : public GameSettingsPanel {
public:
    GameSettingsGeneralPanel();

    // If one of the character's options was changed, copies them all to the character and returns true.
    bool saveChanges() override;
    // Lets the auto-pilot, the advert button and the phone's notifications follow what was chosen.
    void clear() override;

private:
    struct ServerOption {
        std::function<void(bool)> write;
        bool before, now;
    };

    void addVolume(const std::string& label, double volume, std::function<void(double)> write);
    void addScreenRows();
    void addRows();
    // Keeps a row usable only while `master` is ticked.
    void followMaster(CheckBox& master, std::function<void(bool usable)> setUsable);

    const bool _appNotificationsDisabled, _adsOffered, _autoPilot;
    std::vector<ServerOption> _serverOptions;
};

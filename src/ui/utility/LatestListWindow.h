// The base of windows that list the latest entries of a log on the server, as many as the player types in. The layout
// has a list, "limitTxt", "refreshBtn" and "loadingIcon".
#pragma once

#include "dalcs/Request.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"
#include "ui/utility/ListView.h"

class LatestListWindow : public GameSpriteWindow {
public:
    static constexpr int DEFAULT_LIMIT = 50;

protected:
    LatestListWindow(const std::string& layout, double rowHeight);

    virtual Ref<Request> requestRows(int limit) const = 0;
    virtual void showRows(const Message& reply) = 0;

    ListView& list;

private:
    void created() override;
    void doRefresh();

    TextField& limitTxt = part<TextField>("limitTxt");
    const Ref<Form> _form;
};

#include "tools/player/Inspection.h"

#include <fmt/format.h>

#include <regex>

#include "Main.h"
#include "runtime/display/Button.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/platform/Application.h"
#include "runtime/text/TextField.h"
#include "tools/player/Finder.h"
#include "ui/battle/BattleText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayTree.h"
#include "ui/item/ItemTooltip.h"
#include "ui/utility/ListView.h"
#include "ui/utility/LoadingTile.h"

namespace {

// The smallest size, in logical pixels, to which a text may be shrunk.
constexpr double READABLE_SIZE = 11;

bool isWindow(const DisplayObject& object) {
    const auto is = [&](const Ref<GameScreen>& dialog) { return dialog.get() == &object; };
    return dynamic_cast<const ItemTooltip*>(&object) || std::ranges::any_of(DialogManager::dialogs(), is);
}

// A text key, a placeholder without its value, or markup.
bool looksRaw(const std::string& text) {
    static const std::regex RAW(R"([a-z]{2,}_[a-z0-9]+|#\w+#|![a-z]+!|</?(font|br|b)\b|&(amp|lt|gt|#\d+);|[\^{}])");
    return std::regex_search(text, RAW);
}

bool hasScrollBar(const TextField& field) {
    return field.parent() && finder::find(*field.parent(), "TextScrollBar");
}

std::string excerpt(const TextField& field) {
    constexpr std::size_t LONGEST = 60;
    std::string text = field.text();
    std::size_t end = std::min(LONGEST, text.size());
    while (end < text.size() && (text[end] & 0xc0) == 0x80)
        ++end;
    text.resize(end);
    std::ranges::replace(text, '\n', ' ');
    return "\"" + text + "\"";
}

// The nearest two classes of the game above the object, and its own name.
std::string pathOf(const DisplayObject& object) {
    static const std::set<std::string> PLAIN = {"Sprite", "Clip", "Button", "ListView", "GameContainer", "Main"};
    std::string path = object.name().empty() ? finder::className(object) : object.name();
    int classes = 0;
    for (const Sprite* above = object.parent(); above && classes < 2; above = above->parent())
        if (const std::string& name = finder::className(*above); !PLAIN.contains(name))
            path = name + "/" + path, ++classes;
        else if (name == "Button")
            path = above->name() + "/" + path;
    return path;
}

}  // namespace

Inspection::Inspection(const Stage& stage) : _stage(stage) {
    visit(stage, nullptr, {0, 0, double(stage.stageWidth()), double(stage.stageHeight())});
    checkOverlaps();
    checkPresses();
    checkEmptyLists();
}

void Inspection::visit(const DisplayObject& object, const DisplayObject* window, Rectangle view) {
    if (!object.visible() || object.alpha() <= 0)
        return;
    _classes.insert(finder::className(object));
    if (isWindow(object))
        window = &object;
    else if (dynamic_cast<const BattleText*>(&object))
        window = nullptr;
    if (const auto* field = dynamic_cast<const TextField*>(&object))
        checkText(*field, window, view);
    if (dynamic_cast<const LoadingTile*>(&object) && !DialogManager::isLoading())
        report(object, "picture missing");
    if (const auto* list = dynamic_cast<const ListView*>(&object); list && list->count() == 0)
        _emptyLists.emplace_back(list, window);
    if (const auto* button = dynamic_cast<const Button*>(&object)) {
        _buttons.push_back({button, window, button->boundsIn(_stage).intersection(view)});
        visit(button->drawing(Button::UP), window, view);
    }
    if (const auto* parent = dynamic_cast<const Sprite*>(&object)) {
        if (parent->mask())
            view = view.intersection(parent->globalMatrix() * *parent->mask());
        for (const Ref<DisplayObject>& child : parent->childrenNow())
            visit(*child, window, view);
    }
}

void Inspection::checkText(const TextField& field, const DisplayObject* window, const Rectangle& view) {
    const Rectangle ink = field.globalMatrix() * field.inkBounds();
    if (ink.empty() || !ink.intersects(view))
        return;
    _texts.push_back({&field, window, ink.intersection(view)});
    if (field.type() == TextField::INPUT)
        return;
    if (looksRaw(field.text()))
        report(field, "raw text " + excerpt(field));
    if (field.lineCount() > field.visibleLines() && !hasScrollBar(field))
        report(field, fmt::format("{} of {} lines shown {}", field.visibleLines(), field.lineCount(), excerpt(field)));
    if (field.textWidth() > field.width())
        report(field, "wider than its box " + excerpt(field));
    if (field.format().size < std::min(READABLE_SIZE, field.designSize()))
        report(field, fmt::format("shrunk to {} {}", field.format().size, excerpt(field)));
    if (window && !field.ancestor<Panel>() &&
        (ink.x < 0 || ink.y < 0 || ink.right() > _stage.stageWidth() || ink.bottom() > _stage.stageHeight()))
        report(field, "beyond the screen " + excerpt(field));
}

void Inspection::checkOverlaps() {
    // Glyphs may touch, and so may edges.
    const double allowed = 2 * Main::CONTAINER().globalMatrix().a;
    const auto inEachWindow = [&](const auto& things, const auto& check) {
        for (auto upper = things.begin(); upper != things.end(); ++upper)
            for (auto lower = things.begin(); upper->window && lower != upper; ++lower)
                if (const Rectangle shared = upper->area.intersection(lower->area);
                    upper->window == lower->window && shared.width > allowed && shared.height > allowed)
                    check(*upper, *lower);
    };
    inEachWindow(_texts, [&](const Text& upper, const Text& lower) {
        report(*upper.object, excerpt(*upper.object) + " overlaps " + excerpt(*lower.object));
    });
    inEachWindow(_buttons, [&](const Seen<Button>& upper, const Seen<Button>& lower) {
        const Rectangle& row = lower.area;
        // A row that can be pressed may carry a small button of its own.
        const bool carried = upper.area.intersection(row) == upper.area &&
                             !upper.area.contains({row.x + row.width / 2, row.y + row.height / 2});
        if (!carried)
            report(*upper.object, "covers " + pathOf(*lower.object));
    });
}

// A press in the middle of a button must reach it. A list can cover it, too, even where nothing of the list is seen.
// What lies over the whole window, such as a tooltip or the guide, does not count.
void Inspection::checkPresses() {
    for (const auto& [button, window, area] : _buttons) {
        const Point centre{area.x + area.width / 2, area.y + area.height / 2};
        bool enabled = button->mouseEnabled() && !area.empty();
        for (const Sprite* above = button->parent(); above; above = above->parent())
            enabled &= above->mouseChildren();
        const DisplayObject* hit = enabled ? Application::current().pointer().target(centre) : nullptr;
        if (hit && hit != button && (hit == window || Util::isWithin(hit, window)))
            report(*button, "lies under " + pathOf(*hit));
    }
}

void Inspection::checkEmptyLists() {
    for (const auto& [list, window] : _emptyLists) {
        const Rectangle area = list->globalMatrix() * Rectangle{0, 0, list->width(), list->height()};
        const auto speaks = [&](const Text& text) { return text.window == window && text.area.intersects(area); };
        if (std::ranges::none_of(_texts, speaks))
            report(*list, "empty without a word");
    }
}

void Inspection::report(const DisplayObject& object, const std::string& defect) {
    _defects.push_back(pathOf(object) + ": " + defect);
}

#include "tests/monkey/Lookout.h"

#include <random>

#include "hub/Scenes.h"
#include "tools/player/Finder.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"
#include "ui/tutorial/TutorialPopup.h"

using finder::className;

namespace {

// The guide's bubble passes presses on, whatever it points at.
bool listens(const DisplayObject& object) {
    const auto* text = dynamic_cast<const TextField*>(&object);
    return object.hasEventListener(MouseEvent::CLICK) || object.hasEventListener(MouseEvent::DOWN) ||
           object.handCursor() || dynamic_cast<const TutorialPopup*>(&object) ||
           (text && text->type() == TextField::INPUT);
}

// Tries a few random points of the object, then its centre.
std::optional<Point> reach(const DisplayObject& object, unsigned seed) {
    constexpr int RANDOM_TRIES = 4;
    Application& application = Application::current();
    const Stage& stage = application.stage();
    const Rectangle bounds = object.boundsIn(stage);
    const double left = std::max(0.0, bounds.x), top = std::max(0.0, bounds.y);
    const double width = std::min<double>(stage.stageWidth(), bounds.x + bounds.width) - left;
    const double height = std::min<double>(stage.stageHeight(), bounds.y + bounds.height) - top;
    std::minstd_rand aim(seed);
    for (int i = 0; i <= RANDOM_TRIES && width > 0 && height > 0; ++i) {
        const auto share = [&] { return i < RANDOM_TRIES ? double(1 + aim() % 98) / 100 : 0.5; };
        const Point point{left + width * share(), top + height * share()};
        for (const DisplayObject* hit = application.pointer().target(point); hit; hit = hit->parent())
            if (hit == &object)
                return point;
    }
    return {};
}

const char* stateOf(const GameScreen& dialog) {
    if (!dialog.visible())
        return " (hidden)";
    if (dialog.disabled())
        return " (disabled)";
    return std::hypot(dialog.x() - Main::CENTER().x, dialog.y() - Main::CENTER().y) > 2 ? " (off centre)" : "";
}

}  // namespace

GameScreen* currentScene() {
    return scenes() ? scenes()->current() : nullptr;
}

Instance* openRoom() {
    return DialogManager::hasPopup() || DialogManager::isLoading() ? nullptr : dynamic_cast<Instance*>(currentScene());
}

std::vector<Pressable> Lookout::look(unsigned seed) {
    std::vector<Pressable> found;
    walk(Application::current().stage(), "", seed, found);
    return found;
}

void Lookout::walk(const Sprite& parent, const std::string& owner, unsigned seed, std::vector<Pressable>& found) {
    for (const Ref<DisplayObject>& child : parent.childrenNow()) {
        if (!child->visible())
            continue;
        const std::string& name = className(*child);
        auto* screen = dynamic_cast<GameScreen*>(child.get());
        if (screen) {
            _seen.insert(name);
            _screens[screen] = screen;
        }
        if (const std::optional<Point> point = listens(*child) ? reach(*child, seed) : std::nullopt)
            found.push_back({child, owner + "/" + (child->name().empty() ? name : child->name()), *point});
        if (const auto* container = dynamic_cast<Sprite*>(child.get()))
            walk(*container, screen && !name.starts_with("GameContainer") ? name : owner, seed, found);
    }
}

std::vector<std::string> Lookout::doubledWindows() {
    // These may be stacked.
    // A box is opened from the list that it came in, and a notification opens a profile over any window. Each partner
    // has a conversation of his own. A moderator goes from a player to the mute log, and from there to the next player.
    // The tooltip of an ingredient opens its own trades. A story fades out while the next one opens.
    static const std::set<std::string> STACKABLE = {
        "DialogWindow",       "TransitionScreen", "ItemListWindow",    "CharacterProfileWindow", "AbilityListWindow",
        "ConversationWindow", "ChatPlayerWindow", "ChatMuteLogWindow", "CraftTradeWindow",       "DialogPopup"};
    std::vector<std::string> doubled;
    // The chat opens above any window, and has lists and tools of its own there.
    std::set<std::pair<int, std::string>> open;
    for (const Ref<GameScreen>& dialog : DialogManager::dialogs()) {
        const std::string& name = className(*dialog);
        const int layer = DialogManager::getDialogLayer(dialog.get());
        // The windows above a profile are about another player than those below it.
        if (name == "CharacterProfileWindow")
            open.clear();
        if (!dialog->scrollingOut() && !STACKABLE.contains(name) && !open.emplace(layer, name).second)
            doubled.push_back(name);
    }
    return doubled;
}

std::string Lookout::situation() {
    std::string text = currentScene() ? className(*currentScene()) : "no scene";
    for (const Ref<GameScreen>& dialog : DialogManager::dialogs())
        text += ", " + className(*dialog) + stateOf(*dialog);
    return text + (DialogManager::isLoading() ? ", loading" : "");
}

std::vector<std::string> Lookout::takeSurvivors() {
    std::vector<std::string> survivors;
    for (const auto& [address, screen] : std::exchange(_screens, {}))
        if (screen)
            survivors.push_back(className(*screen));
    return survivors;
}

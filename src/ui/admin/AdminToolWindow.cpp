/*
 * Gives the administrators' windows their common ways to wire buttons and the Enter key, to send
 * requests and to read numbers from fields.
 */
#include "ui/admin/AdminToolWindow.h"

#include "model/item/ItemBook.h"
#include "model/utility/Parse.h"
#include "model/utility/Saturated.h"
#include "ui/dialog/Ask.h"

AdminToolWindow::AdminToolWindow(const std::string& layout) : GameSpriteWindow(layout) {
    listenForClose();
}

void AdminToolWindow::setButton(const std::string& name, const std::string& caption, std::function<void()> call) {
    showText(name, caption);
    onPress(name, std::move(call));
}

void AdminToolWindow::onEnter(TextField& field, std::function<void()> call) {
    // The window keeps a single form, so a second call lets go of the first one.
    _form = make<Form>(std::vector{&field}, this, [this, call = std::move(call)] {
        if (enabled())
            call();
    });
}

void AdminToolWindow::send(const Ref<Request>& request, Request::Answered show) {
    ask(*this, request, {.show = std::move(show)});
}

ItemDatas AdminToolWindow::getCatalogue() {
    ItemDatas items;
    for (const Ref<ItemRef>& item : ItemBook::getAllItems())
        if (item->itemType != ItemRef::ITEM_TYPE_SERVICE)
            items.emplace_back(item, 1);
    return items;
}

int readWholeNumber(const TextField& field) {
    // The lowest int has no positive counterpart, so it is raised by one: -2147483648 becomes
    // -2147483647.
    return std::max(Util::saturated(Util::parseNumber(field.text())), -std::numeric_limits<int>::max());
}

/*
 * Fills a carousel with a page for each active news entry and lets the player read the notes or
 * leave. The check box starts ticked if the stored version equals the current one, so it is clear
 * again once a new version arrives.
 */
#include "ui/news/NewsWindow.h"

#include "model/language/LanguageLink.h"
#include "model/news/NewsBook.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/TextWindow.h"
#include "ui/news/NewsPanelObject.h"
#include "ui/promo/Carousel.h"
#include "ui/utility/CheckBox.h"

NewsWindow::NewsWindow()
    : GameSpriteWindow("news/NewsWindow"),
      skip(place("skip", make<CheckBox>(lang::AD_DISABLE_DESC(), saveState().newsVersion() == NewsBook::VERSION()))) {
    std::vector<Ref<NewsRef>> news = NewsBook::rows();
    // Works on this window's own vector, so the inactive entries stay in the book.
    std::erase_if(news, [](const Ref<NewsRef>& page) { return !page->getActive(); });
    const CarouselOptions turning{.turnSeconds = VariableBook::newsScrollDuration(),
                                  .autoMilliseconds = double(VariableBook::newsScrollDelay())};
    place("carousel", make<Carousel>(turning)).setPages(news, make<NewsPanelObject, const Ref<NewsRef>&, Point>);
    onPress("notesBtn", &NewsWindow::showNotes);
    onPress("confirmBtn", [this] { scrollOut(); });
    listenForClose();
}

void NewsWindow::showNotes() {
    DialogManager::showDialog(make<TextWindow>(lang::UI_NOTES(), NewsBook::NOTES()), {.parent = this});
}

void NewsWindow::remove() {
    // The box is read at removal and not at each click, so its last state counts, whichever way
    // the window was closed.
    saveState().setNewsVersion(skip.checked() ? NewsBook::VERSION() : "");
    GameSpriteWindow::remove();
}

/*
 * Makes a new window on each call and shows it under the given parent.
 */
#include "ui/news/NewsOpeners.h"

#include "ui/dialog/DialogManager.h"
#include "ui/news/NewsWindow.h"

void showNewsWindow(GameScreen* parent) {
    DialogManager::showDialog(make<NewsWindow>(), {.parent = parent});
}

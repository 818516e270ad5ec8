// Fills a list from the server while its window stays usable.
#pragma once

#include <string>
#include <vector>

#include "dalcs/Request.h"

class GameScreen;
class ListView;

// Empties the list. Until the reply comes the screen's "loadingIcon" turns and the named buttons are disabled. `show`
// runs on a success, and ends with the screen or with the next call. The text `empty` stands for a list that stays
// without rows.
void loadList(GameScreen& screen, ListView& list, const Ref<Request>& request, const std::vector<std::string>& buttons,
              const std::string& empty, Request::Answered show);

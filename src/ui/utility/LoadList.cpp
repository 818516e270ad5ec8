/*
 * Clears the list, puts the screen into its loading state and asks for the rows. Both outcomes
 * first undo that state through setLoading; then a success passes the reply to `show`, and a
 * failure shows its error code and leaves the list empty.
 */
#include "ui/utility/LoadList.h"

#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Spinner.h"

void loadList(GameScreen& screen, ListView& list, const Ref<Request>& request, const std::vector<std::string>& buttons,
              const std::string& empty, Request::Answered show) {
    // The icon owns the question, so that a further one takes its place.
    Clip& icon = screen.part<Clip>("loadingIcon");
    cancelCallbacks(&icon);
    // The button names are copied, since the caller's vector may be gone when the reply comes.
    const auto setLoading = [&, buttons](bool loading) {
        showSpinner(icon, loading);
        for (const std::string& button : buttons)
            Util::setObjectEnabled(&screen.part<DisplayObject>(button), !loading);
    };
    const auto succeeded = [&list, setLoading, empty, show = std::move(show)](const Message& reply) {
        setLoading(false);
        // Set only now, so that a list still loading does not claim to have no rows.
        list.setEmptyText(empty);
        show(reply);
    };
    const auto failed = [setLoading](int code) {
        setLoading(false);
        showErrorCode(code);
    };
    list.setEmptyText("");
    list.setCount(0, {});
    setLoading(true);
    ask(icon, request, {.disable = false, .loading = std::nullopt, .show = succeeded, .failed = failed});
}

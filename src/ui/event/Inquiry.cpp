/*
 * Lets one question at a time through and hands its answer, or its refusal as a message with the
 * error code, to the caller. The pending flag spans both attempts.
 */
#include "ui/event/Inquiry.h"

#include "server/ErrorCode.h"
#include "server/ServerConstants.h"
#include "ui/dialog/Ask.h"

void Inquiry::ask(std::function<Ref<Request>()> question, Request::Answered answered) {
    if (!std::exchange(_pending, true))
        send(question, answered, true);
}

void Inquiry::send(const std::function<Ref<Request>()>& question, const Request::Answered& answered, bool again) {
    const auto finish = [=, this](const Message& reply) {
        // Cleared before the callback runs, so that the callback can ask again.
        _pending = false;
        answered(reply);
    };
    const auto failed = [=, this](int errorCode) {
        if (errorCode == ErrorCode::NO_ANSWER && again)
            send(question, answered, false);
        else
            finish(Message().put(ServerConstants::ERROR_CODE, errorCode));
    };
    ::ask(*this, question(), {.loading = std::nullopt, .show = finish, .failed = failed});
}

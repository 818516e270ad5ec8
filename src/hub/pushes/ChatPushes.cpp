/*
 * Files each private message under the conversation with the other party, whoever wrote it, and
 * plays a sound for incoming ones.
 */
#include "dalcs/ChatDALC.h"
#include "hub/pushes/Pushes.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/chat/Conversation.h"
#include "model/sound/SoundRef.h"
#include "ui/chat/ChatBox.h"
#include "ui/chat/ChatOpeners.h"

namespace {

void onPrivateMessage(const Message& push) {
    if (push.has(wire::ERROR_CODE))
        return showPrivateRefusal(push);
    const std::optional<ChatData> line = ChatData::fromMessage(push);
    if (!line)
        return;
    // The server echoes what the player has sent.
    if (push.get(wire::CHAT_SENDER) == me().id())
        return hearConversation(push.get(wire::CHAT_RECEIVER)).addMessage(*line);
    // Tested after the echo, so only other players' lines can be ignored; such a line leaves
    // neither a message nor a sound.
    if (ChatBox::isIgnored(*line))
        return;
    hearConversation(line->charID, line->name).addMessage(*line);
    AudioManager::playSoundLink(SoundRef::MESSAGE_PRIVATE);
}

}  // namespace

ChatPushes::ChatPushes() {
    ChatDALC::on(ChatDALC::PRIVATE_MESSAGE, this, onPrivateMessage);
}

// Writes and reads the largest messages of the game, beside MessagePack for C++ with the same content: the record of a
// character that owns everything, and the queue of a long battle.
#define MSGPACK_NO_BOOST
#include <msgpack.hpp>

#include "bench/Compare.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/UserConstants.h"

using namespace ServerConstants;

namespace {

// Numbers of the sizes that occur in the game, the same in every run.
int number(int limit) {
    // The state carries over between calls, so each value depends on how many were drawn before
    // it; adding a field changes all the numbers after it. Unsigned overflow wraps, which the
    // generator relies on. The lowest 8 bits are dropped, and the remainder gives 0 to limit - 1,
    // so the limit has to be above 0.
    static unsigned state = 1;
    state = state * 1664525 + 1013904223;
    return int((state >> 8) % unsigned(limit));
}

template <class T>
std::vector<T> numbers(int count, int limit) {
    std::vector<T> list;
    for (int i = 0; i < count; ++i)
        list.push_back(T(number(limit)));
    return list;
}

// Calls make anew for each entry, so the entries differ in their numbers. A count of 0 gives an
// empty list.
template <class Make>
Messages list(int count, const Make& make) {
    Messages messages;
    for (int i = 0; i < count; ++i)
        messages.push_back(make());
    return messages;
}

Message item() {
    return Message().put(ITEM_ID, number(2000)).put(ITEM_TYPE, number(15)).put(ITEM_QTY, number(300));
}

Message enchant() {
    // Adding to 7,000,000,000 puts the id beyond 32 bits, so both formats have to write a 64-bit
    // number.
    return Message()
        .put(ENCHANT_UID, 7000000000 + number(1000000))
        .put(ENCHANT_ID, number(60))
        .put(ENCHANT_POWER, number(500))
        .put(ENCHANT_STAMINA, number(500))
        .put(ENCHANT_AGILITY, number(500))
        .put(ENCHANT_MODIFIERS, numbers<int>(2, 90))
        .put(ENCHANT_REROLLS, number(5));
}

Message mount() {
    // The multipliers are fractions from 0 to 0.99, so floats are among the content as well.
    return Message()
        .put(MOUNT_UID, 7000000000 + number(1000000))
        .put(MOUNT_ID, number(60))
        .put(MOUNT_RANK, number(6))
        .put(MOUNT_POWER_MULT, float(number(100)) / 100)
        .put(MOUNT_STAMINA_MULT, float(number(100)) / 100)
        .put(MOUNT_AGILITY_MULT, float(number(100)) / 100)
        .put(MOUNT_MODIFIERS, numbers<int>(2, 90));
}

// What others see of a player.
Message profile(int enchants, int mounts) {
    // The two counts set the size: the character itself gets 300 enchants and 200 mounts, and the
    // people in its lists 6 and 1. The enchants and mounts are messages within the message, each
    // with a list of further messages.
    return Message()
        .put(CHARACTER_ID, number(10000000))
        .put(CHARACTER_NAME, "Player" + std::to_string(number(100000)))
        .put(CHARACTER_GENDER, "F")
        .put(CHARACTER_HAIR, number(20))
        .put(CHARACTER_HAIR_COLOR, number(20))
        .put(CHARACTER_SKIN_COLOR, number(20))
        .put(CHARACTER_LEVEL, number(300))
        .put(CHARACTER_POWER, number(900))
        .put(CHARACTER_STAMINA, number(900))
        .put(CHARACTER_AGILITY, number(900))
        .put(CHARACTER_ZONE_COMPLETED, number(12))
        .put(CHARACTER_SHOW_HELM, true)
        .put(CHARACTER_SHOW_MOUNT, true)
        .put(CHARACTER_EQUIPMENT, numbers<int>(8, 2000))
        .put(CHARACTER_COSMETICS, numbers<int>(8, 2000))
        .put(RUNE_SLOTS, numbers<int>(8, 200))
        .put(ENCHANTS,
             Message().put(ENCHANT_SLOTS, numbers<std::int64_t>(6, 1000000)).put(ENCHANT_LIST, list(enchants, enchant)))
        .put(MOUNTS, Message()
                         .put(MOUNT_EQUIPPED, 7000000000)
                         .put(MOUNT_COSMETIC, number(60))
                         .put(MOUNT_LIST, list(mounts, mount)))
        .put(GUILD_INITIALS, "OWL")
        .put(USER_ONLINE, false)
        .put(CHARACTER_LOGIN_MILLISECONDS, 1000 * std::int64_t(number(100000000)));
}

Message character() {
    // Extends the profile by what only the owner has. The friends, requests and guild members add
    // 200 small profiles, so much of the record is nesting three and more levels deep.
    return profile(300, 200)
        .put(CHARACTER_EXP, 98765432100)
        .put(CHARACTER_GOLD, 123456789)
        .put(CHARACTER_TUTORIAL, std::vector<bool>(60, true))
        .put(CHARACTER_INVENTORY, list(1500, item))
        .put(CHARACTER_ZONES, list(36,
                                   [] {
                                       return Message()
                                           .put(ZONE_ID, number(12))
                                           .put(ZONE_DIFFICULTY, number(3))
                                           .put(ZONE_NODE_COMPLETES, numbers<int>(20, 200));
                                   }))
        .put(CHARACTER_FRIENDS, list(100, [] { return profile(6, 1); }))
        .put(CHARACTER_REQUESTS, list(50, [] { return profile(6, 1); }))
        .put(GUILD_MEMBERS, list(50, [] { return profile(6, 1); }));
}

Message battle() {
    // Types run from 1 to 22, and the health change from -9,999 to 0, so negative numbers are
    // covered too.
    const auto action = [] {
        return Message()
            .put(ACTION_TYPE, 1 + number(22))
            .put(BATTLE_ENTITY_INDEX, number(10))
            .put(BATTLE_ENTITY_TARGET_INDEX, number(10))
            .put(BATTLE_ABILITY_ID, number(400))
            .put(BATTLE_ACTION_ID, number(3))
            .put(BATTLE_ENTITY_HEALTH_CURRENT, number(100000))
            .put(BATTLE_ENTITY_HEALTH_CHANGE, -number(10000))
            .put(BATTLE_CRIT, number(2) == 0)
            .put(BATTLE_BLOCK, number(2) == 0)
            .put(BATTLE_EVADE, false);
    };
    return Message().put(ACTION_TYPE, 1).put(DALC_ID, 10).put(BATTLE_QUEUE, list(200, action));
}

using Packer = msgpack::packer<msgpack::sbuffer>;

// Declared ahead because a list packs its messages, and a message may hold lists again.
void pack(Packer& packer, const Message& message);
// Written as MessagePack's binary type: first the length, then the raw bytes.
void pack(Packer& packer, const Bytes& bytes) {
    packer.pack_bin(std::uint32_t(bytes.data.size()))
        .pack_bin_body(bytes.data.data(), std::uint32_t(bytes.data.size()));
}
void pack(Packer& packer, const Messages& messages) {
    packer.pack_array(std::uint32_t(messages.size()));
    for (const Message& message : messages)
        pack(packer, message);
}
// Takes the values that have no overload of their own and leaves them to the library. For
// messages, lists of them and bytes, the exact overloads win over this template.
template <class T>
void pack(Packer& packer, const T& value) {
    packer.pack(value);
}
// Unwraps the value and chooses again by the type inside, so that a message held this way still
// goes to the overload for messages.
template <class T>
void pack(Packer& packer, const Message::Field::Apart<T>& value) {
    pack(packer, *value);
}
void pack(Packer& packer, const Message& message) {
    // The header states how many pairs follow, so the loop has to write exactly one key and one
    // value for each field. Keys go out as their text, not as their code.
    packer.pack_map(std::uint32_t(message.fields().size()));
    for (const Message::Field& field : message.fields()) {
        packer.pack(MessageKeyCode::text(field.code));
        std::visit([&](const auto& value) { pack(packer, value); }, field.value);
    }
}

// The same content as a MessagePack tree.
msgpack::object_handle theirTree(const Message& message) {
    msgpack::sbuffer buffer;
    Packer packer(buffer);
    pack(packer, message);
    // Without a reference function, unpack copies strings and bytes into the handle's own memory,
    // so the tree outlives the buffer.
    return msgpack::unpack(buffer.data(), buffer.size());
}

// Prepares the tree and both encodings before any clock starts, so that writing times only the
// encoding and reading only the decoding. Each side starts from its own form: a Message for ours,
// a MessagePack tree for theirs. The result adds the calm times of writing and reading.
Comparison measure(const char* name, const Message& message) {
    constexpr int ROUNDS = 300;
    const msgpack::object_handle tree = theirTree(message);
    const std::string bytes = message.encode();
    msgpack::sbuffer theirBytes;
    msgpack::pack(theirBytes, tree.get());

    const Comparison writing = compare(
        ROUNDS, [&] { return timeOf([&] { message.encode(); }); },
        [&] {
            return timeOf([&] {
                // A new buffer in each round, so that its growth is part of the cost.
                msgpack::sbuffer buffer;
                msgpack::pack(buffer, tree.get());
            });
        });
    const Comparison reading = compare(
        ROUNDS, [&] { return timeOf([&] { Message::decode(bytes); }); },
        [&] { return timeOf([&] { msgpack::unpack(theirBytes.data(), theirBytes.size()); }); });
    std::printf("%s: %zu bytes beside %zu; writing %.3f ms beside %.3f, reading %.3f ms beside %.3f\n", name,
                bytes.size(), theirBytes.size(), writing.ours, writing.theirs, reading.ours, reading.theirs);
    return {writing.ours + reading.ours, writing.theirs + reading.theirs};
}

}  // namespace

int main() {
    // The character is built and measured before the battle is made, which fixes the order in
    // which the numbers are drawn.
    const Comparison login = measure("login", character()), queue = measure("battle", battle());
    // The times are added before they are divided, so the slower message weighs more: 6 and 1 ms
    // beside 3 and 2 give 7 / 5 = 1.40, not the mean of 2 and 0.5.
    Comparison{login.ours + queue.ours, login.theirs + queue.theirs}.print("messages");
}

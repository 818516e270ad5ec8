// The buttons of the notices that wait for an answer.
#pragma once

#include <array>

#include "events/character/CharacterEvent.h"
#include "model/language/TextKey.h"

struct Notice;

struct NoticeAnswer {
    // Empty for a place without a button.
    TextKey label = {};
    void (*act)(const Notice& notice) = nullptr;
    bool endsAtOnce = false;
    // The change of the character that ends the banner once this answer is given; null for none.
    const CharacterEvent::Type* endsWith = nullptr;
};

// Left, middle and right.
using NoticeAnswers = std::array<NoticeAnswer, 3>;

// Null for a type that asks nothing.
const NoticeAnswers* getNoticeAnswers(int type);

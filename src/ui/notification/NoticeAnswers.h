// The buttons of the notices that wait for an answer.
#pragma once

#include <array>

#include "model/language/TextKey.h"

struct Notice;

struct NoticeAnswer {
    // Empty for a place without a button.
    TextKey label = {};
    void (*act)(const Notice& notice) = nullptr;
    // Otherwise the banner ends when the matter is settled.
    bool endsAtOnce = false;
};

// Left, middle and right.
using NoticeAnswers = std::array<NoticeAnswer, 3>;

// Null for a type that asks nothing.
const NoticeAnswers* getNoticeAnswers(int type);

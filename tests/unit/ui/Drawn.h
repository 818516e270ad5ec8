// The fixture in which each feature builds its drawn classes. A layout that lacks a part ends the program and names it.
#pragma once

#include <gtest/gtest.h>

#include "Main.h"
#include "runtime/display/Stage.h"

struct DrawnClasses : testing::Test {
    void expectDrawn(std::initializer_list<Ref<DisplayObject>> objects) {
        for (const Ref<DisplayObject>& object : objects) {
            stage->addChild(object);
            EXPECT_GT(object->bounds().width, 0) << typeid(*object).name();
        }
    }

    const Ref<Stage> stage = make<Stage>();
    const Ref<Main> root = make<Main>(stage.get());
};

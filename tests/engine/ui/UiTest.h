/*
 * Gives tests of the interface a scene with one canvas, and helpers that put rectangles and
 * components on it by their lower left corner and tap at points. The destructor brings scene, time
 * and input back, so that the next test in the same process starts afresh.
 */
#pragma once

#include <string>

#include "GameTest.h"
#include "engine/input/InputQueue.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// A screen of 1280 × 720 with one canvas. Places count from its lower left corner.
class UiTest : public GameTest {
protected:
    UiTest() : canvas(AddCanvas("Canvas")) {}
    ~UiTest() override {
        while (!Scenes::Active()->Roots().empty()) DestroyNow(Scenes::Active()->Roots().front());
        Time::SetScale(1);
        InputQueue::ReleaseAll();
        Step(2);
    }

    RectTransform& Add(const char* name, Transform& parent, Vector2 corner, Vector2 size) {
        RectTransform* rect = RectTransform::Create(name, &parent);
        // With pivot and anchors at zero, the anchored position is the distance between the two
        // lower left corners.
        rect->SetPivot({0, 0});
        rect->SetAnchors({0, 0}, {0, 0});
        rect->SetSize(size);
        rect->SetAnchoredPosition(corner);
        return *rect;
    }
    template <class T>
    T& Add(const char* name, Transform& parent, Vector2 corner, Vector2 size) {
        return *Add(name, parent, corner, size).Owner().template Add<T>();
    }
    RectTransform& AddCanvas(const char* name, Transform* parent = nullptr) {
        RectTransform* rect = RectTransform::Create(name, parent);
        rect->Owner().Add<Canvas>();
        // A canvas without a parent takes its size from the screen; an inner one has to fill its
        // parent.
        if (parent) rect->Fill();
        return *rect;
    }

    void Tap(Vector2 point) {
        InputQueue::Tap(point);
        Step(2);
    }

    RectTransform& canvas;
};

}  // namespace Engine

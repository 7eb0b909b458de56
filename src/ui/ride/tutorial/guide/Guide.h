/*
 * Builds a tree of help texts by nesting one template three times: a chapter holds sections, a
 * section holds topics, and a topic holds paragraphs. Paragraphs are the leaves and alone carry an
 * illustration; the levels above add a heading and an order.
 */
#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/ride/tutorial/guide/TitledContainer.h"

namespace Vrumble::TutorialSystem {

/// A help text in four levels. The game has none yet.
struct Guide {
    class Paragraph final : public IShowable {
        REFLECT_RECORD(Paragraph, FIELDS(text, illustration))
    public:
        std::string Info() const override { return text; }
        Sprite* GetIcon() const override { return illustration; }

    private:
        std::string text;
        Handle<Sprite> illustration;
    };

    using Topic = TitledContainer<Paragraph>;
    using Section = TitledContainer<Topic>;
    using Chapter = TitledContainer<Section>;
};

}  // namespace Vrumble::TutorialSystem

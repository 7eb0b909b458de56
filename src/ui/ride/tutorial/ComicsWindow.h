#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class Transform;
}  // namespace Engine

namespace Vrumble {

/// The comic that tells how the chase began. The loading screen shows it once, in place of its tips.
class ComicsWindow final : public View<> {
    DECLARE_TYPE(ComicsWindow)
public:
    /// Puts the comic behind whatever else its container has.
    void Load() const;
    /// The button closes the window.
    void ShowContinueButton() const;

protected:
    void OnInit() override;

private:
    std::string pathToComics;  ///< of its template, below "Prefabs/"
    Handle<Transform> comicsContainer;
    Handle<Button> playButton;
};

}  // namespace Vrumble

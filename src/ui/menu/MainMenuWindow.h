#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Where the player is between two rides.
class MainMenuWindow final : public DisposableBehaviour {
    DECLARE_TYPE(MainMenuWindow)
public:
    /// Leads to a ride, which spends the fuel when it starts.
    void Play();

protected:
    void OnStart() override;

private:
    Handle<Button> playButton;
};

}  // namespace Vrumble

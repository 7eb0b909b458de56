#pragma once

#include "app/adverts/ShowResult.h"
#include "core/localization/LocalizableString.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// Offers to multiply the points of the ride that is about to end, for watching an advert. The less there are, the more
/// it adds. The back key declines.
class IncreaseVrumblePointsWindow final : public SimpleWindow, public IAdsResultListener {
    DECLARE_TYPE(IncreaseVrumblePointsWindow)
public:
    /// The offer is made neither for very few points nor for a good ride.
    bool IsAvailable(std::int64_t points) const;
    /// What is added, in parts of the points.
    static float GetActualMultiplier(std::int64_t points);
    void HandleResult(ShowResult result) override;

protected:
    void OnInit() override;
    void OnShow() override;

private:
    void Watch();
    void Close();

    std::int32_t minValue = 1000;  ///< points
    Handle<TextGUI> header;
    Handle<TextGUI> vrumblePointsValue;  ///< as it would be then
    Handle<TextGUI> vrumblePointsCoeff;
    Handle<Button> watchButton;
    Handle<Button> closeButton;
    // In casual mode points are money, and the window says so.
    Handle<SpriteImage> pointsIcon;
    Handle<SpriteImage> bucksIcon;
    LocalizableString pointsHeader{"score"};
    LocalizableString bucksHeader{"combo"};

    std::int64_t bonus = 0;
};

}  // namespace Vrumble

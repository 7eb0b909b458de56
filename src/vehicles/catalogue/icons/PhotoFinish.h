#pragma once

#include "core/Vrumble.h"
#include "engine/graphics/Image.h"

/// What is done to a picture of a thing on clear ground.
namespace Vrumble::PhotoFinish {

/// Turns colours multiplied by their alpha, as drawing leaves them, into plain ones. Clear pixels take the mean colour,
/// so that the picture gets no dark edge when it is scaled.
void SeparateAlpha(Image& photo);
/// A line around the thing, so many pixels wide.
void AddOutline(Image& photo, Color color, int width);
/// Lays fog over the thing's lower half, thickest at the bottom. The colour's alpha is how thick.
void AddFog(Image& photo, Color color);
/// Puts the label into the lower left corner, a third as large as it is.
void AddLabel(Image& photo, const Image& label);
/// A drawing of the thing on a sheet of paper: lines where its colours meet.
Image MakeBlueprint(const Image& photo, Color paper, Color ink);

}  // namespace Vrumble::PhotoFinish

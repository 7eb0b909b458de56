#pragma once

#include "engine/types/Reflect.h"

namespace Engine {

enum class ShadowQuality { Off, Hard, Soft };
ENUM_NAMES(ShadowQuality, Off, Hard, Soft)

/// What a picture may cost.
struct PictureQuality {
    DECLARE_RECORD(PictureQuality)

    float renderScale = 1;    ///< pixels of the world for each of the screen, along each side; the UI keeps them all
    int samples = 1;          ///< for each pixel: 4 smooths the edges, 1 is off
    int softwareSamples = 1;  ///< what a quality level wants where the processor draws, which pays more for them
    ShadowQuality shadows = ShadowQuality::Soft;
    int shadowMapSize = 1536;     ///< pixels along each side
    int triangleBudget = 50'000;  ///< a frame, shadows included; beyond it small things get plainer
};

}  // namespace Engine

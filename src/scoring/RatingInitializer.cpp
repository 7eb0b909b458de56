/*
 * Remembers one component instance in a global handle that Instance returns.
 */
#include "scoring/RatingInitializer.h"

#include "engine/scene/Handle.h"

namespace Vrumble {

DEFINE_TYPE(RatingInitializer, BASES(Component))

namespace {

Handle<RatingInitializer> ratingInitializer;

}  // namespace

RatingInitializer* RatingInitializer::Instance() {
    return ratingInitializer;
}

void RatingInitializer::OnCreate() {
    // A later copy leaves the handle alone while it still refers to an instance.
    if (!ratingInitializer) ratingInitializer = this;
}

}  // namespace Vrumble

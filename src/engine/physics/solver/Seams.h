#pragma once

class btCollisionObject;

namespace Engine {

/// Engine-internal: things that slide over ground made of several boxes or triangles would catch at the seams.
/// From now on contacts with this piece of ground are corrected.
void SmoothSeams(btCollisionObject& ground);

}  // namespace Engine

#pragma once

namespace Engine::Pictures {

/// One moment of a chase, for the scene Look/Crossing: dust, skid marks, smoke, fire, sparks, water and debris where
/// the cars of that scene stand.
void AddChase();

}  // namespace Engine::Pictures

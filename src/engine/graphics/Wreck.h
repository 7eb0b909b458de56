#pragma once

namespace Engine {

class Mesh;

/// Makes the burnt-out form of a car: squashed, crumpled and sooty, with its lamps out.
void MakeWreck(const Mesh& car, Mesh& wreck);

}  // namespace Engine

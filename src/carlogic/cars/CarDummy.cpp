/*
 * Gives a car an EngineDummy when it is assembled, and adds a DummyCarHandler to its object on
 * start.
 */
#include "carlogic/cars/CarDummy.h"

#include "carlogic/engines/EngineDummy.h"
#include "carlogic/handlers/DummyCarHandler.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(CarDummy, BASES(CarBehaviour))

std::unique_ptr<IEngine> CarDummy::CreateEngine() {
    return std::make_unique<EngineDummy>();
}

void CarDummy::OnStart() {
    Owner().Add<DummyCarHandler>();
}

}  // namespace Vrumble

#include <gtest/gtest.h>

#include "app/start/Wiring.h"

namespace {

/// Every test of the game finds modes, locations and the story connected as the program has them.
class WiredRides : public testing::Environment {
    void SetUp() override { Vrumble::Wiring::ConnectRides(); }
};

const testing::Environment* const wiredRides = testing::AddGlobalTestEnvironment(new WiredRides());

}  // namespace

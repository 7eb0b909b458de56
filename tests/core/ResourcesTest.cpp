#include <gmock/gmock.h>

#include "Samples.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ResourceCheck.h"

/// Here and not with the engine's tests, since the files name the game's own types.
TEST(Resources, AreFreeOfFaults) {
    EXPECT_FALSE(Engine::Assets::Files().empty());
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}

TEST(Samples, FitTheGamesTypesAndFiles) {
    AddSamples();
    ASSERT_TRUE(Engine::Assets::Exists("Prefabs/UI/Gallery"));
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}

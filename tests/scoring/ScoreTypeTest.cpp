/*
 * Checks the catalogue of score kinds: that texts exist for them, that current and renamed keys
 * lead to the right kind, and that kinds added through the settings take part in it. The catalogue
 * is built from ScoreTypeSettings, so a change there needs ResetCatalogue before the next lookup.
 * Lookups return a pointer, null for an unknown name. The last test takes kinds from the catalogue
 * to see how a LocationComparer orders them.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/localization/Localizer.h"
#include "core/storage/LegacySupport.h"
#include "engine/assets/Assets.h"
#include "scoring/types/LocationComparer.h"
#include "scoring/types/ScoreTypeSettings.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;

namespace {
class ScoreTypeTest : public GameTest {};
}  // namespace

TEST_F(ScoreTypeTest, EveryKindHasTexts) {
    for (const ScoreType* type : ScoreType::All())
        for (const std::string key : {"ScoreType.", "ScoreType.done."})
            EXPECT_TRUE(Localizer::HasKey(key + type->FullName())) << key << type->FullName();
    // The dictionary holds each key once, so a name shared by two kinds would leave it smaller
    // than the list.
    EXPECT_EQ(ScoreType::All().size(), ScoreType::NamedAllDict().size()) << "names are used once";
    EXPECT_EQ(ScoreType::Survive.ShortDescription(), "Survive for sec");
}

TEST_F(ScoreTypeTest, AreFoundByTheirNamesOldAndNew) {
    for (const auto& [oldName, newName] : LegacySupport::Score::RenamedKeys) {
        const ScoreType* type = ScoreType::FromNameSupportsLegacy(oldName);
        // This has to stop the test, since the next line reads through the pointer.
        ASSERT_TRUE(type) << newName;
        EXPECT_EQ(type->FullName(), newName);
    }
    EXPECT_EQ(ScoreType::FromName("play.game"), &ScoreType::PlayGames);
    // Case matters here: the name that was just found is unknown once it has capitals.
    EXPECT_EQ(ScoreType::FromName("Play.Game"), nullptr);
    EXPECT_EQ(ScoreType::FromNameSupportsLegacy(""), nullptr);
    EXPECT_THROW(ScoreType::LaunderCash(), NotImplementedError);
}

TEST_F(ScoreTypeTest, DesignersAddKindsInCategories) {
    auto& settings = ScoreTypeSettings::Current();
    settings.categories.assign(2, {});
    settings.categories[1] = {.name = "vrumble",
                              .options = ScoreType::Options::Questable,
                              .types = {{.name = "lamppost"},
                                        {.name = "billboard",
                                         .options = ScoreType::Options::Hidden,
                                         .overrideOptions = true,
                                         .locations = {{{"Suburb"}}}}}};
    ScoreType::ResetCatalogue();
    const ScoreType* billboard = ScoreType::FromName("vrumble.billboard");
    ASSERT_TRUE(billboard);
    // The id follows the place in the settings: type 1 of category 1, both counted from zero, gets
    // 201.
    EXPECT_EQ(billboard->GlobalId(), 201);
    // With overrideOptions the billboard's Hidden replaces the Questable of its category. The
    // lamppost has no options of its own and keeps those of the category.
    EXPECT_FALSE(billboard->IsQuestable());
    EXPECT_TRUE(billboard->IsAvailableAtLocation("Suburb"));
    EXPECT_FALSE(billboard->IsAvailableAtLocation("Downtown"));
    EXPECT_TRUE(ScoreType::FromName("vrumble.lamppost")->IsQuestable());

    // A name used twice: the last one is found, and both count as the same.
    settings.categories[0] = {.name = "Vrumble", .types = {{.name = "billboard"}}};
    settings.categories.push_back(settings.categories[1]);
    ScoreType::ResetCatalogue();
    const ScoreType* last = ScoreType::FromName("vrumble.billboard");
    EXPECT_EQ(last->Order(), 300);
    // The two names differ in a capital letter, which FromName tells apart but equality does not.
    EXPECT_TRUE(*last == *ScoreType::FromName("Vrumble.billboard"));
    EXPECT_FALSE(*last == ScoreType::Die);
}

TEST_F(ScoreTypeTest, TheMapShowsWhatIsSpecialAboutALocation) {
    const auto opened = ScoreType::LocationComparer::CreateForOpenedLocation();
    const auto locked = ScoreType::LocationComparer::CreateForLockedLocation();
    const ScoreType& lamppost = *ScoreType::FromName("vrumble.lamppost");  // the first mission asks for it
    const ScoreType& pizza = *ScoreType::FromName("collect.pizza");
    const ScoreType& gnome = *ScoreType::FromName("vrumble.gnome");  // in the suburb alone
    // The same pair compares in opposite ways: the lamppost is the greater one for an opened
    // location and the lesser one for a locked location.
    EXPECT_GT(opened->Compare(lamppost, pizza), 0);
    EXPECT_LT(locked->Compare(lamppost, pizza), 0);
    EXPECT_LT(opened->Compare(gnome, pizza), 0);
    EXPECT_EQ(opened->Compare(gnome, gnome), 0);
}

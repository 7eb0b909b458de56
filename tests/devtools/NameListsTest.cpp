/*
 * Checks that the names written in resource files and in field annotations point at something that
 * exists. One test expects no complaints about the resources as they are, the next plants wrong
 * names in a copy of them and compares the complaints one by one, and the last builds a popup for
 * each annotated field while it listens for errors on the console.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <filesystem>
#include <string>
#include <vector>

#include "TemporaryFolder.h"
#include "core/names/NameAnnotation.h"
#include "devtools/names/NameCheck.h"
#include "devtools/names/NamedPopup.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/types/TypeInfo.h"

namespace Vrumble {

namespace {

using testing::AllOf;
using testing::HasSubstr;

TEST(Resources, NameOnlyWhatExists) {
    EXPECT_THAT(CheckNamesInResources(), testing::IsEmpty());
}

TEST(NameLists, AMisspeltNameIsToldWithItsFileAndField) {
    const TemporaryFolder folder;
    // The mistakes are planted in a copy, so the real resources stay as they are. The copy has to
    // come before SetRoot, because Assets::Root() is its source.
    std::filesystem::copy(Assets::Root(), folder.path, std::filesystem::copy_options::recursive);
    Files::Write(folder / "Typos/Car.json", R"({"type": "CarUpgradeReward", "modelName": "Stagg"})");
    Files::Write(folder / "Typos/Score.json",
                 R"({"components": [{"type": "CarMetaInfo", "condition": {"typeName": "kill.cop_cra"}}]})");
    Files::Write(
        folder / "Typos/Sound.json",
        R"({"children": [{"name": "Go", "components": [{"type": "ButtonSounder", "clip": {"clipName": "tpa"}}, {"type": "ButtonSounder"}]}]})");
    Files::Write(folder / "Typos/Damage.json",
                 R"({"type": "DamageSettings", "defaultProfile": {"ignoreTags": ["Ground", "Gruond"]}})");
    Files::Write(folder / "Typos/Gun.json", "{\"type\": \"GunAsset\",\n\"data\": {\"clipSize\": 0}}");
    Files::Write(folder / "Typos/Location.json",
                 R"({"type": "GeneratableLocation", "icon": "@Shapes/Props/Gnome", "bigIcon": "@Shapes/Props/Gnome",
                     "smallIcon": "@Shapes/Props/Gnome", "data": {"folderName": "Subrub"}})");
    Files::Write(folder / "Typos/Text.json", R"({"components": [{"type": "LocalizableObject", "textKey": "plya"}]})");
    Files::Write(folder / "Typos/User.json", R"({"children": [{"template": "@Typos/Text"}]})");
    Assets::SetRoot(folder.path);

    // ElementsAre fixes both the order, which is by file name, and the number of complaints. The
    // sounder without a clip adds none, and neither does User.json: it only uses Typos/Text as a
    // template, so "plya" is told once, for the file that holds it.
    EXPECT_THAT(
        CheckNamesInResources(),
        testing::ElementsAre(AllOf(HasSubstr("Typos/Car.json"), HasSubstr("modelName: \"Stagg\"")),
                             AllOf(HasSubstr("Typos/Damage.json"), HasSubstr("ignoreTags[1]")),
                             HasSubstr("Typos/Gun.json, line 1, column 1, GunAsset.view: is missing"),
                             HasSubstr("GunAsset.attackProviderCreator: "),
                             HasSubstr("Typos/Gun.json, line 2, column 22, GunAsset.data.clipSize: has to be above 0"),
                             HasSubstr("GeneratableLocation.data.folderName: \"Subrub\""),
                             AllOf(HasSubstr("Typos/Score.json"), HasSubstr("condition.typeName")),
                             AllOf(HasSubstr("Typos/Sound.json"), HasSubstr("Go:ButtonSounder.clip.clipName")),
                             AllOf(HasSubstr("Typos/Text.json"), HasSubstr("textKey: \"plya\""))));
}

TEST(NameLists, EveryAnnotationHasItsSourceAndAnUnknownOneIsReported) {
    std::vector<std::string> said;
    const Disposable listening = Console::Written().Subscribe([&](const Console::Message& message) {
        if (message.type == LogType::Error) said.push_back(message.text);
    });
    for (const TypeInfo* type : AllTypes())
        for (const FieldInfo& field : type->fields)
            if (const NameAnnotation* annotation = NameAnnotation::Find(*type, field.name)) NamedPopup{*annotation};
    // This name is wrong on purpose and gives an empty list. Its error has to be the only one
    // heard, so an annotation in the loop above with an unknown source would fail the last check.
    EXPECT_THAT(NamedPopup(NameAnnotation::WealthTypePopup("GetNothing")).Names, testing::IsEmpty());
    listening.Dispose();
    EXPECT_THAT(said, testing::ElementsAre("NO SUCH METHOD GetNothing FOR WealthType"));
}

}  // namespace

}  // namespace Vrumble

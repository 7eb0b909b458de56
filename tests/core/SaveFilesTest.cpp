/*
 * Saves and loads typed objects, the registry of preferences and named configs in a temporary data
 * folder, then looks at the files themselves. Damaged files are the main concern: they have to be
 * reported once, set aside and replaced by defaults. SaveFiles collects the errors from the
 * console, and Registry adds a way to tell whether an action wrote its file. The registry tests
 * read the stored file directly, so that values held only in memory can't hide a lost write.
 */
#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "TemporaryFolder.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/DocumentsSaveLoader.h"
#include "core/storage/JsonSaveLoadable.h"
#include "core/storage/LegacySupport.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/types/Json.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;
using testing::StartsWith;
namespace {

class Options : public JsonSaveLoadable<Options> {
    // The default of 7 tells a fresh object from a loaded one.
    REFLECT_RECORD(Options, FIELDS(volume, title))
    int volume = 7;
    std::string title;
};

struct Score {
    // Nested to show that the file is named after the inner type alone: Holder.json.
    struct Holder {
        REFLECT_RECORD(Score::Holder, FIELDS(counts))
        std::map<std::string, std::int64_t> counts;
    };
};

class SaveFiles : public testing::Test {
protected:
    // Gives a text for a missing file too, so a failed comparison shows the reason.
    std::string Read(const std::string& name) { return Files::Read(folder / name).value_or("(missing)"); }
    void Write(const std::string& name, const std::string& text) { Files::Write(folder / name, text); }
    /// Names in the data folder, the siblings of state files included.
    std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const auto& entry : std::filesystem::directory_iterator(folder.path))
            names.push_back(entry.path().filename());
        std::sort(names.begin(), names.end());
        return names;
    }

    TemporaryDataFolder folder;
    std::vector<std::string> errors;
    // Declared after errors, so it is destroyed before the list that its callback fills.
    DisposableSet owned;

    void SetUp() override {
        owned.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error) errors.push_back(message.text);
        }));
    }
};

TEST_F(SaveFiles, KeepEachObjectInAFileNamedAfterItsType) {
    Options options;
    // Nothing has been saved yet: TryLoad says so, while Load returns a default object.
    EXPECT_FALSE(SaveLoader::TryLoad(options));
    EXPECT_EQ(SaveLoader::Load<Options>().volume, 7);

    options.volume = 3;
    options.title = "Ночь";
    SaveLoader::Save(options);
    EXPECT_THAT(Read("Options.json"), HasSubstr("\"volume\": 3"));
    EXPECT_EQ(SaveLoader::Load<Options>().title, "Ночь");

    // Larger than 32 bits can hold, so a number cut short on its way would show.
    SaveLoader::SaveJson(Score::Holder{{{"a", 5'000'000'000}}});
    EXPECT_EQ(SaveLoader::LoadFromJson<Score::Holder>("Holder.json").counts["a"], 5'000'000'000);
    EXPECT_TRUE(SaveLoader::TryDelete("Holder.json"));
    EXPECT_FALSE(SaveLoader::TryDelete("Holder.json"));
}

TEST_F(SaveFiles, CountAsMissingOnceTheyAreDamaged) {
    const std::string damaged = "\n {\"counts\": {\"a\": 1 \n";
    Write("Holder.json", damaged);
    Score::Holder holder{{{"kept", 1}}};
    // An empty name stands for the one made from the type, here Holder.json.
    EXPECT_FALSE(SaveLoader::TryLoadFromJson("", holder));
    // A failed load has to leave the caller's object as it was.
    EXPECT_TRUE(holder.counts.contains("kept"));
    EXPECT_THAT(errors, ElementsAre(StartsWith("Some problems when parse json to type Holder\n{\"counts\""),
                                    "parse data error! raw data:\n" + damaged));

    Write("Options.json", "{\"volume\": ");
    EXPECT_EQ(SaveLoader::Load<Options>().volume, 7);
    Write("Debt.json", "[");
    // The object passed in is returned when the file can't be read.
    EXPECT_EQ(SaveLoader::LoadFromJsonSimply("Debt.json", Options()).volume, 7);

    // Nothing is lost, and nothing is read again.
    const std::vector<std::string> names = Names();
    ASSERT_EQ(names.size(), 3u);
    // The damaged files are still in the folder, under names that count as unlisted.
    for (const std::string& name : names) EXPECT_FALSE(Files::IsListed(name)) << name;
    // Sorted, the three belong to Debt, Holder and Options, so the middle one is the damaged
    // holder with its text intact.
    EXPECT_EQ(Read(names[1]), damaged);
    errors.clear();
    // The file is gone from its old name, so this is a plain miss and no second error.
    EXPECT_FALSE(SaveLoader::TryLoadFromJson("Holder.json", holder));
    EXPECT_TRUE(errors.empty());

    // Those who parse by themselves hear of it.
    EXPECT_THROW(Options::LoadJson("{"), DataError);
    EXPECT_THROW(Parsers::JsonGeneral<Score::Holder>("{"), DataError);
    EXPECT_THROW(SaveLoader::ParseData_Safe<Options>("{", &Parsers::JsonPlain<Options>), DataError);
}

TEST_F(SaveFiles, GiveTheDefaultWhenTheyHoldNothing) {
    for (const char* text : {"", " \r\n", "null", "\nnull "}) {
        SCOPED_TRACE(text);
        Write("Holder.json", text);
        EXPECT_TRUE(SaveLoader::LoadFromJson("Holder.json", Score::Holder{{{"kept", 1}}}).counts.contains("kept"));
        // An empty file or a null isn't damage: it stays in its place, unlike the broken ones.
        EXPECT_EQ(Read("Holder.json"), text);
    }
    Write("Holder.json", "\n\n {\"counts\": {\"a\": 1}} \n");
    EXPECT_EQ(SaveLoader::LoadFromJson<Score::Holder>().counts["a"], 1);
    EXPECT_TRUE(errors.empty());
}

class Registry : public SaveFiles {
protected:
    /// Whether the action writes the file.
    bool Writes(const std::function<void()>& action) {
        // Removed first, so the file can exist afterwards only if the action wrote it. The values
        // in memory stay.
        std::filesystem::remove(folder / "registry.json");
        action();
        return std::filesystem::exists(folder / "registry.json");
    }
    MultiRegistry Stored() { return GeneralJson::Read<MultiRegistry>(Read("registry.json")); }
};

TEST_F(Registry, WritesWhatChanges) {
    // One key serves as flag, number and text, which are kept apart from each other.
    const std::string key = "tip";
    // The steps build on each other: "the same text" means the one that the step before it has
    // set. Flags and numbers are written even when they don't change, while texts and long numbers
    // are not.
    struct {
        const char* what;
        bool writes;
        std::function<void()> action;
    } const steps[] = {
        {"reading", false, [&] { EXPECT_EQ(CustomPrefs::GetInt(key, 4), 4); }},
        {"a new flag", true, [&] { CustomPrefs::SetBool(key, true); }},
        {"the same flag", true, [&] { CustomPrefs::SetBool(key, true); }},
        {"a new number", true, [&] { CustomPrefs::SetInt(key, 2); }},
        {"the same number", true, [&] { CustomPrefs::SetInt(key, 2); }},
        {"a new text", true, [&] { CustomPrefs::SetString(key, "x"); }},
        {"the same text", false, [&] { CustomPrefs::SetString(key, "x"); }},
        {"an empty text", true, [&] { CustomPrefs::SetString("empty", ""); }},
        {"a long number", true, [&] { CustomPrefs::SetLong("ticks", 5'000'000'000); }},
        {"the same long number", false, [&] { CustomPrefs::SetLong("ticks", 5'000'000'000); }},
        {"removing nothing", false, [&] { EXPECT_FALSE(CustomPrefs::RemoveString("none")); }},
        {"removing a number", true, [&] { EXPECT_TRUE(CustomPrefs::RemoveInt(key)); }},
    };
    for (const auto& [what, writes, action] : steps) EXPECT_EQ(Writes(action), writes) << what;

    // The number is gone, its namesakes aren't.
    EXPECT_FALSE(CustomPrefs::HasInt(key));
    EXPECT_TRUE(CustomPrefs::GetBool(key));
    EXPECT_EQ(Stored().GetString(key), "x");
    // Long numbers are kept among the texts, which is why they share the rule that an unchanged
    // value isn't written.
    EXPECT_EQ(Stored().GetString("ticks"), "5000000000");

    // Clears everything except the keys listed.
    CustomPrefs::ExceptiveClear({key});
    EXPECT_TRUE(Stored().GetBool(key));
    EXPECT_FALSE(Stored().HasString("ticks"));
    CustomPrefs::DeleteAll();
    // Compared as parsed values, so spacing and the order of keys don't matter.
    EXPECT_EQ(JsonValue::parse(Read("registry.json")),
              JsonValue::parse(R"({"booleans": {}, "integers": {}, "floats": {}, "strings": {}})"));
}

TEST_F(Registry, ReadsLongNumbersFromTexts) {
    Write("registry.json", R"({"strings": {"max": "9223372036854775807", "past": "9223372036854775808", "part": "12a",
                                            "word": "a", "empty": ""}, "floats": {"f": 0.5}})");
    // The largest value that fits. One more, in "past", is too large and gives 0, like texts that
    // aren't wholly numbers.
    EXPECT_EQ(CustomPrefs::GetLong("max", 7), INT64_MAX);
    for (const char* key : {"past", "part", "word"}) EXPECT_EQ(CustomPrefs::GetLong(key, 7), 0) << key;
    // An empty text counts as absent, so both give the caller's default and not 0.
    for (const char* key : {"empty", "absent"}) EXPECT_EQ(CustomPrefs::GetLong(key, 7), 7) << key;
    CustomPrefs::SetInt("n", 1);
    // The number that was set causes a rewrite of the whole file, and what was read from it before
    // has to survive that.
    EXPECT_EQ(Stored().GetFloat("f"), 0.5f);
}

TEST_F(Registry, StartsEmptyWhenItsFileIsDamaged) {
    Write("registry.json", "{\"integers\": {\"a\": 1");
    // What hears of the damage may use the registry itself.
    owned.Add(Console::Written().Subscribe([](const Console::Message&) { CustomPrefs::GetBool("dev"); }));
    // The listener calls the registry while this call is still reporting the damage. That must
    // neither recurse nor report again, hence two errors below.
    EXPECT_EQ(CustomPrefs::GetInt("a", 5), 5);
    EXPECT_EQ(errors.size(), 2u);
    CustomPrefs::SetInt("a", 2);
    EXPECT_EQ(Stored().GetInt("a"), 2);
    // The damaged file that was set aside and the new one.
    EXPECT_EQ(Names().size(), 2u);
}

TEST_F(SaveFiles, ReadScoresUnderTheirOldNames) {
    // DestroyCops and kill.cop end up under one name with 3, not with their sum of 4. A name
    // without a translation stays as it is.
    std::map<std::string, std::int64_t> score{{"DestroyCops", 3}, {"kill.cop", 1}, {"PlayGames", 2}, {"own", 5}};
    LegacySupport::Score::TranslateOldTypesToNew(score);
    EXPECT_THAT(score, ElementsAre(Pair("kill.cop", 3), Pair("own", 5), Pair("play.game", 2)));
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value_or(""), HasSubstr("\"DestroyCops\""));
}

TEST_F(SaveFiles, KeepConfigsUnderTypedNames) {
    EXPECT_TRUE(DocumentsSaveLoader::LoadAllConfigs().empty());
    DocumentsSaveLoader::SaveConfig("fast", "1");
    DocumentsSaveLoader::SaveConfig("slow car", "2");
    // Sets the file aside as if it were damaged: the name is free for a new save, and the old text
    // must not appear in the list.
    Files::SetAside(folder / "Configs/slow car.json");
    DocumentsSaveLoader::SaveConfig("slow car", "3");
    EXPECT_THAT(DocumentsSaveLoader::LoadAllConfigs(), ElementsAre(Pair("fast", "1"), Pair("slow car", "3")));

    DocumentsSaveLoader::SaveConfig("slower", "4");
    // Renaming onto an existing config replaces it, while renaming to the same name must not
    // delete it.
    DocumentsSaveLoader::RenameConfig("slower", "slow car");
    DocumentsSaveLoader::RenameConfig("fast", "fast");
    EXPECT_THAT(DocumentsSaveLoader::LoadAllConfigs(), ElementsAre(Pair("fast", "1"), Pair("slow car", "4")));
    EXPECT_THROW(DocumentsSaveLoader::RenameConfig("none", "new"), IoError);
    // Two dots at the start are fine as long as they aren't the whole name.
    DocumentsSaveLoader::RenameConfig("fast", "..fast");
    EXPECT_TRUE(DocumentsSaveLoader::ConfigExists("..fast"));
    EXPECT_EQ(DocumentsSaveLoader::CurrentConfigNumber(), 2);
    // The ending may be typed or left out. Both forms mean the same config, so the save below
    // replaces it instead of adding a third.
    EXPECT_TRUE(DocumentsSaveLoader::ConfigExists("slow car.json"));
    DocumentsSaveLoader::SaveConfig("slow car.json", "5");
    EXPECT_EQ(DocumentsSaveLoader::LoadAllConfigs(),
              (std::map<std::string, std::string>{{"..fast", "1"}, {"slow car", "5"}}));

    // Longer than common file systems allow for one name. Asking gives a plain no, and saving
    // fails as a file error rather than as a wrong argument.
    const std::string tooLong(300, 'x');
    EXPECT_FALSE(DocumentsSaveLoader::ConfigExists(tooLong));
    EXPECT_THROW(DocumentsSaveLoader::SaveConfig(tooLong, ""), IoError);

    // Lies beside the folder of configs, so "../Profile" would meet a real file if it were let
    // through.
    Write("Profile.json", "{}");
    for (const char* name : {"", ".", "..", ".json", "../Profile", "/tmp/x", "a\\b"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(DocumentsSaveLoader::ConfigExists(name));
        EXPECT_THROW(DocumentsSaveLoader::SaveConfig(name, ""), ArgumentError);
        EXPECT_THROW(DocumentsSaveLoader::RenameConfig("..fast", name), ArgumentError);
    }
}

}  // namespace

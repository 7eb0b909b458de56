/*
 * Writes reflected types as JSON, reads them back and checks the text, the values and the messages
 * of failures. The types at the top each bring a special case: names for enum values, renamed
 * fields, a text form, a converter, properties. PlainJson leaves maps out and writes enums as
 * numbers, while GeneralJson writes maps and uses the names of enum values as keys. ReadInto()
 * changes an object that already has values, and Read() returns a new one. Text that can't be read
 * ends in a DataError.
 */
#include "engine/types/Json.h"

#include <gmock/gmock.h>

#include <clocale>
#include <limits>
#include <nlohmann/json.hpp>
#include <random>
#include <sstream>

#include "TemporaryFolder.h"
#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "engine/math/Vector3.h"
#include "engine/time/DateTime.h"

using namespace Engine;
using testing::HasSubstr;

namespace {

enum class Mode : std::uint8_t { Free, Hard = 4, Unnamed = 7 };
// Unnamed is left out here on purpose, so that a value without a name gets tested: as a map key it
// is written as "7".
ENUM_NAMES(Mode, Free, Hard)

struct Part {
    REFLECT_RECORD(Part, FIELDS(id, place))
    int id = 1;
    Vector3 place;
};

struct Numbers {
    REFLECT_RECORD(Numbers, FIELDS(small, precise, big, bigger, tiny))
    float small = 0;
    double precise = 0;
    std::int64_t big = 0;
    std::uint64_t bigger = 0;
    std::int8_t tiny = 0;
};

struct Settings {
    // `last` is known to files only as "Last Value". A member called "last" in the text is an
    // unknown one and changes nothing.
    REFLECT_RECORD(Settings, FIELDS(name, mode, parts) FIELD_AS("Last Value", last) FIELDS(counts, fixed))
    std::string name;
    Mode mode = Mode::Hard;
    std::vector<Part> parts;
    float last = 0.1f;
    std::map<std::string, int> counts;
    std::array<int, 2> fixed{1, 2};
};

/// A pair of words that files keep as one.
struct Words {
    REFLECT_RECORD(Words, FIELDS(first, second) TEXT_FORM(ToString, Parse))
    std::string first, second;
    std::string ToString() const { return first + ";" + second; }
    // Only the first ';' splits, so `second` may hold more of them but `first` may not: "a;b;c"
    // gives "a" and "b;c". The error thrown here reaches the caller of Read() as a DataError with
    // the place in front.
    static Words Parse(std::string_view text) {
        const std::size_t split = text.find(';');
        if (split == std::string_view::npos) throw ConversionError("no ';' in it");
        return {std::string(text.substr(0, split)), std::string(text.substr(split + 1))};
    }
    // The order is needed because Store uses Words as the key of a std::map.
    auto operator<=>(const Words&) const = default;
};

// Keeps an int as hexadecimal text, 255 as "ff". It gets the field as a bare pointer and casts it
// to int, so it may be attached to int fields only.
class HexConverter : public JsonConverter {
    JsonValue Write(const void* value) const override {
        std::ostringstream text;
        text << std::hex << *static_cast<const int*>(value);
        return text.str();
    }
    void Read(const JsonValue& json, void* value) const override {
        *static_cast<int*>(value) = std::stoi(json.get<std::string>(), nullptr, 16);
    }
};
const HexConverter hex;

// `total` is not in the list itself. It travels through Half, which is written as 3 for a total of
// 6 and doubled again on reading, so only even totals survive the trip. Total is written too but
// ignored on reading.
class Store {
    REFLECT_RECORD(Store, FIELDS(words, modes, ids, pair, maybe) CONVERTED("flags", flags, hex)
                              PROPERTY("Half", Half, SetHalf) READ_ONLY("Total", Total) FIELDS(date))
public:
    int Half() const { return total / 2; }
    void SetHalf(int half) { total = half * 2; }
    int Total() const { return total; }

    std::map<Words, int> words;
    std::map<Mode, std::vector<int>> modes;
    std::map<int, std::map<std::string, int>> ids;
    std::pair<int, std::string> pair{1, "x"};
    std::optional<int> maybe;
    int flags = 255;
    int total = 6;
    DateTime date;
};

// Catches DataError alone; an exception of another type goes on and fails the test. The text for
// success matches none of the expected messages.
std::string FailureOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const DataError& error) {
        return error.what();
    }
    return "no failure";
}

}  // namespace

TEST(Json, PlainFormKeepsOrderAndLeavesOutMaps) {
    Settings settings;
    settings.name = "Ко\"т\n";
    settings.parts = {{7, {0.1f, 1e-7f, 1e20f}}};
    settings.counts["lost"] = 1;
    const std::string text = PlainJson::Write(settings);
    // The expected text is exact to the byte: fields in the order of their list, four spaces for
    // each level, the shortest digits that give the same float. `counts` has an entry but doesn't
    // appear.
    EXPECT_EQ(text, R"({
    "name": "Ко\"т\n",
    "mode": 4,
    "parts": [
        {
            "id": 7,
            "place": {
                "x": 0.1,
                "y": 1e-07,
                "z": 1e+20
            }
        }
    ],
    "Last Value": 0.1,
    "fixed": [
        1,
        2
    ]
})");
    const Settings read = PlainJson::Read<Settings>(text);
    EXPECT_EQ(read.name, settings.name);
    EXPECT_EQ(read.parts.at(0).place.z, 1e20f);
    // Writing the copy again compares the fields that have no check of their own.
    EXPECT_EQ(PlainJson::Write(read), text);
}

TEST(Json, PlainFormReadsInPlace) {
    Settings settings;
    settings.name = "old";
    settings.parts = {{5, {1, 2, 3}}, {6, {}}};
    settings.counts["kept"] = 1;
    // Each member tries another rule: a list is replaced, unknown names are skipped, an enum may
    // come by name although it is written as a number, null leaves a string as it was, and a map
    // is ignored.
    PlainJson::ReadInto(R"({"parts": [{"place": {"y": 4}}], "unknown": [{}], "mode": "Free", "last": 9,
                            "name": null, "counts": {"kept": 2}})",
                        settings);
    EXPECT_EQ(settings.name, "old");
    EXPECT_EQ(settings.mode, Mode::Free);
    EXPECT_EQ(settings.last, 0.1f);
    ASSERT_EQ(settings.parts.size(), 1u);
    EXPECT_EQ(settings.parts[0].id, 1) << "elements begin with their defaults";
    // x and z are 0, not the 1 and 3 of the old first element: the list was built anew, and only y
    // was in the text.
    EXPECT_EQ(settings.parts[0].place, Vector3(0, 4, 0));
    EXPECT_EQ(settings.counts["kept"], 1);
}

TEST(Json, NumbersComeBackExactly) {
    // Values at the edge of each type. The two 64-bit ones have more digits than a double can
    // hold, so a detour through double would change them.
    const Numbers extremes{std::numeric_limits<float>::denorm_min(), std::nextafter(0.1, 1),
                           std::numeric_limits<std::int64_t>::min(), std::numeric_limits<std::uint64_t>::max(), -128};
    const std::string text = GeneralJson::Write(extremes);
    EXPECT_THAT(text, HasSubstr("-9223372036854775808"));
    EXPECT_THAT(text, HasSubstr("18446744073709551615"));
    const Numbers read = GeneralJson::Read<Numbers>(text);
    EXPECT_EQ(read.small, extremes.small);
    EXPECT_EQ(read.precise, extremes.precise);
    EXPECT_EQ(read.big, extremes.big);
    EXPECT_EQ(read.bigger, extremes.bigger);
    EXPECT_EQ(read.tiny, extremes.tiny);

    // Whole floats keep a ".0", also where a short form with an exponent would be possible.
    for (const auto& [value, text] : std::map<float, std::string>{
             {5, "5.0"}, {100000, "100000.0"}, {0.3f, "0.3"}, {-0.00012f, "-0.00012"}, {16777216, "16777216.0"}})
        EXPECT_EQ(PlainJson::Write(value), text);
    EXPECT_EQ(PlainJson::Read<int>("5.0"), 5);
    // 1e26 written out is too large for any 64-bit integer, yet it has to be readable as a double.
    EXPECT_EQ(PlainJson::Read<double>("100000000000000000000000000"), 1e26);
}

TEST(Json, NumbersKeepTheirPointInEveryLanguage) {
    // Every Debian has the plain locale. With a comma for its point it writes numbers as a German computer does.
    const TemporaryFolder locales;
    std::string numbers = Files::Read("/usr/lib/locale/C.utf8/LC_NUMERIC").value();
    // The C library finds locales below LOCPATH, one folder for each name. This one holds the
    // number rules alone, with each point turned into a comma.
    std::ranges::replace(numbers, '.', ',');
    Files::Write(locales / "comma/LC_NUMERIC", numbers);
    ::setenv("LOCPATH", locales.path.c_str(), 1);
    ASSERT_TRUE(std::setlocale(LC_NUMERIC, "comma"));
    // Proves that the comma is in force. Without this check the expectations below could pass
    // under the usual locale and show nothing.
    ASSERT_EQ(std::strtod("1,5", nullptr), 1.5);

    EXPECT_EQ(ParseJson("1.5"), 1.5);
    EXPECT_EQ(PlainJson::Read<int>("5.0"), 5);
    EXPECT_EQ(PlainJson::Read<double>("100000000000000000000000000"), 1e26);
    EXPECT_EQ(PlainJson::Write(1.5), "1.5");
    EXPECT_EQ(ParseJson("1.5").dump(), "1.5");
    EXPECT_EQ(ParseDouble("1.5"), 1.5);
    EXPECT_EQ(ToText(1.5, "0.0"), "1.5");
}

TEST(Json, GeneralFormKnowsMapsPairsAndConverters) {
    Store store;
    store.words[{"town", "night"}] = 3;
    store.modes[Mode::Hard] = {1};
    store.modes[Mode::Unnamed] = {};
    store.ids[-2]["a"] = 5;
    // The smallest possible TimeSpan is added so that a date written with too few digits would not
    // come back equal.
    store.date = DateTime(2026, 6, 1, 12) + TimeSpan(1);
    const std::string text = GeneralJson::Write(store);
    const JsonValue json = ParseJson(text);
    EXPECT_EQ(json["words"].dump(), R"({"town;night":3})");
    // Keys are names where there is one and numbers otherwise, which is why Hard and 7 stand side
    // by side.
    EXPECT_EQ(json["modes"].dump(), R"({"Hard":[1],"7":[]})");
    EXPECT_EQ(json["ids"].dump(), R"({"-2":{"a":5}})");
    EXPECT_EQ(json["pair"].dump(), R"({"Item1":1,"Item2":"x"})");
    EXPECT_TRUE(json["maybe"].is_null());
    EXPECT_EQ(json["flags"], "ff");
    EXPECT_EQ(json["Total"], 6);

    Store read = GeneralJson::Read<Store>(text);
    EXPECT_EQ(GeneralJson::Write(read), text);
    EXPECT_EQ(read.date, store.date);

    // Here null empties a map, and a map in the text replaces the inner one: "a" is gone from -2,
    // not joined by "b". `words` isn't mentioned and stays. Half 5 makes the total 10, and the
    // Total of 1 has no effect.
    GeneralJson::ReadInto(R"({"ids": {"-2": {"b": 6}, "3": {}}, "modes": null, "maybe": 4, "Half": 5, "Total": 1})",
                          read);
    EXPECT_EQ(read.ids, (std::map<int, std::map<std::string, int>>{{-2, {{"b", 6}}}, {3, {}}}));
    EXPECT_EQ(read.words.size(), 1u);
    EXPECT_TRUE(read.modes.empty());
    EXPECT_EQ(read.maybe, 4);
    EXPECT_EQ(read.total, 10);
}

TEST(Json, DatesBecomeLocalTime) {
    // All three texts name the same moment, noon in UTC: 15:30 less 3:30, and 22:00 of the day
    // before plus 14 hours. Reading adds the local offset. A date without a zone, as below, is
    // taken as it stands.
    const DateTime noon = DateTime(2026, 6, 1, 12) + DateTime::LocalOffset();
    for (const char* text :
         {"\"2026-06-01T12:00:00Z\"", "\"2026-06-01T15:30:00+03:30\"", "\"2026-05-31 22:00:00.0-14:00\""})
        EXPECT_EQ(GeneralJson::Read<DateTime>(text), noon) << text;
    EXPECT_EQ(GeneralJson::Read<DateTime>("\"2024-02-29\""), DateTime(2024, 2, 29));
    // Refused are a day that 2026 doesn't have, a month of one digit, hour 24, a sign without an
    // offset, a number and an empty text.
    for (const char* text :
         {"\"2026-02-29\"", "\"2026-6-1\"", "\"2026-06-01T24:00:00\"", "\"2026-06-01T12:00:00+\"", "5", "\"\""})
        EXPECT_THROW(GeneralJson::Read<DateTime>(text), DataError) << text;
    for (const TimeSpan span : {TimeSpan(0), TimeSpan(5), TimeSpan::FromDays(40), TimeSpan::FromSeconds(86399.5)})
        EXPECT_EQ(GeneralJson::Read<TimeSpan>(GeneralJson::Write(span)), span) << GeneralJson::Write(span);
}

TEST(Json, FailuresTellPlaceAndMember) {
    // The column of a plain value is that of its last character: in the first case `true` covers
    // columns 33 to 36. Numbers fail in two ways. 1e300 is a valid double but too large for the
    // float, so the member is named; 1e999 is too large even for a double and fails in the parser.
    // The last case shows the limit of depth: 200 brackets pass, and the next one is refused.
    const struct {
        std::string text;
        std::string failure;
    } cases[] = {
        {"{\n  \"parts\": [{}, {\"place\": {\"x\": true}}]}",
         "line 2, column 36: parts[1].place.x: expected a number, found true"},
        {"{\"parts\":\n[{\"id\": 2147483648}]}",
         "line 2, column 18: parts[0].id: expected a number in range, found 2147483648"},
        {"{\"parts\": [{\"id\": 1.5}]}", "parts[0].id: expected a whole number, found 1.5"},
        {"{\"parts\": [{\"id\": 99999999999999999999}]}", "expected a number in range, found a large integer"},
        {"{\"mode\": 256}", "mode: expected a number in range"},
        {"{\"mode\": -1}", "mode: expected a number in range"},
        {"{\"mode\": \"Easy\"}", "mode: 'Easy' is no Mode"},
        {"{\"fixed\": [1]}", "fixed: expected 2 elements"},
        {"{\"Last Value\": 1e300}", "Last Value: expected a number in range"},
        {"[]", "line 1, column 1: expected an object, found []"},
        {"{\"name\": \"a", "line 1, column 11: "},
        {"{\"name\": \"\xff\"}", "ill-formed UTF-8"},
        {"{\"name\": 1e999}", "number overflow"},
        {"", "line 1, column 1: "},
        {"{} {}", "line 1, column 4: "},
        {std::string(1'000'000, '['), "line 1, column 201: nested too deeply"},
    };
    for (const auto& [text, failure] : cases)
        EXPECT_THAT(FailureOf([&] { PlainJson::Read<Settings>(text); }), HasSubstr(failure)) << text.substr(0, 80);
    // A key that can't be parsed is reported at the place of its value, here the 1 in column 17.
    EXPECT_EQ(FailureOf([] { GeneralJson::Read<Store>(R"({"words": {"a": 1}})"); }),
              "line 1, column 17: words.a: no ';' in it");
    EXPECT_THAT(FailureOf([] { GeneralJson::Read<Store>(R"({"flags": 1})"); }), HasSubstr("flags: "));
    EXPECT_THAT(FailureOf([] { GeneralJson::Read<Store>(R"({"ids": {"a": {}}})"); }), HasSubstr("ids.a: "));
}

TEST(Json, BrokenTextIsWrittenReadably) {
    // Writing puts U+FFFD in place of a byte that isn't UTF-8, whereas reading such a byte is a
    // failure, as the cases above show.
    EXPECT_EQ(PlainJson::Read<std::string>(PlainJson::Write(std::string("a\xff"))), "a\uFFFD");
}

TEST(Json, DamagedTextIsReadOrRefused) {
    Store store;
    store.words[{"town", "night"}] = 3;
    store.modes[Mode::Hard] = {1};
    store.ids[-2]["a"] = 5;
    const std::string sound = GeneralJson::Write(store);
    const std::string parts[] = {"null", "{}", "[]",   "-1", "1e400", "99999999999999999999",
                                 "\"\"", "\\", "\xc3", "{",  ":"};
    // The fixed seed brings the same damage back on the next run, so a failure can be repeated.
    std::mt19937 random(1);
    int refused = 0;
    for (int i = 0; i < 3000; ++i) {
        std::string text = sound;
        for (int changes = 1 + random() % 3; changes > 0; --changes) {
            const std::string& part = parts[random() % std::size(parts)];
            // Cuts up to 7 characters and puts a fragment in their place. Three changes take away
            // 21 at most, far fewer than the text has, so the size is never 0 here.
            text.replace(random() % text.size(), random() % 8, part);
        }
        try {
            // The same store is used for all rounds, so a reading also starts from what a refused
            // one left behind. Only DataError counts as a refusal; anything else fails the test.
            GeneralJson::ReadInto(text, store);
        } catch (const DataError&) {
            ++refused;
        }
    }
    // Guards the test itself: if hardly any text were refused, the damage would be too mild to
    // show much.
    EXPECT_GT(refused, 1000);
    EXPECT_EQ(GeneralJson::Write(GeneralJson::Read<Store>(sound)), sound);
}

/*
 * Gives dates and time spans a text form, so that the type table can write and read them as
 * strings. TextualType binds a pair of write and parse functions to a type description that is
 * built on first use. Both parsers run a Scanner once from left to right, and anything missing,
 * out of range or left over ends in a ConversionError naming the whole text. Dates are written
 * with the device's offset from UTC and turned back into local time when read.
 */
#include <charconv>
#include <cstdio>

#include "engine/base/Error.h"
#include "engine/time/DateTime.h"

namespace Engine {
namespace {

/// Takes a text apart from its start.
class Scanner {
public:
    explicit Scanner(std::string_view text) : whole(text), rest(text) {}

    bool Skip(char wanted) {
        if (!rest.starts_with(wanted)) return false;
        rest.remove_prefix(1);
        return true;
    }
    void Expect(char wanted) {
        if (!Skip(wanted)) Refuse();
    }
    /// An unsigned number of exactly that many digits.
    std::int64_t Number(std::size_t digits, std::int64_t highest) {
        std::int64_t value = 0;
        const std::string_view part = rest.substr(0, digits);
        const auto [end, error] = std::from_chars(part.data(), part.data() + part.size(), value);
        // The order matters: an empty part already fails with an error code, so part[0] is looked
        // at only when there is a character. The minus needs its own test because from_chars
        // accepts "-5" as a number of two characters.
        if (error != std::errc() || end != part.data() + digits || part[0] == '-' || value > highest) Refuse();
        rest.remove_prefix(digits);
        return value;
    }
    /// What stands behind a decimal point, in ticks; further digits than a tick has are dropped.
    std::int64_t Fraction() {
        std::int64_t ticks = 0;
        std::int64_t unit = TimeSpan::TicksPerSecond;
        if (rest.empty() || !IsDigit(rest[0])) Refuse();
        // Each digit is worth a tenth of the one before: ".25" adds 2 tenths and 5 hundredths of a
        // second. Once the division has brought the unit to 0, further digits add nothing.
        for (; !rest.empty() && IsDigit(rest[0]); rest.remove_prefix(1)) ticks += (rest[0] - '0') * (unit /= 10);
        return ticks;
    }
    /// "hh:mm:ss" with an optional fraction.
    std::int64_t TimeOfDay() {
        // "01:02:03" gives 3600 + 120 + 3 = 3723 seconds. The limits refuse "24:00:00" and a 60th
        // second.
        std::int64_t seconds = Number(2, 23) * 3600;
        Expect(':');
        seconds += Number(2, 59) * 60;
        Expect(':');
        seconds += Number(2, 59);
        return seconds * TimeSpan::TicksPerSecond + (Skip('.') ? Fraction() : 0);
    }
    bool AtEnd() const { return rest.empty(); }
    std::size_t Find(char wanted) const { return rest.find(wanted); }
    void ExpectEnd() const {
        if (!AtEnd()) Refuse();
    }
    [[noreturn]] void Refuse() const { throw ConversionError("'" + std::string(whole) + "' isn't a date or time"); }

private:
    static bool IsDigit(char c) { return c >= '0' && c <= '9'; }

    std::string_view whole;
    std::string_view rest;
};

std::string WriteDate(const DateTime& date) {
    std::string text = date.ToString("yyyy-MM-ddTHH:mm:ss");
    if (date.ticks % TimeSpan::TicksPerSecond != 0) text += date.ToString(".fffffff");
    const std::int64_t minutes = DateTime::LocalOffset().ticks / (60 * TimeSpan::TicksPerSecond);
    // The sign is written apart from the size, as division would put it into both parts: -210
    // minutes become "-03:30".
    const std::int64_t size = minutes < 0 ? -minutes : minutes;
    char offset[16];
    std::snprintf(offset, sizeof offset, "%c%02d:%02d", minutes < 0 ? '-' : '+', int(size / 60), int(size % 60));
    return text + offset;
}

/// A text with an offset, or with Z for none, becomes this device's local time; without one it is local already.
DateTime ReadDate(std::string_view text) {
    Scanner scanner(text);
    const int year = int(scanner.Number(4, 9999));
    scanner.Expect('-');
    const int month = int(scanner.Number(2, 12));
    scanner.Expect('-');
    const int day = int(scanner.Number(2, 31));
    static constexpr int DaysOfMonth[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    const bool leap = year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
    // Number has checked the upper limits, and month < 1 is tested before the month serves as an
    // index. February gains a day in leap years, so 2000-02-29 passes and 1900-02-29 doesn't.
    if (year < 1 || month < 1 || day < 1 || day > DaysOfMonth[month - 1] + (leap && month == 2)) scanner.Refuse();

    TimeSpan rest;
    // A date alone is complete and means midnight.
    if (!scanner.AtEnd()) {
        if (!scanner.Skip('T')) scanner.Expect(' ');
        rest.ticks = scanner.TimeOfDay();
        if (scanner.Skip('Z')) {
            rest = rest + DateTime::LocalOffset();
        } else if (!scanner.AtEnd()) {
            const bool behind = scanner.Skip('-');
            if (!behind) scanner.Expect('+');
            std::int64_t minutes = scanner.Number(2, 14) * 60;
            scanner.Expect(':');
            minutes += scanner.Number(2, 59);
            const TimeSpan offset(minutes * 60 * TimeSpan::TicksPerSecond);
            // With the device at +01:00, "12:00:00+02:00" gives 12 + 1 - 2 = 11 hours. The sum may
            // fall below 0 or beyond 24 hours; adding it to the date then moves the day.
            rest = rest + DateTime::LocalOffset() + (behind ? offset : -offset);
        }
        scanner.ExpectEnd();
    }
    return DateTime(year, month, day) + rest;
}

TimeSpan ReadSpan(std::string_view text) {
    Scanner scanner(text);
    const bool negative = scanner.Skip('-');
    std::int64_t ticks = 0;
    // A point before the first colon separates days: in "1.02:03:04" it stands at 1 and the colon
    // at 4. In "02:03:04.5" the colon comes first, so the point is left to the fraction.
    if (const std::size_t days = scanner.Find('.'); days < scanner.Find(':')) {
        ticks = scanner.Number(days, 10'675'198) * TimeSpan::TicksPerDay;
        scanner.Expect('.');
    }
    ticks += scanner.TimeOfDay();
    scanner.ExpectEnd();
    // The sign in front counts for the days and the time together.
    return TimeSpan(negative ? -ticks : ticks);
}

// The functions are template arguments, so the lambdas need no capture and turn into plain
// function pointers. Each combination gets its own static form and type, and the type keeps the
// address of the form.
template <class T, std::string (*Write)(const T&), T (*Parse)(std::string_view)>
const TypeInfo& TextualType(std::string_view name) {
    static const TextForm form{
        .write = [](const void* value) { return Write(*static_cast<const T*>(value)); },
        .read = [](void* value, std::string_view text) { *static_cast<T*>(value) = Parse(text); },
    };
    static const TypeInfo type =
        Detail::MakeType<T>(name, TypeKind::Custom, [](TypeInfo& info) { info.textForm = &form; });
    return type;
}

std::string WriteSpan(const TimeSpan& span) {
    return span.ToString();
}

}  // namespace

const TypeInfo& TypeTraits<DateTime>::Get() {
    return TextualType<DateTime, WriteDate, ReadDate>("date");
}

const TypeInfo& TypeTraits<TimeSpan>::Get() {
    return TextualType<TimeSpan, WriteSpan, ReadSpan>("time span");
}

}  // namespace Engine

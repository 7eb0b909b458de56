/*
 * Writes values as indented JSON and reads them back, guided by their type descriptions. Writer
 * walks a value and appends to one string; reading first builds a tree with TreeBuilder, then
 * Reader walks tree and type side by side. A value that doesn't fit is thrown as a Misfit, which
 * carries the indices leading to it. Only then is the text parsed a second time, up to those
 * indices, to learn the line and column. One Form value decides on both sides which members and
 * converters count, so writing and reading must treat it alike.
 */
#include "engine/types/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

// General uses the converters of types and fields, stores maps, and resets a value on null. Plain
// uses converters for custom types alone, leaves out members that are maps, and lets a value stand
// on null.
enum class Form { Plain, General };

/// Deeper texts are damaged or hostile; nothing of ours comes near.
constexpr std::size_t DeepestNesting = 200;

/// A parsed integer beyond 64 bits is kept as its digits, in the one kind of value that no text can produce.
constexpr std::uint64_t DigitsMark = 1;

// Decides whether a member is left out. Writer and Reader both ask it, so what isn't written isn't
// read either. Wrappers follow their content: a list of optional handles is left out like a
// handle. A root value isn't asked about, so a map at the root is written in either form.
bool IsStored(const TypeInfo& type, Form form) {
    switch (type.kind) {
        case TypeKind::Reference:
        case TypeKind::EventList:
            return false;
        case TypeKind::Map:
            return form == Form::General && IsStored(type.map->value(), form);
        case TypeKind::List:
            return IsStored(type.list->element(), form);
        case TypeKind::Optional:
            return IsStored(type.optional->value(), form);
        default:
            return true;
    }
}

std::int64_t LoadInteger(const TypeInfo& type, const void* value) {
    // The arguments merely carry the two candidate types. An unsigned 64-bit value keeps its bits
    // but may come out negative.
    const auto load = [&]<class S, class U>(S, U) -> std::int64_t {
        if (type.isSigned) return *static_cast<const S*>(value);
        return std::int64_t(*static_cast<const U*>(value));
    };
    switch (type.size) {
        case 1:
            return load(std::int8_t(), std::uint8_t());
        case 2:
            return load(std::int16_t(), std::uint16_t());
        case 4:
            return load(std::int32_t(), std::uint32_t());
        default:
            return load(std::int64_t(), std::uint64_t());
    }
}

std::string IntegerText(const TypeInfo& type, const void* value) {
    const std::int64_t integer = LoadInteger(type, value);
    // The cast back undoes what LoadInteger did to large unsigned values: the highest one arrives
    // as -1 and is written as 18446744073709551615.
    return type.isSigned ? std::to_string(integer) : std::to_string(std::uint64_t(integer));
}

/// The shortest decimal that reads back as the same number.
template <class Real>
std::string RealText(Real value) {
    // JSON has no notation for infinity or NaN.
    if (!std::isfinite(value)) return "null";
    const Real size = std::abs(value);
    // Very small and very large numbers get an exponent, which also keeps the text well within the
    // buffer. Zero is excluded and becomes "0.0".
    const bool small = size != 0 && size < Real(1e-5);
    char text[64];
    const auto end =
        std::to_chars(text, text + sizeof text, value,
                      small || size >= Real(1e15) ? std::chars_format::scientific : std::chars_format::fixed)
            .ptr;
    std::string result(text, end);
    // A whole number keeps a sign of being real: 5 becomes "5.0", while "1e+20" already has its
    // exponent.
    if (result.find_first_of(".e") == std::string::npos) result += ".0";
    return result;
}

std::string RealText(const TypeInfo& type, const void* value) {
    // A float must be converted as a float: widened to double first, 0.1 would come out as
    // 0.10000000149011612.
    return type.size == sizeof(float) ? RealText(*static_cast<const float*>(value))
                                      : RealText(*static_cast<const double*>(value));
}

// Member names in JSON are texts, so a key of another kind is put into words here; Reader::Key is
// the way back. A type's own text form goes before its kind.
std::string KeyText(const TypeInfo& type, const void* key) {
    if (type.textForm) return type.textForm->write(key);
    switch (type.kind) {
        case TypeKind::Text:
            return std::string(type.text->get(key));
        case TypeKind::Boolean:
            return *static_cast<const bool*>(key) ? "true" : "false";
        case TypeKind::Integer:
            return IntegerText(type, key);
        case TypeKind::Real:
            return RealText(type, key);
        case TypeKind::Enumeration:
            // Enumerations are written by name as keys but as numbers elsewhere; the reader
            // accepts both in both places.
            return type.ValueName(LoadInteger(type, key));
        default:
            throw NotSupportedError("a " + std::string(type.name) + " has no text form, so it can't be a key");
    }
}

/// Writes a value as indented text.
class Writer {
public:
    explicit Writer(Form form) : form(form) {}

    void Value(const TypeInfo& type, const void* value, const JsonConverter* converter = nullptr) {
        // The converter of a field, handed in by Member, goes before that of the type.
        // Reader::Value chooses in the same order, and the two must stay alike.
        if (!converter && (form == Form::General || type.kind == TypeKind::Custom)) converter = type.converter;
        if (converter) return Converted(converter->Write(value));
        // The table's access functions serve reading too and take what they could change.
        void* const open = const_cast<void*>(value);
        switch (type.kind) {
            case TypeKind::Boolean:
                text += *static_cast<const bool*>(value) ? "true" : "false";
                break;
            case TypeKind::Integer:
            case TypeKind::Enumeration:
                text += IntegerText(type, value);
                break;
            case TypeKind::Real:
                text += RealText(type, value);
                break;
            case TypeKind::Text:
                Text(type.text->get(value));
                break;
            case TypeKind::BigInteger:
                // Written as bare digits, however many there are. TreeBuilder keeps them all on
                // the way back.
                text += type.textForm->write(value);
                break;
            case TypeKind::Custom:
                Text(type.textForm->write(value));
                break;
            case TypeKind::Record:
                Block('{', '}', [&] { Fields(type, open); });
                break;
            case TypeKind::List:
                Block('[', ']', [&] {
                    const TypeInfo& element = type.list->element();
                    const std::size_t count = type.list->count(value);
                    for (std::size_t i = 0; i < count; ++i) {
                        NextLine();
                        // Elements aren't asked whether they are stored, as leaving one out would
                        // shift those behind it.
                        Value(element, type.list->at(open, i));
                    }
                });
                break;
            case TypeKind::Map:
                Block('{', '}', [&] { Entries(*type.map, value); });
                break;
            case TypeKind::Pair:
                Block('{', '}', [&] {
                    Member("Item1", type.pair->first(), type.pair->firstOf(open));
                    Member("Item2", type.pair->second(), type.pair->secondOf(open));
                });
                break;
            case TypeKind::Optional:
                if (const void* inner = type.optional->get(open)) {
                    // The content stands without a wrapper, so null means empty.
                    Value(type.optional->value(), inner);
                } else {
                    text += "null";
                }
                break;
            case TypeKind::Reference:
            case TypeKind::EventList:
                // Members of these kinds are left out before they come here; this serves places
                // without that choice, such as the elements of a root list.
                text += "null";
                break;
        }
    }

    std::string text;

private:
    template <class Fill>
    void Block(char open, char close, Fill fill) {
        text += open;
        ++depth;
        fill();
        --depth;
        // If the last character is still the opening one, nothing was filled in, and "{}" or "[]"
        // stays on one line.
        if (text.back() != open) NewLine();
        text += close;
    }

    void NewLine() {
        text += '\n';
        text.append(depth * 4, ' ');
    }

    void NextLine() {
        // The last character tells whether this is the first entry, so no counter is needed. A
        // text that ends in a bracket can't mislead it, as its closing quote comes after.
        if (text.back() != '{' && text.back() != '[') text += ',';
        NewLine();
    }

    void Name(std::string_view name) {
        NextLine();
        Text(name);
        text += ": ";
    }

    void Member(std::string_view name, const TypeInfo& type, const void* value,
                const JsonConverter* converter = nullptr) {
        // A converter can store what the form itself would leave out, so having one settles the
        // question.
        if (!converter && !IsStored(type, form)) return;
        Name(name);
        Value(type, value, converter);
    }

    void Fields(const TypeInfo& type, void* object) {
        // Members of bases come first, in the same object as the type's own, without a level for
        // the base.
        for (const BaseInfo& base : type.bases) Fields(base.type(), base.upcast(object));
        for (const FieldInfo& field : type.fields) {
            const JsonConverter* converter = form == Form::General ? field.converter : nullptr;
            if (field.IsComputed()) {
                // Computed members have no place in the object, so the reader function fills a
                // temporary. Read-only ones are written too, though Reader passes over them.
                const Scratch value(field.type());
                field.get(object, value.Get());
                Member(field.name, field.type(), value.Get(), converter);
            } else {
                Member(field.name, field.type(), static_cast<char*>(object) + field.offset, converter);
            }
        }
    }

    void Entries(const MapAccess& map, const void* value) {
        struct Context {
            Writer& writer;
            const TypeInfo& key;
            const TypeInfo& value;
        } context{*this, map.key(), map.value()};
        // The callback has no captures, so writer and types reach it through the opaque pointer.
        map.each(value, &context, [](void* opaque, const void* key, const void* value) {
            const Context& context = *static_cast<Context*>(opaque);
            context.writer.Name(KeyText(context.key, key));
            context.writer.Value(context.value, value);
        });
    }

    /// Broken UTF-8 is replaced, or the text could not be read back.
    void Text(std::string_view value) {
        // The library adds the quotes and escapes; characters beyond ASCII stay as they are.
        text += JsonValue(value).dump(-1, ' ', false, JsonValue::error_handler_t::replace);
    }

    void Converted(const JsonValue& json) {
        for (const char c : json.dump(4, ' ', false, JsonValue::error_handler_t::replace)) {
            // The library indents from the margin, so each line break is replaced by one with the
            // current depth. Line breaks inside texts are escaped by then and don't get here.
            if (c == '\n') {
                NewLine();
            } else {
                text += c;
            }
        }
    }

    Form form;
    std::size_t depth = 0;
};

/// The way from a value up to the whole text.
struct Step {
    const Step* outer = nullptr;
    std::string_view member;  ///< "" for a list's element
    std::size_t index = 0;    ///< among the values of the same object or list
    const JsonValue* value = nullptr;

    // Goes up to the root first, then appends on the way back. The third element of a root member
    // "items", and in it the member "name", give "items[2].name".
    std::string Path() const {
        if (!outer) return "";
        std::string path = outer->Path();
        if (member.empty()) return path + '[' + std::to_string(index) + ']';
        if (!path.empty()) path += '.';
        return path.append(member);
    }

    // The same way in numbers, as JsonPlace needs it. If "items" is the first member of the root
    // and "name" the second of its element, "items[2].name" gives 0, 2, 1. The root gives an empty
    // list.
    std::vector<std::size_t> Indices() const {
        if (!outer) return {};
        std::vector<std::size_t> indices = outer->Indices();
        indices.push_back(index);
        return indices;
    }
};

/// A value that doesn't fit its type.
struct Misfit {
    std::string path;
    std::vector<std::size_t> indices;
    const JsonValue* value = nullptr;
    std::string message;

    std::string Describe() const { return path.empty() ? message : path + ": " + message; }
};

/// Builds the parsed text. Unlike the library's own builder it keeps every digit of large integers, limits the
/// nesting, and takes an object with many members in linear time.
class TreeBuilder final : public nlohmann::json_sax<JsonValue> {
public:
    JsonValue root;
    std::string failure;

    /// Ends the parse, as a failure without a message, at the value with these indices.
    const std::vector<std::size_t>* wanted = nullptr;

    // Tells whether a search for a place came to rest on a number, in which case the parser has
    // read one character too many.
    bool EndedAtNumber() const { return wanted && latest && latest->is_number(); }

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(number_integer_t value) override { return Put(value); }
    bool number_unsigned(number_unsigned_t value) override { return Put(value); }
    bool number_float(number_float_t value, const string_t& digits) override {
        // The decimal mark in them is that of the computer's language.
        if (digits.find_first_not_of("-0123456789") != std::string::npos) return Put(value);
        return Put(JsonValue::binary({digits.begin(), digits.end()}, DigitsMark));
    }
    bool string(string_t& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(JsonValue::object()); }
    bool start_array(std::size_t) override { return Open(JsonValue::array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(string_t& value) override {
        name = std::move(value);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
        // "[id] parse error at line 1, column 2: what is wrong"
        const std::string_view message = error.what();
        // The place is cut off, since Parse puts its own in front. With a column in the message,
        // the search for ": " starts there; without one, all behind the bracketed id is kept, and
        // without that the whole message.
        const std::size_t place = message.find("column ");
        const std::size_t start =
            message.find(place == std::string_view::npos ? "] " : ": ", place == std::string_view::npos ? 0 : place);
        failure = message.substr(start == std::string_view::npos ? 0 : start + 2);
        return false;
    }

private:
    // Appends a finished value or an empty container to the innermost open one, or makes it the
    // root. Returning false stops the parser, which happens at the wanted value.
    bool Put(JsonValue value) {
        if (open.empty()) {
            root = std::move(value);
            latest = &root;
        } else if (open.back()->is_array()) {
            auto& elements = open.back()->get_ref<JsonValue::array_t&>();
            latest = &elements.emplace_back(std::move(value));
        } else {
            // As a plain list: the library's own insertion compares with every member before it.
            std::vector<JsonValue::object_t::value_type>& members = open.back()->get_ref<JsonValue::object_t&>();
            // The parser has delivered the name through key() just before. A name that occurs
            // twice yields two members, which Reader then takes one after the other.
            latest = &members.emplace_back(std::move(name), std::move(value)).second;
        }
        return !wanted || !IsWanted();
    }

    bool Open(JsonValue value) {
        // With 200 containers open, the next one is refused before it is added, so the recursion
        // over the finished tree has a limit too.
        if (open.size() == DeepestNesting) {
            failure = "nested too deeply";
            return false;
        }
        const bool goOn = Put(std::move(value));
        // Pushed after Put, so IsWanted sees the parents of this container without the container
        // itself. A wanted object or list thus ends the parse at its opening bracket.
        open.push_back(latest);
        return goOn;
    }

    bool Close() {
        open.pop_back();
        return true;
    }

    bool IsWanted() const {
        // Called just after a value was added, so the newest child of each open container has the
        // index size - 1. For the indices 0, 2, the root must hold one value and the list in it
        // three. Empty indices match the root, when nothing is open yet.
        return open.size() == wanted->size() &&
               std::ranges::equal(open, *wanted, [](const JsonValue* parent, std::size_t index) {
                   return parent->size() == index + 1;
               });
    }

    std::vector<JsonValue*> open;  ///< none of them grows while one inside it is open
    JsonValue* latest = nullptr;
    std::string name;
};

/// Characters that tell how far the parser has come.
struct TracedText {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* at;
    // Lies outside the iterator, so that progress made by the parser's own copies can be seen by
    // the caller.
    const char** reached;

    reference operator*() const { return *at; }
    TracedText& operator++() {
        *reached = ++at;
        return *this;
    }
    bool operator==(const TracedText& other) const { return at == other.at; }
    bool operator!=(const TracedText& other) const { return at != other.at; }
};

/// Returns where it ended, and "" instead when it came through the whole text.
std::string Parse(std::string_view text, TreeBuilder& builder, JsonComments comments) {
    const char* reached = text.data();
    // The end iterator isn't advanced, but its type asks for a pointer.
    const char* unused = nullptr;
    if (JsonValue::sax_parse(TracedText{text.data(), &reached}, TracedText{text.data() + text.size(), &unused},
                             &builder, JsonValue::input_format_t::json, true, comments == JsonComments::Allowed))
        return "";
    // Only the character behind a number tells that it has ended.
    if (builder.EndedAtNumber()) --reached;
    const std::string_view before = text.substr(0, reached - text.data());
    // On the first line rfind finds nothing, and npos + 1 wraps to 0, the start of the text.
    const std::size_t lineStart = before.rfind('\n') + 1;
    // The text before includes the last character read, so its length since the line start is that
    // character's column, counted from 1. Empty text, or a line break read last, would give 0 and
    // is raised to 1.
    return "line " + std::to_string(1 + std::ranges::count(before, '\n')) + ", column " +
           std::to_string(std::max<std::size_t>(1, before.size() - lineStart));
}

/// Reads a parsed text into a value.
class Reader {
public:
    explicit Reader(Form form, const PlainJson::DesignerRules* rules = nullptr) : form(form), rules(rules) {}

    void Value(const JsonValue& json, const TypeInfo& type, void* value, const Step& step,
               const JsonConverter* converter = nullptr) const {
        // Rules see each value before anything else does, nested ones included, and true means
        // that they have dealt with it.
        if (rules && rules->read(json, type, value)) return;
        if (!converter && (form == Form::General || type.kind == TypeKind::Custom)) converter = type.converter;
        if (converter) {
            // The comma gives Guard the bool it returns, whatever the call itself yields.
            Guard(step, [&] { return converter->Read(json, value), true; });
            return;
        }
        // Comes before the checks by kind, so null is no misfit for a number or a record. An
        // optional is let through, because null is a value of its own there.
        if (json.is_null() && type.kind != TypeKind::Optional) {
            if (form == Form::General) Reset(type, value);
            return;
        }
        switch (type.kind) {
            case TypeKind::Boolean:
                if (!json.is_boolean()) Refuse(json, "true or false", step);
                *static_cast<bool*>(value) = json.get<bool>();
                break;
            case TypeKind::Integer:
                Integer(json, type, value, step);
                break;
            case TypeKind::Enumeration:
                if (json.is_string()) {
                    // A name must be one of the listed values; a number is checked for its range
                    // alone.
                    Named(json.get_ref<const std::string&>(), type, value, step);
                } else {
                    Integer(json, type, value, step);
                }
                break;
            case TypeKind::Real:
                Real(json, type, value, step);
                break;
            case TypeKind::Text:
                if (!json.is_string()) Refuse(json, "a text", step);
                type.text->set(value, json.get_ref<const std::string&>());
                break;
            case TypeKind::BigInteger:
                // A number with a point is refused here, even 5.0, which Integer would accept.
                // Digits beyond 64 bits arrive as binary.
                if (!json.is_number_integer() && !json.is_binary()) Refuse(json, "a whole number", step);
                Guard(step, [&] { return type.textForm->read(value, Digits(json)), true; });
                break;
            case TypeKind::Custom:
                if (!json.is_string()) Refuse(json, "a text", step);
                Guard(step, [&] { return type.textForm->read(value, json.get_ref<const std::string&>()), true; });
                break;
            case TypeKind::Record:
                Record(json, type, value, step);
                break;
            case TypeKind::List:
                List(json, type, value, step);
                break;
            case TypeKind::Map:
                Map(json, *type.map, value, step);
                break;
            case TypeKind::Pair:
                EachMember(json, step, [&](const std::string& name, const JsonValue& part, const Step& inner) {
                    // Other names are passed over, and a part that the text doesn't name stays as
                    // it was.
                    if (name == "Item1") Value(part, type.pair->first(), type.pair->firstOf(value), inner);
                    if (name == "Item2") Value(part, type.pair->second(), type.pair->secondOf(value), inner);
                });
                break;
            case TypeKind::Optional:
                if (json.is_null()) {
                    type.optional->reset(value);
                } else {
                    // The content is created first and then read in place. The step stays the
                    // same, since an optional adds no level to the text.
                    Value(json, type.optional->value(), type.optional->emplace(value), step);
                }
                break;
            case TypeKind::Reference:
            case TypeKind::EventList:
                // Under rules a handle that they didn't take themselves is an error; otherwise it
                // is left alone.
                if (rules) Refuse(json, "a " + std::string(type.name), step);
                break;
        }
    }

private:
    [[noreturn]] static void Fail(const Step& step, std::string message) {
        // Path and indices are worked out here, while the chain of steps still stands.
        throw Misfit{step.Path(), step.Indices(), step.value, std::move(message)};
    }

    [[noreturn]] static void Refuse(const JsonValue& json, const std::string& expected, const Step& step) {
        // Kept digits have no JSON form to quote, and a long value would bury the message, so both
        // are named by sort instead.
        std::string found = json.is_binary() ? "a large integer" : json.dump(-1, ' ', false, Replace);
        if (found.size() > 40) found = std::string("a long ") + json.type_name();
        Fail(step, "expected " + expected + ", found " + found);
    }

    /// Gives a failure of someone else's code its place in the text.
    template <class Action>
    static bool Guard(const Step& step, Action action) {
        // A Misfit isn't a std::exception and passes through with the place it already has.
        try {
            return action();
        } catch (const std::exception& error) {
            Fail(step, error.what());
        }
    }

    static void Reset(const TypeInfo& type, void* value) {
        // Without a way to build or to copy a fresh value, the old one stays.
        if (!type.copy || !type.construct) return;
        const Scratch fresh(type);
        type.copy(value, fresh.Get());
    }

    static std::string Digits(const JsonValue& json) {
        if (!json.is_binary()) return json.dump();
        const auto& digits = json.get_binary();
        return std::string(digits.begin(), digits.end());
    }

    // Writes as many of the low bytes as the type has: -2 for a 16-bit type stores FE FF. The
    // caller has made sure that nothing is lost with the upper ones.
    static void StoreInteger(std::uint64_t bits, const TypeInfo& type, void* value) {
        // The lowest bytes come first on every processor that we build for.
        std::memcpy(value, &bits, type.size);
    }

    static void Integer(const JsonValue& json, const TypeInfo& type, void* value, const Step& step) {
        const int bits = int(type.size) * 8 - type.isSigned;
        // The highest value has all its bits set: 7 for a signed byte, so 127, and 8 for an
        // unsigned one, so 255. With 64 bits the shift is 0.
        const std::uint64_t highest = ~std::uint64_t(0) >> (64 - bits);
        if (json.is_number_float()) {
            // Other programs write whole numbers with a point, too.
            const double real = json.get<double>();
            if (real != std::trunc(real)) Refuse(json, "a whole number", step);
            // Up to this size a double holds each whole number exactly, and the cast below can't
            // overflow.
            if (std::abs(real) > 9e15) Refuse(json, "a number in range", step);
            return Integer(JsonValue(std::int64_t(real)), type, value, step);
        }
        if (!json.is_number_integer() && !json.is_binary()) Refuse(json, "a whole number", step);
        const bool negative = json.is_number_integer() && !json.is_number_unsigned() && json.get<std::int64_t>() < 0;
        // For a negative number, ~n is -n - 1, which turns the lower limit into the upper one:
        // -128 gives 127 and fits a signed byte, -129 gives 128 and doesn't. Unlike negation it
        // can't overflow. Digits kept as binary exceed 64 bits and fail in either branch.
        const bool fits = negative ? type.isSigned && std::uint64_t(~json.get<std::int64_t>()) <= highest
                                   : json.is_number_integer() && json.get<std::uint64_t>() <= highest;
        if (!fits) Refuse(json, "a number in range", step);
        StoreInteger(json.get<std::uint64_t>(), type, value);
    }

    static void Real(const JsonValue& json, const TypeInfo& type, void* value, const Step& step) {
        if (!json.is_number() && !json.is_binary()) Refuse(json, "a number", step);
        // For a real number, digits beyond 64 bits are just a large value and may be rounded.
        const double real = json.is_binary() ? ParseDouble(Digits(json)).value() : json.get<double>();
        if (type.size == sizeof(double)) {
            *static_cast<double*>(value) = real;
        } else if (std::isfinite(float(real))) {
            *static_cast<float*>(value) = float(real);
        } else {
            Refuse(json, "a number in range", step);
        }
    }

    static void Named(const std::string& name, const TypeInfo& type, void* value, const Step& step) {
        const auto found = std::ranges::find(type.values, name, &EnumerationValue::name);
        if (found == type.values.end()) Fail(step, "'" + name + "' is no " + std::string(type.name));
        StoreInteger(found->value, type, value);
    }

    template <class Visit>
    static void EachMember(const JsonValue& json, const Step& step, Visit visit) {
        if (!json.is_object()) Refuse(json, "an object", step);
        std::size_t index = 0;
        // The index counts members that the visitor ignores too, because JsonPlace compares it
        // with the number of members parsed so far.
        for (const auto& [name, member] : json.get_ref<const JsonValue::object_t&>())
            visit(name, member, Step{&step, name, index++, &member});
    }

    // Goes by the members in the text, so fields that it doesn't name keep their values.
    void Record(const JsonValue& json, const TypeInfo& type, void* value, const Step& step) const {
        EachMember(json, step, [&](const std::string& name, const JsonValue& member, const Step& inner) {
            void* object = value;
            const FieldInfo* field = type.FindField(name, object);
            // Under rules an unknown or read-only member is an error; without them it is passed
            // over, so texts with surplus members can still be read.
            if (!field || (rules && field->readOnly)) {
                if (rules) Fail(inner, "a " + std::string(type.name) + " has no such member");
                return;
            }
            const JsonConverter* converter = form == Form::General ? field->converter : nullptr;
            // Rules lift the test for stored kinds, since they may know how to read a map or a
            // handle. A converter lifts it as well, just as in Writer::Member.
            if (field->readOnly || (!rules && !converter && !IsStored(field->type(), form))) return;
            if (field->IsComputed()) {
                const Scratch part(field->type());
                // The present value is fetched first, so a record named in part keeps its other
                // members. If reading fails, the writer isn't called.
                field->get(object, part.Get());
                Value(member, field->type(), part.Get(), inner, converter);
                field->set(object, part.Get());
            } else {
                Value(member, field->type(), static_cast<char*>(object) + field->offset, inner, converter);
            }
        });
    }

    void List(const JsonValue& json, const TypeInfo& type, void* value, const Step& step) const {
        if (!json.is_array()) Refuse(json, "a list", step);
        // A list that refuses the new size keeps its own, which the message names.
        if (!type.list->resize(value, json.size()))
            Fail(step, "expected " + std::to_string(type.list->count(value)) + " elements");
        const TypeInfo& element = type.list->element();
        for (std::size_t i = 0; i < json.size(); ++i)
            Value(json[i], element, type.list->at(value, i), Step{&step, "", i, &json[i]});
    }

    void Map(const JsonValue& json, const MapAccess& map, void* value, const Step& step) const {
        const TypeInfo& keyType = map.key();
        const TypeInfo& valueType = map.value();
        EachMember(json, step, [&](const std::string& name, const JsonValue& member, const Step& inner) {
            // The key is complete before the map is touched, so a bad one adds no entry. Entries
            // that the text doesn't name aren't removed here.
            const Scratch key(keyType);
            Key(name, keyType, key.Get(), inner);
            void* place = map.obtain(value, key.Get());
            // An entry that was there before is replaced, not mixed with the new one.
            Reset(valueType, place);
            Value(member, valueType, place, inner);
        });
    }

    // The way back from KeyText, with a text form first as there. An enumeration whose name isn't
    // listed gets a second chance as a number.
    static void Key(const std::string& name, const TypeInfo& type, void* key, const Step& step) {
        if (type.textForm) {
            Guard(step, [&] { return type.textForm->read(key, name), true; });
        } else if (type.kind == TypeKind::Text) {
            type.text->set(key, name);
        } else if (type.kind == TypeKind::Enumeration &&
                   std::ranges::find(type.values, name, &EnumerationValue::name) != type.values.end()) {
            Named(name, type, key, step);
        } else {
            // Numbers and truth values look the same inside the quotes.
            const JsonValue json = JsonValue::parse(name, nullptr, false);
            if (json.is_discarded()) Fail(step, "'" + name + "' is no key of this map");
            switch (type.kind) {
                case TypeKind::Boolean:
                    if (!json.is_boolean()) Refuse(json, "true or false", step);
                    *static_cast<bool*>(key) = json.get<bool>();
                    break;
                case TypeKind::Integer:
                case TypeKind::Enumeration:
                    Integer(json, type, key, step);
                    break;
                case TypeKind::Real:
                    Real(json, type, key, step);
                    break;
                default:
                    Fail(step, "a " + std::string(type.name) + " can't be a key");
            }
        }
    }

    static constexpr auto Replace = JsonValue::error_handler_t::replace;

    Form form;
    const PlainJson::DesignerRules* rules;
};

std::string Write(Form form, const TypeInfo& type, const void* value) {
    Writer writer(form);
    writer.Value(type, value);
    // A member of a local object isn't moved on return by itself, so the move is spelled out.
    return std::move(writer.text);
}

void Read(Form form, std::string_view text, const TypeInfo& type, void* value) {
    // Declared outside the try block, so the tree still exists when the Misfit is caught. A syntax
    // error thus leaves the value untouched, while a misfit found later leaves the parts read
    // before it changed.
    const JsonValue json = ParseJson(text);
    try {
        Reader(form).Value(json, type, value, Step());
    } catch (const Misfit& misfit) {
        throw DataError(JsonPlace(text, misfit.indices) + ": " + misfit.Describe());
    }
}

}  // namespace

JsonValue ParseJson(std::string_view json, JsonComments comments) {
    TreeBuilder builder;
    const std::string end = Parse(json, builder, comments);
    if (!end.empty()) throw DataError(end + ": " + builder.failure);
    return std::move(builder.root);
}

std::string JsonPlace(std::string_view json, const std::vector<std::size_t>& indices) {
    // Parsing again up to the value: only failures pay for knowing places.
    TreeBuilder builder;
    // The builder stops at the value with these indices, and Parse reports how far it came: the
    // opening bracket of an object or list, the last character of anything else.
    builder.wanted = &indices;
    return Parse(json, builder, JsonComments::Allowed);
}

std::string PlainJson::Write(const TypeInfo& type, const void* value) {
    // Qualified, because inside the class the bare name would find this member function.
    return Engine::Write(Form::Plain, type, value);
}

void PlainJson::Read(std::string_view json, const TypeInfo& type, void* value) {
    Engine::Read(Form::Plain, json, type, value);
}

void PlainJson::ReadValue(const JsonValue& json, const TypeInfo& type, void* value, const DesignerRules* rules) {
    try {
        // The root step gets its value here, so that rules can be handed one even when the root
        // itself doesn't fit.
        Reader(Form::Plain, rules).Value(json, type, value, Step{.value = &json});
    } catch (const Misfit& misfit) {
        // The rules get the offending value and the bare message. If they return, or there are
        // none, the error below names the path, as there is no text to find a line in.
        if (rules) rules->refuse(*misfit.value, misfit.message);
        throw DataError(misfit.Describe());
    }
}

std::string GeneralJson::Write(const TypeInfo& type, const void* value) {
    return Engine::Write(Form::General, type, value);
}

void GeneralJson::Read(std::string_view json, const TypeInfo& type, void* value) {
    Engine::Read(Form::General, json, type, value);
}

}  // namespace Engine

/*
 * Writes and reads one object as a tagged byte stream, with the same order of parts on both sides.
 * Members are pointers in variants: Write reads through them and Read fills them. An array leaves
 * just a reference with an id among the member values, and its elements follow after all members.
 * Read takes the ids from the stream and passes over the library's name, but checks the class,
 * member names and types against its own.
 */
#include "legacy/save/BinaryRecord.h"

#include <algorithm>

#include "engine/base/Error.h"

namespace Vrumble::Legacy {

namespace {

// The numbers go into the stream as they stand, so a changed one would make existing files
// unreadable.
enum class RecordTag : std::uint8_t {
    Header = 0,
    Class = 5,
    Reference = 9,
    Null = 10,
    End = 11,
    Library = 12,
    Array = 15,
};

/// How a member's type is written: whether it is an array, and what its values are.
struct MemberType {
    static constexpr std::uint8_t Single = 0, Array = 7;
    static constexpr std::uint8_t Boolean = 1, Integer = 8;

    // Leans on the order of the variant's types: an index below 2 is a single value, and an odd
    // one holds integers. A vector of int32 has index 3, and so becomes Array and Integer. A new
    // type in the variant has to keep this pattern.
    explicit MemberType(const BinaryRecord::Member& member)
        : shape(member.value.index() < 2 ? Single : Array), values(member.value.index() % 2 ? Integer : Boolean) {}

    std::uint8_t shape;
    std::uint8_t values;
};

constexpr std::int32_t RootObjectId = 1, LibraryObjectId = 2;

// Tells vectors from single values at compile time by their size().
template <class T>
constexpr bool IsRecordArray = requires(T value) {
    value.size();
};

class RecordWriter {
public:
    void Put(std::uint8_t value) { bytes += char(value); }
    void Put(RecordTag tag) { Put(std::uint8_t(tag)); }
    void Put(bool value) { Put(std::uint8_t(value)); }
    void Put(std::int32_t value) {
        // The lowest byte goes first: 258 becomes 2, 1, 0, 0.
        for (int shift = 0; shift < 32; shift += 8) Put(std::uint8_t(std::uint32_t(value) >> shift));
    }
    /// A text's length comes before it, seven bits in a byte.
    void Put(std::string_view text) {
        std::size_t length = text.size();
        // A set high bit says that another byte follows: a length of 300 becomes 0xAC, 0x02.
        for (; length >= 0x80; length >>= 7) Put(std::uint8_t(length | 0x80));
        Put(std::uint8_t(length));
        bytes += text;
    }
    // The type of an argument picks the overload and with it the width: a tag takes one byte, an
    // int four. A value of another integer type would change the stream.
    template <class... Values>
    void PutAll(Values... values) {
        (Put(values), ...);
    }

    std::string bytes;
};

class RecordReader {
public:
    explicit RecordReader(std::string_view bytes) : rest(bytes) {}

    static void Require(bool holds) {
        if (!holds) throw DataError("this is not the expected record");
    }

    void Take(std::uint8_t& value) { value = std::uint8_t(TakeBytes(1)[0]); }
    void Take(RecordTag& tag) { tag = RecordTag(Next<std::uint8_t>()); }
    void Take(bool& value) { value = Next<std::uint8_t>() != 0; }
    void Take(std::int32_t& value) {
        std::uint32_t bits = 0;
        for (int shift = 0; shift < 32; shift += 8) bits |= std::uint32_t(Next<std::uint8_t>()) << shift;
        value = std::int32_t(bits);
    }
    void Take(std::string_view& text) {
        std::uint64_t length = 0;
        for (int shift = 0;; shift += 7) {
            // Allows five bytes at most: shifts 0 to 28 pass, and 35 is refused.
            Require(shift < 35);
            const auto byte = Next<std::uint8_t>();
            length |= std::uint64_t(byte & 0x7F) << shift;
            if (byte < 0x80) break;
        }
        text = TakeBytes(length);
    }
    template <class T>
    void TakeArray(std::vector<T>& values, std::uint8_t valueType) {
        const auto count = Next<std::int32_t>();
        // Each element takes at least one byte, so a count beyond what is left can't be met; it is
        // refused before the vector grows.
        Require(count >= 0 && std::size_t(count) <= rest.size());
        Expect(valueType);
        for (int i = 0; i < count; ++i) values.push_back(Next<T>());
    }
    template <class T>
    T Next() {
        T value;
        Take(value);
        return value;
    }
    // The fold runs from left to right, so the values are read and checked in the order of the
    // arguments, and the first mismatch throws.
    template <class... Values>
    void Expect(Values... values) {
        (Require(Next<Values>() == values), ...);
    }

private:
    std::string_view TakeBytes(std::uint64_t count) {
        if (count > rest.size()) throw DataError("the record is cut off");
        const std::string_view taken = rest.substr(0, count);
        rest.remove_prefix(count);
        return taken;
    }

    std::string_view rest;
};

}  // namespace

std::string BinaryRecord::Write(std::string_view libraryName) const {
    // Arrays collect in the second writer while the members are written, and are appended at the
    // end.
    RecordWriter out, arrays;
    out.PutAll(RecordTag::Header, RootObjectId, -1, 1, 0);  // no further header; version 1.0
    out.PutAll(RecordTag::Library, LibraryObjectId, libraryName);
    out.PutAll(RecordTag::Class, RootObjectId, className, std::int32_t(members.size()));
    for (const Member& member : members) out.Put(member.name);
    for (const Member& member : members) out.Put(MemberType(member).shape);
    for (const Member& member : members) out.Put(MemberType(member).values);
    out.Put(LibraryObjectId);

    std::int32_t lastId = LibraryObjectId;
    for (const Member& member : members) {
        const auto put = [&]<class T>(const T* value) {
            if constexpr (IsRecordArray<T>) {
                // Ids go on after the library's 2: the first array gets 3, the next 4.
                out.PutAll(RecordTag::Reference, ++lastId);
                arrays.PutAll(RecordTag::Array, lastId, std::int32_t(value->size()), MemberType(member).values);
                // The element type is named because a vector<bool> hands out proxies instead of
                // bools.
                for (const typename T::value_type element : *value) arrays.Put(element);
            } else {
                out.Put(*value);
            }
        };
        std::visit(put, member.value);
    }
    arrays.Put(RecordTag::End);
    return out.bytes + arrays.bytes;
}

void BinaryRecord::Read(std::string_view bytes) const {
    RecordReader in(bytes);
    in.Expect(RecordTag::Header);
    const auto root = in.Next<std::int32_t>();
    in.Next<std::int32_t>();
    in.Expect(1, 0, RecordTag::Library);
    const auto library = in.Next<std::int32_t>();
    in.Next<std::string_view>();
    in.Expect(RecordTag::Class, root, className, std::int32_t(members.size()));
    for (const Member& member : members) in.Expect(member.name);
    for (const Member& member : members) in.Expect(MemberType(member).shape);
    for (const Member& member : members) in.Expect(MemberType(member).values);
    in.Expect(library);

    // Keeps the order of the references; the arrays have to follow in that same order, each with
    // its id.
    std::vector<std::pair<std::int32_t, const Member*>> awaited;  // arrays by their ids
    for (const Member& member : members) {
        const auto take = [&]<class T>(T* value) {
            if constexpr (IsRecordArray<T>) {
                // Cleared before the tag is looked at, so a null array ends up empty.
                value->clear();
                const auto tag = in.Next<RecordTag>();
                if (tag == RecordTag::Null) return;
                RecordReader::Require(tag == RecordTag::Reference);
                awaited.emplace_back(in.Next<std::int32_t>(), &member);
            } else {
                in.Take(*value);
            }
        };
        std::visit(take, member.value);
    }
    for (const auto& [id, member] : awaited) {
        in.Expect(RecordTag::Array, id);
        const auto take = [&in, type = MemberType(*member)]<class T>(T* value) {
            if constexpr (IsRecordArray<T>) in.TakeArray(*value, type.values);
        };
        std::visit(take, member->value);
    }
    in.Expect(RecordTag::End);
}

}  // namespace Vrumble::Legacy

/*
 * Keeps a JSON file's text next to its parsed tree, so that a complaint about a value can be
 * traced back to a place in the text. The constructor loads, parses and then refuses repeated
 * members; callers get at values through Root, Member and AllowOnly. Fail finds the value's place
 * by its address in the tree. Values must therefore be passed on by reference, and they live no
 * longer than this object.
 */
#include "engine/assets/DesignerFile.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <unordered_set>

#include "engine/assets/AssetFolders.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Engine {
namespace {

/// The way from the root to one value of the file.
struct Way {
    std::string path;                  ///< "children[0].components[2].size"
    std::vector<std::size_t> indices;  ///< the same, by position
};

// Goes depth first and compares addresses, since equal values may stand in several places. On
// success way holds the whole route, such as {0, 1} for the second value inside the root's first;
// on failure it is as it was before the call.
bool FindWay(const JsonValue& from, const JsonValue& to, Way& way) {
    if (&from == &to) return true;
    const std::size_t length = way.path.size();
    way.indices.push_back(0);
    for (auto part = from.begin(); from.is_structured() && part != from.end(); ++part, ++way.indices.back()) {
        if (from.is_array()) {
            way.path += '[' + std::to_string(way.indices.back()) + ']';
        } else {
            // Only a member of the root gets no dot before it.
            way.path += (length ? "." : "") + part.key();
        }
        if (FindWay(*part, to, way)) return true;
        way.path.resize(length);
    }
    way.indices.pop_back();
    return false;
}

}  // namespace

DesignerFile::DesignerFile(std::string fileName) : name(std::move(fileName)) {
    const auto content = Files::Read(AssetFolders::Locate(name));
    if (!content) throw DataError(name + ": no such file");
    text = *content;
    try {
        root = std::make_unique<JsonValue>(ParseJson(text, JsonComments::Allowed));
    } catch (const DataError& error) {
        throw DataError(name + ", " + error.what());
    }
    // Has to come after root is set, because Fail walks the tree from there.
    RefuseRepeated(*root);
}

DesignerFile::~DesignerFile() = default;

void DesignerFile::RefuseRepeated(const JsonValue& value) const {
    // A new set for each object, so different objects may use the same name.
    std::unordered_set<std::string_view> names;
    for (auto part = value.begin(); value.is_structured() && part != value.end(); ++part) {
        if (value.is_object() && !names.insert(part.key()).second) Fail(*part, "stands here twice");
        RefuseRepeated(*part);
    }
}

const JsonValue* DesignerFile::Member(const JsonValue& object, std::string_view member) const {
    if (!object.is_object()) Fail(object, "expected an object in { }");
    const auto found = object.find(member);
    return found == object.end() ? nullptr : &*found;
}

void DesignerFile::AllowOnly(const JsonValue& object, std::initializer_list<std::string_view> members) const {
    if (!object.is_object()) Fail(object, "expected an object in { }");
    for (auto part = object.begin(); part != object.end(); ++part) {
        if (std::ranges::find(members, part.key()) != members.end()) continue;
        std::string known;
        for (const std::string_view member : members) known.append(known.empty() ? "" : ", ").append(member);
        Fail(*part, "unknown; what can stand here: " + known);
    }
}

void DesignerFile::Fail(const JsonValue& place, std::string_view problem) const {
    Way way;
    // A place outside this tree leaves way empty, and the message then names no path.
    FindWay(*root, place, way);
    if (!way.path.empty()) way.path += ": ";
    throw DataError(name + ", " + JsonPlace(text, way.indices) + ": " + way.path.append(problem));
}

}  // namespace Engine

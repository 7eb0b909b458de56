/*
 * Loads the resource files and scenes, walks the objects in them through their type information,
 * and collects a message for each wrong name or missing field. For each file CheckNamesInResources
 * calls Begin and then Check, which goes down through components and children, while CheckValue
 * and CheckRecord go down through the values. Tell turns a finding into a message, and relies on
 * the file name, text and template flag that Begin and Check have set before.
 */
#include "devtools/names/NameCheck.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <string_view>
#include <utility>

#include "core/localization/DemiLocalizableString.h"
#include "core/names/NameAnnotation.h"
#include "devtools/names/NamedPopup.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneFiles.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/Json.h"
#include "engine/types/TypeInfo.h"

namespace Vrumble {

namespace {

/// Whether it is empty, 0 or less.
bool IsLeftOut(const TypeInfo& type, void* value) {
    if (type.reference) return !type.reference->get(value);
    if (type.text) return type.text->get(value).empty();
    if (type.list) return type.list->count(value) == 0;
    // The value is written as JSON and read back as a number, so 0 and -2 count as left out. What
    // gives no number counts as 1, and so as filled in.
    return ParseFloat(PlainJson::Write(type, value)).value_or(1) <= 0;
}

/// Walks through all that the files make.
class NameChecker {
public:
    void Begin(const std::string& nextFile) {
        file = nextFile;
        // A file counts as a plain asset until Check meets a scene object in it.
        isTemplate = false;
        text = Files::Read(Assets::Root() / file).value_or("");
    }

    void Check(const Object& object, const std::string& place = "") {
        const auto* tree = dynamic_cast<const SceneObject*>(&object);
        if (tree) isTemplate = true;
        if (!tree)
            return CheckValue(object.GetType(), object.GetType().fromObject(const_cast<Object*>(&object)),
                              place + std::string(object.GetType().name));
        // The place starts anew at each object, so a message names the object that holds the
        // component, but not its parents.
        for (const Component* component : tree->Components()) Check(*component, tree->Name() + ":");
        for (const Transform* child : tree->GetTransform().Children()) Check(child->Owner());
    }

    std::vector<std::string> faults;

private:
    /// The annotation is that of the field; a list's counts for all that is in it.
    void CheckValue(const TypeInfo& type, void* value, const std::string& place,
                    const NameAnnotation* annotation = nullptr) {
        if (type.text) {
            if (annotation) CheckName(type.text->get(value), *annotation, place);
        } else if (type.kind == TypeKind::Record) {
            CheckRecord(type, value, place);
        } else if (type.kind == TypeKind::List) {
            for (std::size_t i = 0; i < type.list->count(value); ++i)
                CheckValue(type.list->element(), type.list->at(value, i), Format("{0}[{1}]", place, i), annotation);
        } else if (type.map) {
            // The callback captures nothing, so the vector reaches it as the context pointer. The
            // values are gathered first and checked after the walk.
            std::vector<void*> values;
            type.map->each(value, &values, [](void* list, const void*, const void* each) {
                static_cast<std::vector<void*>*>(list)->push_back(const_cast<void*>(each));
            });
            // The annotation isn't passed on here, nor for pairs and optionals below: a text
            // directly in them isn't compared with a list, but the fields of a record in them are.
            for (void* each : values) CheckValue(type.map->value(), each, place + "[]");
        } else if (type.pair) {
            CheckValue(type.pair->first(), type.pair->firstOf(value), place + "[0]");
            CheckValue(type.pair->second(), type.pair->secondOf(value), place + "[1]");
        } else if (void* inner = type.optional ? type.optional->get(value) : nullptr) {
            CheckValue(type.optional->value(), inner, place);
        }
    }

    void CheckRecord(const TypeInfo& type, void* record, const std::string& place) {
        // Without a translation it holds the text itself.
        if (&type == &TypeOf<DemiLocalizableString>() && !static_cast<DemiLocalizableString*>(record)->UseLocalizer())
            return;
        // Fields of the bases are checked under the same place. The upcast comes first because a
        // field's offset counts from the start of the type that declares it.
        for (const BaseInfo& base : type.bases) CheckRecord(base.type(), base.upcast(record), place);
        for (const FieldInfo& field : type.fields) {
            const TypeInfo& fieldType = field.type();
            if (field.IsComputed()) continue;
            void* value = static_cast<char*>(record) + field.offset;
            const std::string fieldPlace = place + "." + std::string(field.name);
            // A needed field that is left out gets this one message and isn't looked into further,
            // so an empty name isn't also told as one that its list lacks.
            if (field.isNeeded && IsLeftOut(fieldType, value)) {
                const bool isNumber = fieldType.kind == TypeKind::Integer || fieldType.kind == TypeKind::Real;
                Tell(fieldPlace, isNumber ? "has to be above 0" : "is missing", field.name);
            } else {
                CheckValue(fieldType, value, fieldPlace, NameAnnotation::Find(type, field.name));
            }
        }
    }

    void CheckName(std::string_view name, const NameAnnotation& annotation, const std::string& place) {
        if (name.empty() && annotation.emptyIsNone) return;
        // The list is made when an annotation is first met and then found again by the
        // annotation's address, so its source is asked once in a run. That address has to stay
        // valid and the same for as long as the checker lives.
        const std::vector<std::string>& names = lists.try_emplace(&annotation, annotation).first->second.Names;
        if (names.empty() || std::ranges::find(names, name) != names.end()) return;
        Tell(place, Format("\"{0}\" is none of {1}.{2}", name, annotation.type, annotation.methodName), name);
    }

    void Tell(const std::string& place, const std::string& fault, std::string_view word) {
        // In a template a fault is dropped only if the same place and fault were met before and
        // this file doesn't hold the word in quotes. The first one is told in either case. Since
        // the insertion is tested before the search result, a fault is also noted when the file
        // does hold the word, and later files without it keep silent.
        const std::size_t found = text.find(Format("\"{0}\"", word));
        // What comes from a nested template, or from a component's code, would be told for each file that uses it.
        if (isTemplate && !told.insert(place + fault).second && found == text.npos) return;
        faults.push_back(Format("{0}, {1}{2}: {3}", file, isTemplate ? "" : FindLine(place) + ", ", place, fault));
    }

    /// Where an asset's file has that field, or what it is left out of.
    std::string FindLine(const std::string& place) const {
        // The text is parsed again for each message, which costs time only where there is a fault.
        // Templates don't come here, as their place starts with an object's name and not at the
        // root of the file.
        const JsonValue root = ParseJson(text, JsonComments::Allowed);
        const JsonValue* value = &root;
        std::vector<std::size_t> way;
        // After an index "]." would leave an empty name between the two signs, so empty parts are
        // dropped.
        const std::vector<std::string> names = Split(place, ".[]", EmptyParts::Drop);
        // The first name is the type, which is no key in the file. For "Pack.items[2].skin" the
        // way becomes the position of "items" in the root, then 2, then the position of "skin" in
        // that element.
        for (auto name = names.begin() + 1; name != names.end() && value->is_structured(); ++name) {
            std::size_t index = 0;
            auto part = value->begin();
            for (; part != value->end() && (value->is_array() ? std::to_string(index) : part.key()) != *name; ++part)
                ++index;
            // A field that isn't in the file ends the search, and the way then leads to the
            // innermost part that was found.
            if (part == value->end()) break;
            way.push_back(index);
            value = &*part;
        }
        return JsonPlace(text, way);
    }

    std::map<const NameAnnotation*, NamedPopup> lists;
    std::string file, text;
    bool isTemplate = false;
    // Begin doesn't clear this: it has to span the files, or a fault repeated in the next one
    // wouldn't be recognised.
    std::set<std::string> told;
};

}  // namespace

std::vector<std::string> CheckNamesInResources() {
    NameChecker checker;
    // A DataError ends the check of the current file or scene only. Faults found in it before that
    // stay in the list, and other exceptions pass through.
    const auto checkWhatCanBeRead = [](auto&& check) {
        try {
            check();
        } catch (const DataError&) {
        }
    };
    for (const std::string& file : Assets::Files()) {
        // Files under "Scenes/" are left to the loop below, which reads them as scenes.
        if (!file.ends_with(".json") || file.starts_with("Scenes/")) continue;
        checker.Begin(file);
        checkWhatCanBeRead([&] { checker.Check(*Assets::LoadFile(file)); });
    }
    for (const SceneFile& scene : ListSceneFiles()) {
        checker.Begin("Scenes/" + scene.name + ".json");
        checkWhatCanBeRead([&] {
            for (SceneObject* root : ReadScene(scene.index)) {
                checker.Check(*root);
                DestroyNow(root);
            }
        });
    }
    return std::move(checker.faults);
}

}  // namespace Vrumble

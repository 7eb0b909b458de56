/*
 * Builds scene objects from JSON in two passes. MakeTemplate or MakeObjects creates the whole tree
 * with its components, nested templates included, and puts the reading of component fields and
 * overrides into fills; Fill then runs these in the same order. A field can thus refer to an
 * object that stands further down. Each use of a file gets a Part, which resolves names as that
 * file knows them. The fills hold references to the parts and the parsed files, so the reader must
 * live until Fill is through.
 */
#include "engine/assets/TemplateReader.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <unordered_map>

#include "engine/assets/AssetFolders.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ValueReader.h"
#include "engine/scene/Lifecycle.h"

namespace Engine {
namespace {

/// Cuts the last name off "Body/Panel".
std::string_view CutLastName(std::string_view& path) {
    const std::size_t slash = path.rfind('/');
    // Without a slash, npos + 1 is 0 and the whole path is the name. "Body/Panel" gives "Panel"
    // and leaves "Body"; "Body" gives "Body" and leaves nothing.
    const std::string_view last = path.substr(slash + 1);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
    return last;
}

/// Reads what an object has of its own, beside its components. False when it has no such member.
bool ReadMember(const DesignerFile& file, const JsonValue& json, std::string_view member, SceneObject& object) {
    const ValueReader values(file);
    if (member == "name") {
        object.SetName(values.Read<std::string>(json));
    } else if (member == "tag") {
        object.SetTag(values.Read<std::string>(json));
    } else if (member == "layer") {
        const int layer = values.Read<int>(json);
        if (layer < 0 || layer > 31) file.Fail(json, "a layer is a number from 0 to 31");
        object.SetLayer(layer);
    } else if (member == "active") {
        Lifecycle::SetActiveFlag(object, values.Read<bool>(json));
    } else if (member == "position") {
        object.GetTransform().SetLocalPosition(values.Read<Vector3>(json));
    } else if (member == "rotation") {
        object.GetTransform().SetLocalRotation(values.Read<Quaternion>(json));
    } else if (member == "scale") {
        object.GetTransform().SetLocalScale(values.Read<Vector3>(json));
    } else {
        return false;
    }
    return true;
}

const JsonValue* ListIn(const DesignerFile& file, const JsonValue& object, std::string_view member) {
    const JsonValue* list = file.Member(object, member);
    if (list && !list->is_array()) file.Fail(*list, "expected a list in [ ]");
    return list;
}

const TypeInfo& ComponentType(const DesignerFile& file, const JsonValue& component) {
    const JsonValue* name = file.Member(component, "type");
    if (!name) file.Fail(component, "needs a \"type\", the name of a component");
    return ValueReader(file).ReadType(*name, TypeOf<Component>());
}

/// The component that takes the place of the plain transform, or null.
const JsonValue* PlaceAmong(const DesignerFile& file, const JsonValue& components) {
    const JsonValue* place = nullptr;
    for (const JsonValue& component : components) {
        if (!ComponentType(file, component).Is(TypeOf<Transform>())) continue;
        if (place) file.Fail(component, "an object has only one transform");
        place = &component;
    }
    return place;
}

}  // namespace

/// What one file adds to the tree, under the names that the file itself uses.
class TemplateReader::Part {
public:
    explicit Part(const DesignerFile& file) : file(file) {}

    const DesignerFile& file;
    std::vector<SceneObject*> roots;
    /// The objects written in this file. Another file that nests this one may rename its root.
    std::unordered_map<const SceneObject*, std::string> names;

    /// Objects written in this file come first; those inside nested templates count where none of them fits.
    std::vector<SceneObject*> Find(std::string_view path) const {
        std::vector<SceneObject*> written, nested;
        for (SceneObject* root : roots) Search(*root, path, written, nested);
        return written.empty() ? nested : written;
    }

private:
    void Search(SceneObject& object, std::string_view path, std::vector<SceneObject*>& written,
                std::vector<SceneObject*>& nested) const {
        // The root of a nested template counts as written here, since it gets an entry in names
        // too; what is below it doesn't.
        if (Fits(object, path)) (names.contains(&object) ? written : nested).push_back(&object);
        for (const Transform* child : object.GetTransform().Children()) Search(child->Owner(), path, written, nested);
    }

    bool Fits(const SceneObject& object, std::string_view path) const {
        const auto name = names.find(&object);
        // CutLastName shortens path, and the rest is for the parents. "Body/Panel" fits a Panel
        // right under a Body, however deep that Body is.
        if ((name == names.end() ? object.Name() : name->second) != CutLastName(path)) return false;
        if (path.empty()) return true;
        // A root ends the way up, because its parent, if it has one, is outside this part; a
        // longer path fails there.
        return std::ranges::find(roots, &object) == roots.end() && Fits(object.GetTransform().Parent()->Owner(), path);
    }
};

/// The names of one part, as a value in `file` sees them that belongs to the object `own`.
class TemplateReader::Names final : public ObjectNames {
public:
    Names(const Part& part, const DesignerFile& file, SceneObject& own) : part(part), file(file), own(own) {}

    SceneObject& Find(const JsonValue& place, std::string_view path) const override {
        if (path.empty()) return own;
        const std::vector<SceneObject*> found = part.Find(path);
        const std::string quoted = '\'' + std::string(path) + '\'';
        if (found.empty()) file.Fail(place, "there is no object " + quoted + " in " + part.file.Name());
        if (found.size() > 1)
            file.Fail(place, std::to_string(found.size()) + " objects are called " + quoted +
                                 "; put the parent's name and '/' before it");
        return *found.front();
    }

private:
    const Part& part;
    const DesignerFile& file;
    SceneObject& own;
};

// The list starts with this file, so a template that names itself is caught as well.
TemplateReader::TemplateReader(const DesignerFile& file) : file(file), nesting{file.Name()} {}

TemplateReader::~TemplateReader() {
    // There are roots here only if making them failed before they were handed over.
    for (SceneObject* root : roots) DestroyNow(root);
}

SceneObject* TemplateReader::MakeTemplate() {
    Part& part = *parts.emplace_back(std::make_unique<Part>(file));
    part.roots = {&MakeObject(file.Root(), part, nullptr, std::filesystem::path(file.Name()).stem())};
    // The caller owns the object from here on; the destructor finds an empty list.
    return std::exchange(roots, {}).front();
}

std::vector<SceneObject*> TemplateReader::MakeObjects(const JsonValue& list) {
    Part& part = *parts.emplace_back(std::make_unique<Part>(file));
    for (const JsonValue& object : list) part.roots.push_back(&MakeObject(object, part, nullptr));
    return std::exchange(roots, {});
}

void TemplateReader::Fill() {
    for (const auto& fill : fills) fill();
    fills.clear();
}

SceneObject& TemplateReader::MakeObject(const JsonValue& json, Part& part, Transform* parent,
                                        const std::string& fileName) {
    const DesignerFile& source = part.file;
    source.AllowOnly(json, {"name", "tag", "layer", "active", "position", "rotation", "scale", "components", "children",
                            "template", "set"});
    const JsonValue* components = ListIn(source, json, "components");
    // Looked up before the object is made, since the type of its transform is given at that
    // moment.
    const JsonValue* place = components ? PlaceAmong(source, *components) : nullptr;
    const JsonValue* reference = source.Member(json, "template");
    const JsonValue* set = source.Member(json, "set");

    SceneObject* object = nullptr;
    if (reference) {
        if (place) source.Fail(*place, "the template has its transform already; change it with \"set\"");
        // Puts the template's own fills into the list first and the overrides after them, so the
        // overrides win. If the template gives an intensity of 1 and "set" gives 3, Fill writes 1,
        // then 3.
        const Part& nested = MakeNested(*reference, part, parent);
        object = nested.roots.front();
        // The top object of a file goes by that file's name, not by the template it is based on,
        // until "name" says otherwise.
        if (!fileName.empty()) object->SetName(fileName);
        if (set) ReadOverrides(*set, part, nested);
    } else {
        if (set) source.Fail(*set, "only changes a \"template\"");
        object = Lifecycle::MakeObject(fileName.empty() ? "Object" : fileName,
                                       place ? &ComponentType(source, *place) : nullptr);
        if (parent) {
            Lifecycle::Adopt(*parent, object->GetTransform());
        } else {
            // Kept until the tree is handed over, so that an error on the way destroys it. A
            // nested root comes through here in its own call and is therefore listed once.
            roots.push_back(object);
        }
    }

    // The answer can be ignored: AllowOnly has refused unknown members, and the remaining ones are
    // read apart.
    for (auto member = json.begin(); member != json.end(); ++member) ReadMember(source, *member, member.key(), *object);
    // Recorded after "name" was read. If a nested file calls its root Lamp and this one renames it
    // Desk, the nested file still finds it as Lamp and this one as Desk.
    part.names[object] = object->Name();
    if (components) MakeComponents(*components, part, *object, place);
    if (const JsonValue* children = ListIn(source, json, "children"))
        for (const JsonValue& child : *children) MakeObject(child, part, &object->GetTransform());
    return *object;
}

TemplateReader::Part& TemplateReader::MakeNested(const JsonValue& reference, const Part& part, Transform* parent) {
    const auto text = ValueReader(part.file).Read<std::string>(reference);
    if (!text.starts_with('@')) part.file.Fail(reference, "expected \"@\" and the path of a template");
    const std::string name = text.substr(1) + ".json";
    if (!std::filesystem::exists(AssetFolders::Locate(name))) part.file.Fail(reference, "there is no template " + name);
    // When A.json nests B.json, "@A" in B.json fails. The same template twice side by side passes,
    // because its name is taken off again after each use.
    if (std::ranges::find(nesting, name) != nesting.end())
        part.file.Fail(reference, "a template can't contain itself: " + name);

    // A nested file is parsed once; each use still gets a part and objects of its own.
    std::unique_ptr<DesignerFile>& nestedFile = nestedFiles[name];
    if (!nestedFile) nestedFile = std::make_unique<DesignerFile>(name);
    Part& nested = *parts.emplace_back(std::make_unique<Part>(*nestedFile));
    nesting.push_back(name);
    nested.roots = {&MakeObject(nestedFile->Root(), nested, parent, std::filesystem::path(name).stem())};
    nesting.pop_back();
    return nested;
}

void TemplateReader::MakeComponents(const JsonValue& list, const Part& part, SceneObject& object,
                                    const JsonValue* place) {
    for (const JsonValue& json : list) {
        // The transform was made with the object, so only its settings are left to read; the
        // address tells which entry it is.
        Component* component =
            &json == place ? &object.GetTransform() : Lifecycle::MakeComponent(object, ComponentType(part.file, json));
        if (const JsonValue* enabled = part.file.Member(json, "enabled"))
            component->SetEnabled(ValueReader(part.file).Read<bool>(*enabled));
        fills.push_back([&json, &part, &object, component] {
            const Names names(part, part.file, object);
            ValueReader(part.file, &names).ReadFields(json, *component, {"type", "enabled"});
        });
    }
}

void TemplateReader::ReadOverrides(const JsonValue& set, const Part& part, const Part& nested) {
    if (!set.is_object()) part.file.Fail(set, "expected an object in { }");
    for (auto entry = set.begin(); entry != set.end(); ++entry) {
        fills.push_back([&json = *entry, &part, &nested, key = std::string_view(entry.key())] {
            // "Body/Bulb:Light.intensity", "Light.intensity" or "Body/Bulb:active".
            const std::size_t colon = key.rfind(':');
            const std::string_view member = key.substr(colon + 1);
            const std::size_t dot = member.find('.');
            // Looks names up in the template but reports faults in the file that wrote the
            // override.
            const Names inside(nested, part.file, *nested.roots.front());
            const ValueReader finder(part.file, &inside);
            auto& object = static_cast<SceneObject&>(finder.Find(json, key.substr(0, colon == key.npos ? 0 : colon)));
            if (dot == key.npos) {
                // A new name would change what later fills find, since objects inside nested
                // templates are matched by their current name.
                if (member == "name" || !ReadMember(part.file, json, member, object))
                    part.file.Fail(json, "expected \"Component.field\"");
                return;
            }
            const Names own(nested, part.file, object);
            Object& component = ValueReader(part.file, &own).Find(json, ':' + std::string(member.substr(0, dot)));
            // The value was written in the outer file, so the names in it are looked up there and
            // not in the template.
            const Names outside(part, part.file, object);
            ValueReader(part.file, &outside).ReadField(json, component, member.substr(dot + 1));
        });
    }
}

}  // namespace Engine

#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/DesignerFile.h"
#include "engine/math/Vector3.h"

namespace Engine {

class Component;
class SceneObject;
class Transform;

/// Builds the objects that a template or scene file describes, in no scene and without running a hook.
///
/// First every object and component comes into being, then `Fill` reads their fields. In between the caller makes the
/// objects known, so that the fields of other files may refer to them, in rings too. Nested templates are built from
/// their own files for the same reason: the template itself may not be filled yet.
class TemplateReader {
public:
    explicit TemplateReader(const DesignerFile& file);
    ~TemplateReader();

    /// The file's whole content as one object. The caller owns what it gets.
    SceneObject* MakeTemplate();
    /// The objects of a list in the file, beside each other.
    std::vector<SceneObject*> MakeObjects(const JsonValue& list);
    void Fill();

private:
    class Part;
    class Names;

    /// A file's own object is called after the file, unless it says otherwise.
    SceneObject& MakeObject(const JsonValue& json, Part& part, Transform* parent, const std::string& fileName = "");
    Part& MakeNested(const JsonValue& reference, const Part& part, Transform* parent);
    void MakeComponents(const JsonValue& list, const Part& part, SceneObject& object, const JsonValue* place);
    void ReadOverrides(const JsonValue& set, const Part& part, const Part& nested);

    const DesignerFile& file;
    std::map<std::string, std::unique_ptr<DesignerFile>> nestedFiles;
    std::vector<std::string> nesting;  ///< the files that are being built inside each other
    std::vector<std::unique_ptr<Part>> parts;
    std::vector<SceneObject*> roots;           ///< until the caller takes them
    std::vector<std::function<void()>> fills;  ///< in the order in which later values replace earlier ones
};

}  // namespace Engine

/*
 * Turns the JSON of a .shape asset into one Mesh. ReadShape gives a single MeshBuilder to
 * BuildShape, which first builds the shape named by "like" and then hands the entries of "solids"
 * to BuildSolid, where the kind's name picks the function that reads and builds it. A shape inside
 * a shape comes back to BuildShape with the same builder, within a group. Colour names are looked
 * up while a solid is being read, so the shape's own colours have to be in force by then.
 */
#include <array>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetLoader.h"
#include "engine/assets/AssetReference.h"
#include "engine/assets/Assets.h"
#include "engine/assets/DesignerFile.h"
#include "engine/assets/ValueReader.h"
#include "engine/base/Error.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/shapes/MeshBuilder.h"
#include "engine/graphics/shapes/Solids.h"

namespace Engine {
namespace {

void BuildShape(const std::string& name, Palette::Colors colors, int others, MeshBuilder& mesh);

/// A whole other shape in the place of a solid: the sign on a shop's roof.
struct ShapeSolid final : Solid {
    REFLECT_RECORD(ShapeSolid, BASES(Solid) FIELDS(shape, colors))

    AssetReference shape;
    Palette::Colors colors;  ///< win over the other shape's own
    int others = 0;          ///< as for BuildShape

    void Build(MeshBuilder& mesh) const override { BuildShape(shape.Path() + ".shape", colors, others, mesh); }
};

/// Shapes may be made of shapes, but not of themselves.
int CountOther(const DesignerFile& file, const JsonValue& place, int others) {
    // This limits depth, not number: neighbours get the same count. The outermost shape has 0, so
    // eight levels below it pass and the ninth fails, which also ends a circle of shapes.
    constexpr int MostOthers = 8;
    if (others == MostOthers) file.Fail(place, "too many shapes are made of each other; is one made of itself?");
    return others + 1;
}

template <class T>
void BuildAs(const ValueReader& reader, const JsonValue& json, MeshBuilder& mesh) {
    const T solid = reader.Read<T>(json);
    for (const bool isMirrored : {false, true}) {
        if (isMirrored && !solid.mirror) break;
        // The placement has to be set before the faces come. With `mirror` the same solid is built
        // twice, as it is and mirrored.
        mesh.BeginSolid(solid.part, solid.at, Quaternion::Euler(solid.turn), solid.scale, isMirrored);
        solid.Build(mesh);
    }
}

struct SolidKind {
    std::string_view name;
    void (*build)(const ValueReader& reader, const JsonValue& json, MeshBuilder& mesh);
};
// "shape" isn't here, as its builder also needs `others`, for which `build` has no parameter.
constexpr std::array Kinds{
    SolidKind{"box", &BuildAs<BoxSolid>},       SolidKind{"block", &BuildAs<BlockSolid>},
    SolidKind{"prism", &BuildAs<PrismSolid>},   SolidKind{"cylinder", &BuildAs<CylinderSolid>},
    SolidKind{"lathe", &BuildAs<LatheSolid>},   SolidKind{"bar", &BuildAs<BarSolid>},
    SolidKind{"pane", &BuildAs<PaneSolid>},     SolidKind{"wheel", &BuildAs<WheelSolid>},
    SolidKind{"awning", &BuildAs<AwningSolid>}, SolidKind{"face", &BuildAs<FaceSolid>},
};

void BuildShapeSolid(const DesignerFile& file, const JsonValue& json, int others, MeshBuilder& mesh) {
    auto solid = ValueReader(file).Read<ShapeSolid>(json);
    if (!solid.shape.IsSet()) file.Fail(json, "needs its \"shape\"");
    // Not one of the reflected fields, so reading leaves it at 0 and it is set by hand.
    solid.others = CountOther(file, json, others);
    for (const bool isMirrored : {false, true}) {
        if (isMirrored && !solid.mirror) break;
        mesh.BeginGroup(solid.part, solid.at, Quaternion::Euler(solid.turn), solid.scale, isMirrored);
        solid.Build(mesh);
        mesh.EndGroup();
    }
}

void BuildSolid(const DesignerFile& file, const JsonValue& json, int others, MeshBuilder& mesh) {
    const ValueReader reader(file);
    const JsonValue* kindName = file.Member(json, "solid");
    if (!kindName) file.Fail(json, "needs its kind, such as \"solid\": \"box\"");
    const auto name = reader.Read<std::string>(*kindName);
    if (name == "shape") return BuildShapeSolid(file, json, others, mesh);
    for (const SolidKind& kind : Kinds) {
        if (kind.name != name) continue;
        // The solids' own complaints name neither file nor place; both are added here.
        try {
            return kind.build(reader, json, mesh);
        } catch (const DataError& error) {
            // Complaints of the reader know their place already.
            if (std::string_view(error.what()).starts_with(file.Name())) throw;
            file.Fail(json, error.what());
        }
    }
    std::string known = "shape";
    for (const SolidKind& kind : Kinds) known.append(", ").append(kind.name);
    file.Fail(*kindName, "there is no solid '" + name + "'; there are " + known);
}

/// `colors` has names that win over the file's own. `others` counts the shapes that this one is a part of.
void BuildShape(const std::string& name, Palette::Colors colors, int others, MeshBuilder& mesh) {
    const DesignerFile file(name);
    const JsonValue& root = file.Root();
    file.AllowOnly(root, {"colors", "like", "solids"});
    // `merge` keeps names that are there already: if the caller gives "hero" and the file has
    // "hero" and "roof", only "roof" is taken from the file.
    if (const JsonValue* own = file.Member(root, "colors")) colors.merge(ValueReader(file).Read<Palette::Colors>(*own));
    if (const JsonValue* like = file.Member(root, "like")) {
        const AssetReference other = ValueReader(file).Read<AssetReference>(*like);
        BuildShape(other.Path() + ".shape", colors, CountOther(file, *like, others), mesh);
    }
    // Keeps a pointer to `colors`, and needs a name to live until the last solid is read.
    const Palette::OwnColors known(colors);
    const JsonValue* solids = file.Member(root, "solids");
    // With "like" the list may be left out, but a list that is there must not be empty.
    if (!solids && file.Member(root, "like")) return;
    if (!solids || !solids->is_array() || solids->empty()) file.Fail(root, "needs a list of \"solids\"");
    for (const JsonValue& solid : *solids) BuildSolid(file, solid, others, mesh);
}

Asset* ReadShape(const std::filesystem::path& path) {
    MeshBuilder builder;
    BuildShape(path.lexically_relative(Assets::Root()).generic_string(), {}, 0, builder);
    // Owned here until the end, so that a DataError from `Build` doesn't leak the mesh; the caller
    // takes it over.
    auto mesh = std::make_unique<Mesh>();
    builder.Build(*mesh);
    return mesh.release();
}

const AssetLoader shapeLoader(".shape", &TypeOf<Mesh>, &ReadShape);

}  // namespace
}  // namespace Engine

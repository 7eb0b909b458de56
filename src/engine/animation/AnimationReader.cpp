/*
 * Builds clips and state machines from designers' JSON files and rejects what the player code
 * couldn't work with. ReadClip reads tracks and calls first, then derives the length from them and
 * compares it with a written one. Errors found by code that knows nothing of files pass through
 * At, which adds the place. A half-built asset is held by a unique_ptr and handed out when it is
 * complete.
 */
#include "engine/animation/AnimationReader.h"

#include <algorithm>
#include <memory>
#include <nlohmann/json.hpp>

#include "engine/animation/AnimatorController.h"
#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"
#include "engine/assets/DesignerFile.h"
#include "engine/assets/ValueReader.h"
#include "engine/base/Error.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

// DesignerFile gets the path relative to the asset root, with forward slashes on every platform.
DesignerFile Open(const std::filesystem::path& file) {
    return DesignerFile(file.lexically_relative(Assets::Root()).generic_string());
}

/// What the check doesn't know: where it went wrong.
template <class Check>
auto At(const DesignerFile& file, const JsonValue& place, Check check) {
    try {
        return check();
    } catch (const DataError& error) {
        file.Fail(place, error.what());
    }
}

// The field is resolved before the keys, because its type decides how each key's value is read: a
// number for an intensity, a vector for a rotation.
AnimationClip::Track ReadTrack(const DesignerFile& file, const JsonValue& json) {
    file.AllowOnly(json, {"change", "keys", "ease"});
    const ValueReader reader(file);
    const JsonValue *change = file.Member(json, "change"), *keys = file.Member(json, "keys"),
                    *ease = file.Member(json, "ease");
    if (!change || !keys || !keys->is_array() || keys->empty())
        file.Fail(json, "needs \"change\", such as \"Lid:rotation\", and \"keys\", such as [[0, 1], [0.5, 0]]");
    const auto text = reader.Read<std::string>(*change);
    AnimationClip::Track track{At(file, *change, [&] { return AnimatedField(text); })};
    if (ease) track.ease = reader.Read<KeyEase>(*ease);
    // One buffer of the field's type serves all keys; each value is turned into channels before
    // the next is read.
    const Scratch value(track.field.ValueType());
    for (const JsonValue& key : *keys) {
        if (!key.is_array() || key.size() != 2) file.Fail(key, "a key is a time and a value, such as [0.5, 1]");
        const auto time = reader.Read<float>(key[0]);
        // Equal times are refused too. Track::At divides by the time between two keys and searches
        // them by order.
        if (!track.keys.empty() && time <= track.keys.back().time) file.Fail(key, "comes later than the next one");
        reader.ReadValue(key[1], value.Type(), value.Get());
        track.keys.push_back({time, track.field.ToChannels(value.Get())});
    }
    return track;
}

AnimationClip::Call ReadCall(const DesignerFile& file, const JsonValue& json) {
    file.AllowOnly(json, {"at", "call", "argument"});
    const ValueReader reader(file);
    const JsonValue *at = file.Member(json, "at"), *call = file.Member(json, "call"),
                    *argument = file.Member(json, "argument");
    if (!at || !call) file.Fail(json, "needs \"at\", in seconds, and \"call\"");
    // The argument is turned back into JSON text, since its type isn't known until the call finds
    // its operation. A string keeps its quotes, and "" means that there was none.
    return {reader.Read<float>(*at), reader.Read<std::string>(*call), argument ? argument->dump() : ""};
}

// These two are built while the program starts and tie each file ending to its asset type and
// reader.
const AssetLoader clipLoader(".animation", &TypeOf<AnimationClip>, &AnimationReader::ReadClip);
const AssetLoader controllerLoader(".animator", &TypeOf<AnimatorController>, &AnimationReader::ReadController);

}  // namespace

Asset* AnimationReader::ReadClip(const std::filesystem::path& path) {
    const DesignerFile file = Open(path);
    const JsonValue& root = file.Root();
    file.AllowOnly(root, {"length", "loops", "tracks", "calls"});
    const ValueReader reader(file);
    auto clip = std::make_unique<AnimationClip>();
    if (const JsonValue* tracks = file.Member(root, "tracks"))
        for (const JsonValue& track : *tracks) clip->tracks.push_back(ReadTrack(file, track));
    if (const JsonValue* calls = file.Member(root, "calls"))
        for (const JsonValue& call : *calls) clip->calls.push_back(ReadCall(file, call));
    // Calls may be written in any order. Those at the same time keep the order of the file.
    std::ranges::stable_sort(clip->calls, {}, &AnimationClip::Call::time);

    for (const AnimationClip::Track& track : clip->tracks)
        clip->length = std::max(clip->length, track.keys.back().time);
    // After the sorting the last call is the latest, so this must not move above it.
    if (!clip->calls.empty()) clip->length = std::max(clip->length, clip->calls.back().time);
    if (const JsonValue* length = file.Member(root, "length")) {
        const auto written = reader.Read<float>(*length);
        // With the last key at 1.5 a written length of 1 is refused, while 2 lets the last value
        // stand for another half second.
        if (written < clip->length) file.Fail(*length, "is over before the last key or call");
        clip->length = written;
    }
    // The animator divides by the length, so 0 can't be allowed.
    if (clip->length <= 0) file.Fail(root, "needs a \"length\" in seconds, or a key after 0");
    if (const JsonValue* loops = file.Member(root, "loops")) clip->loops = reader.Read<bool>(*loops);
    return clip.release();
}

Asset* AnimationReader::ReadController(const std::filesystem::path& path) {
    const DesignerFile file = Open(path);
    auto controller = std::make_unique<AnimatorController>();
    ValueReader(file).ReadFields(file.Root(), *controller, {});
    // Check reports no place of its own, so its errors are given that of the whole file.
    At(file, file.Root(), [&] { controller->Check(); });
    return controller.release();
}

}  // namespace Engine

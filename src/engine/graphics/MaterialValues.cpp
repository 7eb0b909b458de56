/*
 * Stores named colours and numbers, for one surface or for the whole program, in maps that share
 * one lookup with a fallback. The setters of `MaterialValues` also raise `looksVersion`, even when
 * the value stays the same; `GlobalNumbers::Set` doesn't.
 */
#include "engine/graphics/MaterialValues.h"

#include "engine/base/FirstUse.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/drawing/LooksVersion.h"

namespace Engine {
namespace {

// `std::less<>` lets a `string_view` be looked up without making a string of it.
template <class Value>
using Named = std::map<std::string, Value, std::less<>>;

// A missing name gives `missing` and adds no entry, so `HasColor` and `HasNumber` stay false after
// a read.
template <class Value>
Value Find(const Named<Value>& values, std::string_view name, Value missing) {
    const auto found = values.find(name);
    return found == values.end() ? missing : found->second;
}

Named<float>& Globals() {
    static FirstUse<Named<float>> numbers;
    return numbers;
}

}  // namespace

DEFINE_TYPE(MaterialValues, FIELDS(colors, numbers, mainTexture))

Color MaterialValues::GetColor(std::string_view name) const {
    return Find(colors, name, Color::White());
}

void MaterialValues::SetColor(std::string_view name, Color value) {
    colors.insert_or_assign(std::string(name), value);
    ++looksVersion;
}

float MaterialValues::Number(std::string_view name) const {
    return Find(numbers, name, 0.f);
}

void MaterialValues::SetNumber(std::string_view name, float value) {
    numbers.insert_or_assign(std::string(name), value);
    ++looksVersion;
}

void MaterialValues::SetMainTexture(Texture* texture) {
    mainTexture = texture;
    ++looksVersion;
}

float GlobalNumbers::Get(std::string_view name) {
    return Find(Globals(), name, 0.f);
}

void GlobalNumbers::Set(std::string_view name, float value) {
    Globals().insert_or_assign(std::string(name), value);
}

}  // namespace Engine

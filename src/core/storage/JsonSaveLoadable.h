#pragma once

#include "core/storage/Savable.h"
#include "engine/types/Json.h"

namespace Vrumble {

/// Base of records that `SaveLoader` keeps as plain JSON in a file named after them:
///
///     class Settings : public JsonSaveLoadable<Settings> {
///         REFLECT_RECORD(Settings, FIELDS(allowMusic))
template <class T>
class JsonSaveLoadable : public ISaveLoadable<T>, public IExtensionable {
public:
    std::string GetSavedData() const override { return PlainJson::Write(static_cast<const T&>(*this)); }
    T GetLoadedData(const std::string& savedData) const override { return LoadJson(savedData); }
    std::string GetExtention() const override { return ".json"; }

    static T LoadJson(const std::string& json) { return PlainJson::Read<T>(json); }
};

}  // namespace Vrumble

#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/Json.h"

namespace Vrumble {

/// Gives an ability numbers that a developer can edit. Its type table lists `data`.
template <class TAbility, class TData>
class Tuned : public TAbility {
public:
    std::string GetJsonData() const override { return PlainJson::Write(data); }
    void SetData(const std::string& json) override {
        data = PlainJson::Read<TData>(json);
        TAbility::SetData(json);
    }

protected:
    TData data;
};

}  // namespace Vrumble

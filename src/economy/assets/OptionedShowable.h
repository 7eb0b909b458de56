/*
 * Holds the text, icon and short text that reward assets hand out as their look. One object is
 * both the showable and its own detailed info, so what `DetailedInfo` returns lasts only as long
 * as the object. Its name there is the same text as `Info`, and a description is never given.
 */
#pragma once

#include <string>
#include <utility>

#include "core/localization/DemiLocalizableString.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IDetailedShowable.h"
#include "ui/framework/showables/IOptionedShowable.h"

namespace Vrumble {

/// How a designer wants a reward to look.
class OptionedShowable final : public IOptionedShowable, public IDetailedShowable, public IDetailedInfo {
    DECLARE_RECORD(OptionedShowable)

public:
    OptionedShowable() = default;
    // Explicit, so that a bare sprite doesn't silently become a look. Like the constructor below,
    // it leaves the short text empty and its color clear.
    explicit OptionedShowable(Sprite* icon, IconOptions iconOptions = IconOptions::Default())
        : icon(icon), iconOptions(iconOptions) {}
    OptionedShowable(const ILocalizable& info, Sprite* icon, IconOptions iconOptions = IconOptions::Default())
        : info(info), icon(icon), iconOptions(iconOptions) {}

    std::string Info() const override { return info; }
    Sprite* GetIcon() const override { return icon; }
    IconOptions GetIconOptions() const override { return iconOptions; }

    const IDetailedInfo& DetailedInfo() const override { return *this; }
    OptionedText GetName() const override { return Info(); }
    OptionedText ShortInfo() const override { return {shortInfo, color}; }
    std::optional<OptionedText> HasDescription() const override { return std::nullopt; }

private:
    DemiLocalizableString info;
    Handle<Sprite> icon;
    IconOptions iconOptions = IconOptions::Default();
    DemiLocalizableString shortInfo;
    Color color = Color::Clear();  ///< of the short text; clear for none of its own
};

}  // namespace Vrumble

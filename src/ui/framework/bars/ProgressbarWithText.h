#pragma once

#include <functional>
#include <string>

#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

class TextGUI;

/// Writes the value of another bar beside it.
class ProgressbarWithText final : public Progressbar {
    DECLARE_TYPE(ProgressbarWithText)
public:
    /// Makes the text of a value. Where it gives none, the usual text is shown.
    using InfoGetter = std::function<std::string(float)>;

    float Value() const override { return Inner().Value(); }
    void SetValue(float value) override;
    float MaxValue() const override { return Inner().MaxValue(); }
    void SetMaxValue(float value) override { Inner().SetMaxValue(value); }
    float MinValue() const override { return Inner().MinValue(); }
    void SetMinValue(float value) override { Inner().SetMinValue(value); }

    std::string GetText() const;
    void SetText(const std::string& value);
    /// The value as the designer wants it.
    std::string GetProgressInfo() const;

    void SetInfoGetter(InfoGetter value) { infoGetter = std::move(value); }
    /// Whether each new value is written.
    bool AutoSetText() const { return autoSetText; }
    void SetAutoSetText(bool value) { autoSetText = value; }

protected:
    void OnCreate() override { Inner(); }

private:
    Progressbar& Inner() const;

    mutable Handle<Progressbar> progressbar;  ///< one that only keeps the numbers when none is set
    Handle<TextGUI> progressView;
    bool autoSetText = true;
    bool percentView = true;  ///< otherwise the value itself
    std::string prefix;
    std::string postfix;
    InfoGetter infoGetter;
};

}  // namespace Vrumble

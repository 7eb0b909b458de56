#pragma once

#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/base/Format.h"
#include "engine/math/Color.h"

namespace Vrumble {

/// Turns a plain text into a rich one.
class ITextOptions {
public:
    virtual ~ITextOptions() = default;
    virtual std::string Format(const std::string& text) const = 0;
    /// Formats the argument and applies the options to the result.
    template <class Argument>
    std::string Format(std::string_view format, const Argument& argument) const {
        return Format(Engine::Format(format, argument));
    }
};

class ITextColorOptions : public ITextOptions {
public:
    virtual Color GetColor() const = 0;
};

class TextColorOptions final : public ITextColorOptions {
public:
    explicit TextColorOptions(Color color) : color(color) {}

    Color GetColor() const override { return color; }
    using ITextOptions::Format;
    std::string Format(const std::string& text) const override {
        return "<color=#" + color.ToHtml() + ">" + text + "</color>";
    }

private:
    Color color;
};

}  // namespace Vrumble

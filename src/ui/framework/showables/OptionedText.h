#pragma once

#include <memory>
#include <string>

#include "ui/framework/showables/TextOptions.h"

namespace Vrumble {

/// A text, and how it would like to be shown. Read as a text it is the plain one.
class OptionedText {
public:
    OptionedText() = default;
    OptionedText(std::string content) : content(std::move(content)) {}
    OptionedText(const char* content) : content(content) {}
    OptionedText(std::string content, std::shared_ptr<const ITextOptions> options)
        : content(std::move(content)), options(std::move(options)) {}
    /// A colour that is clear black stands for none.
    OptionedText(std::string content, Color color)
        : content(std::move(content)),
          options(color == Color::Clear() ? nullptr : std::make_shared<const TextColorOptions>(color)) {}

    const std::string& Content() const { return content; }
    operator const std::string&() const { return content; }

    /// Null when it has none.
    const ITextOptions* Options() const { return options.get(); }
    bool HasOptions() const { return options != nullptr; }
    /// The options when they are of that kind, else null: `GetFormat<ITextColorOptions>()`.
    template <class T>
    const T* GetFormat() const {
        return dynamic_cast<const T*>(options.get());
    }

private:
    std::string content;
    std::shared_ptr<const ITextOptions> options;
};

}  // namespace Vrumble

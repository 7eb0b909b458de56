/*
 * Passes its numbers to another bar and writes them as text. All access goes through `Inner`,
 * which adds a bar when none is set, so it works before `OnCreate` too. `SetValue` prefers the
 * text of the getter and falls back to `GetProgressInfo` when that is empty.
 */
#include "ui/framework/bars/ProgressbarWithText.h"

#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/bars/DummyProgressbar.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(ProgressbarWithText,
            BASES(Progressbar) FIELDS(progressbar, progressView, autoSetText, percentView, prefix, postfix))

Progressbar& ProgressbarWithText::Inner() const {
    if (!progressbar) progressbar = Owner().Add<DummyProgressbar>();
    return *progressbar;
}

void ProgressbarWithText::SetValue(float value) {
    // Has to come before the text, which reads the value back from the inner bar; that bar may
    // have limited it.
    Inner().SetValue(value);
    if (!autoSetText) return;
    const std::string info = infoGetter ? infoGetter(value) : "";
    SetText(info.empty() ? GetProgressInfo() : info);
}

std::string ProgressbarWithText::GetText() const {
    return progressView ? progressView->GetText() : "";
}

void ProgressbarWithText::SetText(const std::string& value) {
    // A text that is already there isn't set again.
    if (progressView && progressView->GetText() != value) progressView->SetText(value);
}

std::string ProgressbarWithText::GetProgressInfo() const {
    // Half of the range gives "50%"; with the prefix "Done:" and the postfix "today" it becomes
    // "Done: 50% today".
    std::string info = percentView ? Format("{0}%", Inner().Percents()) : ToText(Inner().Value(), "N2");
    if (!prefix.empty()) info = prefix + " " + info;
    if (!postfix.empty()) info += " " + postfix;
    return info;
}

}  // namespace Vrumble

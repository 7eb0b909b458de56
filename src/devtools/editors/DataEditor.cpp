/*
 * Moves JSON between a target and a text field, leaving the target itself to the subclass through
 * Read and Write. ShowData fills the field from the target; SetData goes the other way. Show only
 * opens the window, so the field must have been filled before.
 */
#include "devtools/editors/DataEditor.h"

#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/TextField.h"

namespace Vrumble {

DEFINE_TYPE(DataEditor, BASES(Component) FIELDS(window, header, dataInput) CALLS(Apply, Cancel, Reset, Show, Hide))

void DataEditor::ShowData() {
    const Data data = Read().value_or(Data{HeaderWithoutTarget(), ""});
    header->SetText(data.typeName);
    PutIntoField(data.json);
}

void DataEditor::PutIntoField(const std::string& json) const {
    dataInput->SetText(json);
}

bool DataEditor::SetData() {
    // Read serves as the test for a target here, so Write is called only when there is one.
    if (!Read()) return false;
    try {
        Write(dataInput->GetText());
        return true;
    } catch (const DataError& error) {
        Console::Warning(Format("{0} stays as it was: {1}", header->GetText(), error.what()));
        return false;
    }
}

void DataEditor::Apply() {
    // A refused text isn't saved, yet the panel closes and the field keeps what was typed.
    if (SetData()) Save();
    Hide();
}

void DataEditor::Cancel() {
    // Puts the target's data back, so the dropped text isn't there on the next opening.
    ShowData();
    Hide();
}

void DataEditor::Show() {
    window->SetEnabled(true);
}

void DataEditor::Hide() {
    dataInput->Deactivate();
    window->SetEnabled(false);
}

}  // namespace Vrumble

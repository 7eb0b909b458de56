/*
 * Joins the looked-up text and the attribute, applies the chosen case to both together, and writes
 * the result to the Text. Both Change overloads store their input first and end in Reload, so a
 * change writes the label once.
 */
#include "legacy/language/StringRead.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "legacy/language/LanguageManager.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(StringRead, BASES(Component) FIELDS(id, attribute, caseType))

void StringRead::Reload() {
    const std::string text = LanguageManager::ReturnString(id) + attribute;
    Get<Text>()->SetText(caseType == CaseTypes::Upper   ? ToUpper(text)
                         : caseType == CaseTypes::Lower ? ToLower(text)
                                                        : text);
}

void StringRead::Change(std::string newId) {
    id = std::move(newId);
    Reload();
}

void StringRead::Change(std::string newId, std::string newAttribute) {
    attribute = std::move(newAttribute);
    Change(std::move(newId));
}

}  // namespace Vrumble::Legacy

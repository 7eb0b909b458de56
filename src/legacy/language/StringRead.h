#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble::Legacy {

/// Writes the text of a key on the Text of its object.
class StringRead final : public Component {
    DECLARE_TYPE(StringRead)

public:
    enum class CaseTypes { None, Lower, Upper };

    void Reload();
    void Change(std::string newId);
    void Change(std::string newId, std::string newAttribute);

protected:
    void OnStart() override { Reload(); }

private:
    std::string id;
    std::string attribute;  ///< follows the text
    CaseTypes caseType = CaseTypes::None;
};
ENUM_NAMES(StringRead::CaseTypes, None, Lower, Upper)

}  // namespace Vrumble::Legacy

#pragma once

#include <optional>
#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Canvas;
class Text;
class TextField;
}  // namespace Engine

namespace Vrumble {

/// A panel in which a developer edits the JSON data of something in the running game.
class DataEditor : public Component {
    DECLARE_TYPE(DataEditor)
public:
    /// Drops what was typed.
    virtual void ShowData();
    /// Hands what was typed to the target. False without a target, and for a text that the target refuses: then the
    /// console says where it is wrong.
    bool SetData();
    /// Keeps the data in the registry. Nothing reads them back.
    virtual void Save() = 0;

    // The buttons call these.

    void Apply();
    void Cancel();
    void Reset() { ShowData(); }
    void Show();
    void Hide();

protected:
    DataEditor() = default;

    struct Data {
        std::string typeName;
        std::string json;
    };
    /// Reads the target's data. Nothing without a target.
    virtual std::optional<Data> Read() const = 0;
    /// Raises DataError for a text that doesn't fit.
    virtual void Write(const std::string& json) = 0;
    virtual const char* HeaderWithoutTarget() const = 0;
    void PutIntoField(const std::string& json) const;

private:
    Handle<Canvas> window;
    Handle<Text> header;
    Handle<TextField> dataInput;
};

}  // namespace Vrumble

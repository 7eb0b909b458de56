#pragma once

#include <functional>
#include <optional>
#include <string>

#include "core/localization/LocalizableString.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Animator;
class Button;
class TextField;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// Sends a message and the logs to the support. Its field is also the developers' console.
class SupportWindow final : public NavigableWindow {
    DECLARE_TYPE(SupportWindow)

public:
    struct CommandReply {
        std::string response;
        std::string error;
    };
    /// Runs a message that is a command, and gives nothing for any other.
    using CommandRunner = std::function<std::optional<CommandReply>(const std::string& message)>;
    static CommandRunner& Commands();

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    void Send();
    void ActivateButton();

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override { LoadEmail(); }

private:
    void FollowFocus(TextField& field, const std::string& parameter);
    void SendToSupport(const std::string& message);
    void OnUploaded(bool hasArrived);
    void LogResult(const std::string& result);
    void LoadEmail();
    void SaveEmail() const;

    Handle<Animator> animator;
    Handle<TextField> inputField;
    Handle<TextField> inputFieldEmail;
    Handle<TextGUI> header;  ///< its object has the usual words as a localizable text
    Handle<TextGUI> placeholder;
    Handle<Button> sendButton;
    int minimalMessageLength = 15;
    float hideSendButtonTimeout = 60;  ///< seconds after a message in which no other can be sent
    LocalizableString messageSuccess{"messages.send_success"};
    LocalizableString messageSending{"messages.sending"};
    LocalizableString messageFailNetwork{"messages.fail_network"};
    LocalizableString messageFailLength{"messages.fail_length"};
    LocalizableString messageWillReview{"messages.will_review"};

    bool isUploading = false;
    std::optional<double> successTime;  ///< real seconds
};

}  // namespace Vrumble

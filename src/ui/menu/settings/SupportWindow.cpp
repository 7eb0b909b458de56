/*
 * Takes what the player typed and either runs it as a command or uploads it with the email
 * address, telling the result in the header. Send asks the command runner first, and what it
 * declines goes on to SendToSupport, which ends in OnUploaded whether the upload arrives, fails or
 * throws. isUploading marks the time between and keeps a second upload from starting, while
 * successTime keeps the button hidden for a while after a success. The address is kept in the
 * preferences between uses.
 */
#include "ui/menu/settings/SupportWindow.h"

#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "core/logs/LogUpload.h"
#include "core/storage/CustomPrefs.h"
#include "engine/animation/Animator.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/LocalizableTextObject.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

namespace {

constexpr const char* SupportEmailKey = "email";
/// Seconds for which the button rests after a message that was too short.
constexpr double ShortMessagePause = 2;

}  // namespace

DEFINE_TYPE(SupportWindow, BASES(NavigableWindow) FIELDS(animator, inputField, inputFieldEmail, header, placeholder,
                                                         sendButton, minimalMessageLength, hideSendButtonTimeout))

SupportWindow::CommandRunner& SupportWindow::Commands() {
    // One runner serves every window. It may be empty, and then Send treats each message as mail.
    static FirstUse<CommandRunner> runner;
    return runner;
}

void SupportWindow::OnCreate() {
    LoadEmail();
    Own(ButtonExtensions::OnClickUseFadeDuration(sendButton, WhileAlive(*this, &SupportWindow::Send)));
    FollowFocus(*inputField, "MainInputFieldSelected");
    FollowFocus(*inputFieldEmail, "EmailInputFieldSelected");
    // Entering the field empties it. A blank is not saved, so OnHide can put the stored address
    // back through LoadEmail.
    Own(inputFieldEmail->Selected().Add([this](const std::string&) { inputFieldEmail->SetTextWithoutNotice(""); }));
    Own(inputFieldEmail->Submitted().Add([this](const std::string&) { SaveEmail(); }));
}

void SupportWindow::FollowFocus(TextField& field, const std::string& parameter) {
    Own(field.Selected().Add([this, parameter](const std::string&) { animator->SetBool(parameter, true); }));
    Own(field.Deselected().Add([this, parameter](const std::string&) {
        animator->SetBool(parameter, false);
        // Focus that went to another control stays there; only when nothing is selected does the
        // window's object take it.
        if (!EventSystem::Selected()) EventSystem::Select(&Owner());
    }));
}

void SupportWindow::OnShow() {
    // While an upload runs, its header and resting button stay as they are, and OnUploaded will
    // change them.
    if (isUploading) return;
    header->SetText(header->Get<LocalizableTextGUI>()->GetLocalized());
    // With the default of 60, showing the window 30 seconds after a success leaves the button
    // hidden, and after 61 it comes back.
    if (!successTime || Time::RealNow() - *successTime > hideSendButtonTimeout) ActivateButton();
}

void SupportWindow::ActivateButton() {
    sendButton->SetInteractable(true);
    sendButton->Owner().SetActive(true);
}

void SupportWindow::Send() {
    const std::string message = inputField->GetText();
    // Commands also run during an upload. The reply's error replaces the typed text, so an empty
    // one clears the field.
    if (const auto reply = Commands() ? Commands()(message) : std::nullopt) {
        inputField->SetText(reply->error);
        placeholder->SetText(reply->response);
        if (!reply->error.empty()) inputField->ActivateMarked();
    } else if (!isUploading) {
        SendToSupport(message);
    }
}

void SupportWindow::SendToSupport(const std::string& message) {
    sendButton->SetInteractable(false);
    // Counted in UTF-16 units: with the default minimum 14 fail and 15 pass, and many emoji count
    // as two.
    if (int(Utf16Length(message)) < minimalMessageLength) {
        header->SetText(messageFailLength);
        LogResult("fail_length");
        Own(Streams::Timer(ShortMessagePause).Subscribe([this](Unit) { ActivateButton(); }));
        return;
    }
    header->SetText(messageSending);
    // Set before the call, so that a callback arriving within it finds the flag to clear.
    isUploading = true;
    try {
        // The upload may outlast the window, so the callback tests a handle before it touches
        // anything.
        LogUpload::CreateAndUploadZip(message, inputFieldEmail->GetText(),
                                      [window = Handle<SupportWindow>(this)](bool hasArrived) {
                                          if (window) window->OnUploaded(hasArrived);
                                      });
    } catch (...) {
        // A throw ends like a failed upload; otherwise isUploading would stay set and block later
        // messages.
        Log::Shout(std::current_exception());
        OnUploaded(false);
    }
}

void SupportWindow::OnUploaded(bool hasArrived) {
    isUploading = false;
    LogResult(hasArrived ? "success" : "fail_network");
    header->SetText(hasArrived ? messageSuccess : messageFailNetwork);
    // After a failure the texts stay in their fields, ready to be sent again.
    if (!hasArrived) return ActivateButton();

    SaveEmail();
    inputField->SetText("");
    inputFieldEmail->SetText("");
    placeholder->SetText(messageWillReview);
    successTime = Time::RealNow();
    sendButton->Owner().SetActive(false);
}

void SupportWindow::LogResult(const std::string& result) {
    Log_EventClick("Send", {{"result", result}});
}

void SupportWindow::LoadEmail() {
    const std::string email = CustomPrefs::GetString(SupportEmailKey);
    if (!IsBlank(email)) inputFieldEmail->SetText(email);
}

void SupportWindow::SaveEmail() const {
    if (!IsBlank(inputFieldEmail->GetText())) CustomPrefs::SetString(SupportEmailKey, inputFieldEmail->GetText());
}

}  // namespace Vrumble

/*
 * Shows a hint until its button is clicked, and can link several so that each click opens the
 * next.
 */
#include "ui/widgets/TutorialMessage.h"

#include <cstddef>

namespace Vrumble {

TutorialMessage& TutorialMessage::operator=(const TutorialMessage& other) {
    message = other.message;
    button = other.button;
    return *this;
}

void TutorialMessage::ShowMessage() {
    message->SetActive(true);
    // Drops the earlier listener, so that showing a message twice doesn't raise its click twice.
    binding.Dispose();
    binding = button->Clicked().Add([this] {
        message->SetActive(false);
        clicked.Raise();
    });
}

void TutorialMessage::ShowChain(std::vector<TutorialMessage>& messages, DisposableSet& bindings,
                                const std::function<void(int)>& onClicked) {
    bindings.Clear();
    for (std::size_t i = 0; i < messages.size(); ++i) {
        messages[i].message->SetActive(false);
        // Holds the vector by reference, so it must outlive the bindings and keep its size.
        bindings.Add(messages[i].Clicked().Subscribe([&messages, onClicked, i] {
            if (i + 1 < messages.size()) messages[i + 1].ShowMessage();
            onClicked(int(i));
        }));
    }
    if (!messages.empty()) messages.front().ShowMessage();
}

}  // namespace Vrumble

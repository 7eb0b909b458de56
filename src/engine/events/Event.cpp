#include "engine/events/Event.h"

#include <algorithm>

#include "engine/platform/Console.h"

namespace Engine::Detail {

void Subscription::End() {
    if (home) home->Remove(*this);
}

Disposable Subscribers::Add(std::shared_ptr<Subscription> subscription) {
    subscription->home = this;
    members.push_back(subscription);
    ++living;
    return Disposable(std::move(subscription));
}

void Subscribers::Remove(Subscription& subscription) {
    subscription.home = nullptr;
    --living;
    if (raises > 0) return;
    const auto place =
        std::find_if(members.begin(), members.end(), [&](const auto& member) { return member.get() == &subscription; });
    // What the handler owns may come back to this event when it goes, so the list has to be in order before.
    const auto ended = std::move(*place);
    members.erase(place);
    ended->DropHandler();
}

void Subscribers::EndAll() {
    for (const auto& member : members) member->home = nullptr;
    living = 0;
    if (raises == 0) DropEnded();
}

void Subscribers::Abandon() {
    abandoned = true;
    EndAll();
    if (raises == 0) delete this;
}

void Subscribers::EndRaise() {
    // What a handler owns may be the last hold on this event, so the raise goes on until all is dropped.
    while (raises == 1 && living < members.size()) DropEnded();
    if (--raises == 0 && abandoned) delete this;
}

void Subscribers::DropEnded() {
    const auto firstEnded =
        std::stable_partition(members.begin(), members.end(), [](const auto& member) { return !member->HasEnded(); });
    const std::vector<std::shared_ptr<Subscription>> ended(std::make_move_iterator(firstEnded),
                                                           std::make_move_iterator(members.end()));
    members.erase(firstEnded, members.end());
    for (const auto& member : ended) member->DropHandler();
}

void ReportToConsole(const std::exception_ptr& error) {
    Console::Exception(error);
}

}  // namespace Engine::Detail

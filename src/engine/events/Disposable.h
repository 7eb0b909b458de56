#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

/// The end of something that goes on: a subscription, a timer, a running load. Copies share it; the end comes
/// once, however many of them ask for it. Letting all copies go ends nothing, so what nobody owns simply goes on.
class Disposable {
public:
    Disposable() = default;
    explicit Disposable(std::function<void()> end);

    /// Ends it. Harmless on an empty or ended one.
    void Dispose() const;
    /// Whether there is nothing left to end.
    bool IsDisposed() const { return !state || !*state; }

private:
    std::shared_ptr<std::function<void()>> state;
};

/// Owns disposables and ends them in the order they were added, at the latest when it is destroyed itself.
class DisposableSet {
public:
    DisposableSet() = default;
    DisposableSet(DisposableSet&& other) noexcept;
    DisposableSet& operator=(DisposableSet&& other) noexcept;
    ~DisposableSet();

    /// After `Dispose` a newcomer is ended at once. Returns its argument.
    const Disposable& Add(const Disposable& disposable);
    /// Ends everything in it; the set can be used again.
    void Clear();
    /// Ends everything in it, now and from now on.
    void Dispose();

    std::size_t Count() const;

private:
    std::vector<Disposable> members;
    bool disposed = false;
};

}  // namespace Engine

#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

/// The end of something that goes on: a subscription, a timer, a running load. Copies share it; the end comes
/// once, however many of them ask for it. Letting all copies go ends nothing, so dropping one is a warning: give
/// it to an owner, or call `KeepForever`.
class [[nodiscard]] Disposable {
public:
    /// What goes on. It may also end by itself.
    class Target {
    public:
        virtual ~Target() = default;
        /// Harmless on an ended one.
        virtual void End() = 0;
        virtual bool HasEnded() const = 0;
    };

    Disposable() = default;
    explicit Disposable(std::shared_ptr<Target> target) : target(std::move(target)) {}
    explicit Disposable(std::function<void()> end);

    /// Ends it. Harmless on an empty or ended one.
    void Dispose() const;
    /// Says that nobody owns this on purpose: it goes on until it ends by itself or with its source.
    void KeepForever() const {}
    /// Whether there is nothing left to end.
    bool IsDisposed() const { return !target || target->HasEnded(); }

private:
    std::shared_ptr<Target> target;
};

/// Owns disposables and ends them in the order they were added, at the latest when it is destroyed itself.
/// What the end of one throws goes to the console, and the others still end.
class DisposableSet {
public:
    DisposableSet() = default;
    DisposableSet(DisposableSet&& other) noexcept;
    DisposableSet& operator=(DisposableSet&& other) noexcept;
    ~DisposableSet();

    /// After `Dispose`, what is added is ended at once. Returns its argument.
    const Disposable& Add(const Disposable& disposable);
    /// Ends everything in it; the set can be used again.
    void Clear();
    /// Ends everything in it, now and from now on.
    void Dispose();

    /// How many of its members still go on.
    std::size_t Count() const;

private:
    std::vector<Disposable> members;
    std::size_t roomForLiving = 8;  ///< ended members are dropped when there are more than this
    bool disposed = false;
};

}  // namespace Engine

#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Vrumble {

class Instruction;

class IInstruction {
public:
    virtual ~IInstruction() = default;
    virtual bool IsExecuting() const = 0;
    virtual bool IsPaused() const = 0;
    virtual IInstruction& Execute() = 0;
    virtual void Pause() = 0;
    virtual void Resume() = 0;
    virtual void Terminate() = 0;
    virtual Event<Instruction&>& Started() = 0;
    virtual Event<Instruction&>& Paused() = 0;
    virtual Event<Instruction&>& Terminated() = 0;
    virtual Event<Instruction&>& Done() = 0;
};

/// Work of several frames that can be paused. `Execute` lets its parent run it; a routine of somebody else may call
/// `MoveNext` in each frame instead. It ends with this object.
class Instruction : public IInstruction {
public:
    explicit Instruction(Component* parent) : parent(parent) {}
    ~Instruction() override { routine.Stop(); }
    Instruction(const Instruction&) = delete;
    Instruction& operator=(const Instruction&) = delete;

    bool IsExecuting() const override { return isExecuting; }
    bool IsPaused() const override { return isPaused; }
    bool IsStopped() const { return isStopped; }
    /// The one that it waits for; null for none.
    Instruction* Current() const { return current; }
    Component* Parent() const { return parent; }

    /// An instruction that waits or is executing already goes on as it is, with a warning.
    Instruction& Execute() override;
    Instruction& Execute(Component* newParent);
    void Pause() override;
    void Resume() override;
    void Terminate() override;
    /// Stops without telling any listener. False when it wasn't executing.
    bool Stop();
    /// Ends it and forgets everybody who listens.
    void Reset();

    /// Raised by the first `MoveNext` of a routine of somebody else.
    Event<Instruction&>& Started() override { return started; }
    Event<Instruction&>& Paused() override { return paused; }
    Event<Instruction&>& Terminated() override { return terminated; }
    Event<Instruction&>& Done() override { return done; }

    /// Takes the next step. False when there is nothing more to do.
    bool MoveNext();

protected:
    void SetCurrent(Instruction* value) { current = value; }
    virtual void OnStarted() {}
    virtual void OnPaused() {}
    virtual void OnResumed() {}
    virtual void OnTerminated() {}
    virtual void OnDone() {}
    virtual const char* TypeName() const = 0;
    /// Returns whether the instruction goes on.
    virtual bool Update() = 0;

private:
    static Routine Steps(Instruction* instruction);

    Instruction* current = nullptr;
    Handle<Component> parent;
    RoutineHandle routine;
    bool isExecuting = false;
    bool isPaused = false;
    bool isStopped = false;  ///< a routine of somebody else has to hear that it is over
    Event<Instruction&> started;
    Event<Instruction&> paused;
    Event<Instruction&> terminated;
    Event<Instruction&> done;
};

}  // namespace Vrumble

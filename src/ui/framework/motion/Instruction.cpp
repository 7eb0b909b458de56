/*
 * Runs work step by step through MoveNext, which either the parent's routine from Execute or a
 * foreign routine calls once a frame. The flags isExecuting, isPaused and isStopped decide what a
 * step does, and Update does the actual work until it returns false.
 */
#include "ui/framework/motion/Instruction.h"

#include <utility>

#include "engine/platform/Console.h"

namespace Vrumble {

Instruction& Instruction::Execute() {
    const char* obstacle = current       ? " is currently waiting for another one and can't be stared right now."
                           : isExecuting ? " is already executing."
                                         : nullptr;
    if (obstacle) {
        Console::Warning("Instruction " + std::string(TypeName()) + obstacle);
        return *this;
    }
    // MoveNext has to find this set: otherwise the first step would call OnStarted and raise
    // started, which is meant for foreign routines.
    isExecuting = true;
    // A flag left over from an earlier Stop would end the new run at its first step.
    isStopped = false;
    routine = parent->Run(Steps(this));
    return *this;
}

// The parent changes only while the instruction is idle, so a refused call leaves the running one
// with its old parent.
Instruction& Instruction::Execute(Component* newParent) {
    if (!isExecuting && !current) parent = newParent;
    return Execute();
}

Routine Instruction::Steps(Instruction* instruction) {
    while (instruction->MoveNext()) co_await NextFrame();
}

void Instruction::Pause() {
    if (!isExecuting || isPaused) return;
    isPaused = true;
    OnPaused();
    paused.Raise(*this);
}

void Instruction::Resume() {
    isPaused = false;
    OnResumed();
}

bool Instruction::Stop() {
    if (!isExecuting) return false;
    routine.Stop();
    isExecuting = isPaused = false;
    isStopped = true;
    return true;
}

void Instruction::Terminate() {
    if (!Stop()) return;
    OnTerminated();
    terminated.Raise(*this);
}

void Instruction::Reset() {
    // Comes before the listeners are removed, so that they still hear of this end.
    Terminate();
    for (Event<Instruction&>* event : {&started, &paused, &terminated, &done}) event->RemoveAll();
}

bool Instruction::MoveNext() {
    // Reading the flag also clears it: a foreign routine gets false once, and a later MoveNext
    // starts afresh.
    if (std::exchange(isStopped, false)) return false;
    if (!isExecuting) {
        isExecuting = true;
        OnStarted();
        started.Raise(*this);
    }
    if (current || isPaused || Update()) return true;
    // From here on the instruction may be executed again, also by those who hear of its end.
    isExecuting = false;
    OnDone();
    done.Raise(*this);
    return false;
}

}  // namespace Vrumble

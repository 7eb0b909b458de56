#pragma once

#include "engine/events/Stream.h"
#include "engine/time/DateTime.h"
#include "engine/time/Routine.h"

namespace Engine::Streams {

/// An event with no or one argument. It has to be alive at every subscription; after its end nothing comes.
Stream<Unit> From(Event<>& event);
template <class T>
Stream<T> From(Event<T>& event) {
    return Stream<T>([&event](Observer<T> observer) { return event.Subscribe(std::move(observer.next)); });
}

/// Sends in every frame, after the components' own steps; first in the frame after the subscription when that happens
/// during or after this phase.
Stream<Unit> EveryFrame();
Stream<Unit> EveryLateFrame();
Stream<Unit> EveryPhysicsStep();
/// Counts 0, 1, 2… in every n-th frame, first n frames after this one.
Stream<std::int64_t> EveryNthFrame(int n);
Stream<Unit> NextFrame();
/// Sends once, that many frames after this one.
Stream<Unit> AfterFrames(int count);

enum class Clocked { GameTime, RealTime };
/// Sends once, after `seconds`. A timer of 0 seconds comes with the next timers' turn, which may be in this frame.
Stream<Unit> Timer(double seconds, Clocked clock = Clocked::GameTime);
/// Counts 0, 1, 2…: first after one period, the next period counting from the frame that sent; every frame for 0.
Stream<std::int64_t> Interval(double seconds, Clocked clock = Clocked::GameTime);
/// Sends once, when the device's local clock reaches that time; a past one sends at once.
Stream<Unit> At(DateTime local);

/// Runs a routine anew for each subscriber; sends once when it ends. Disposing stops it.
Stream<Unit> FromRoutine(std::function<Routine()> make, FirstStep firstStep = FirstStep::AtOnce);

/// The value at once, then whenever a frame finds it changed.
template <class T>
Stream<T> Changes(std::function<T()> read) {
    return Stream<T>([read](Observer<T> observer) {
        T first = read();
        observer.next(first);
        return EveryFrame().Subscribe([read, last = std::move(first), next = observer.next](Unit) mutable {
            T value = read();
            if (value == last) return;
            last = value;
            next(std::move(value));
        });
    });
}

template <class T>
Stream<T> Return(T value) {
    return Stream<T>([value](Observer<T> observer) {
        Detail::SendLast<T>(observer, value);
        return Disposable();
    });
}

/// Sends once when all of them have completed; fails with the first that fails.
Stream<Unit> WhenAll(std::vector<Stream<Unit>> streams);

}  // namespace Engine::Streams

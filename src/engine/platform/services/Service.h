#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

/// What the game asks of services outside of it: one small interface each. On a device that has none of them a stand-in
/// takes the calls, and writes every one of them down.
namespace Engine::Services {

/// Named values that go along with a call, in order.
using Value = std::variant<bool, std::int64_t, double, std::string>;
using Values = std::vector<std::pair<std::string, Value>>;

/// Base of each interface T; knows the implementation in use.
template <class T>
class Service {
public:
    virtual ~Service() = default;

    static T& Current() { return *Chosen(); }
    /// Null brings back the stand-in. The caller keeps the implementation alive.
    static void SetCurrent(T* implementation) { Chosen() = implementation ? implementation : &T::StandIn(); }

private:
    static T*& Chosen() {
        static T* chosen = &T::StandIn();
        return chosen;
    }
};

}  // namespace Engine::Services

#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A kind that comes in named instances with an id, for kinds that do more than a number can. The instances live as
/// long as the process, in references of their own class; the source file makes them in the order that counts:
///
///     class Metal : public Enumeration {
///         REFLECT_RECORD(Metal)
///         using Enumeration::Enumeration;
///         static Metal& Iron;
///     };
///     Metal& Metal::Iron = Enumeration::Declare<Metal>(0, "Iron");
class Enumeration {
public:
    static constexpr std::string_view kPrefixSeparator = ".";

    Enumeration(std::int32_t id, std::string name) : id(id), name(std::move(name)) {}
    Enumeration(const Enumeration&) = delete;
    Enumeration& operator=(const Enumeration&) = delete;
    virtual ~Enumeration() = default;

    std::int32_t Id() const { return id; }
    const std::string& Name() const { return name; }
    const std::string& ToString() const { return name; }

    /// Values are equal when class and id are, whatever their names.
    bool operator==(const Enumeration& other) const;
    std::size_t GetHashCode() const { return std::size_t(id); }
    std::strong_ordering CompareTo(const Enumeration& other) const { return id <=> other.id; }

    static std::int64_t AbsoluteDifference(const Enumeration& firstValue, const Enumeration& secondValue);

    /// Makes one of the class's own instances.
    template <class T, class... Arguments>
    static T& Declare(Arguments&&... arguments) {
        T* instance = new T(std::forward<Arguments>(arguments)...);
        Declared<T>().push_back(instance);
        return *instance;
    }

    /// The instances that T itself declares, in that order.
    template <class T>
    static const std::vector<T*>& GetAll() {
        return Declared<T>();
    }

    // Both functions raise InvalidOperationError when there is no such item.
    template <class T>
    static T& FromValue(std::int32_t value) {
        for (T* item : GetAll<T>())
            if (item->Id() == value) return *item;
        RaiseInvalid(std::to_string(value), "value", TypeOf<T>().name);
    }
    template <class T>
    static T& FromDisplayName(std::string_view displayName) {
        for (T* item : GetAll<T>())
            if (item->Name() == displayName) return *item;
        RaiseInvalid(displayName, "display name", TypeOf<T>().name);
    }

private:
    template <class T>
    static std::vector<T*>& Declared() {
        static FirstUse<std::vector<T*>> all;
        return all;
    }
    [[noreturn]] static void RaiseInvalid(std::string_view value, std::string_view description, std::string_view type);

    std::int32_t id;
    std::string name;
};

}  // namespace Vrumble

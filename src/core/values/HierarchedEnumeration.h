#pragma once

#include "core/values/Enumeration.h"

namespace Vrumble {

/// Kinds in groups. The group's prefix and the name make the full name, by which files, prices and analytics know
/// the kind; the group's order and the id make a number of its own.
class HierarchedEnumeration : public Enumeration {
public:
    HierarchedEnumeration(std::int32_t id, std::string name, std::string prefix = "", std::int32_t order = 0)
        : Enumeration(id, std::move(name)), prefix(std::move(prefix)), order(order) {}

    const std::string& Prefix() const { return prefix; }
    std::int32_t Order() const { return order; }

    std::string FullName() const { return CombineFullName(prefix, Name()); }
    std::string CreateFullNameInternal() const { return FullName(); }
    std::int32_t GlobalId() const { return order + Id(); }

    /// Joins prefix and name with one dot; the name alone when the prefix is blank.
    static std::string CombineFullName(std::string_view prefix, std::string_view name);

private:
    std::string prefix;
    std::int32_t order;
};

}  // namespace Vrumble

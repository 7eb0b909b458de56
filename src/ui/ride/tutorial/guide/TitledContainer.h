/*
 * Pairs a heading with an ordered list that callers can read by index or in a range-based loop,
 * but not change.
 */
#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::TutorialSystem {

/// A heading, and what stands under it.
template <class T>
class TitledContainer {
    REFLECT_RECORD(TitledContainer, FIELDS(title, content))
public:
    const std::string& Title() const { return title; }
    const std::vector<T>& Content() const { return content; }

    int Count() const { return int(content.size()); }
    // Checked access: an index past the end throws, and so does -1, which turns into a huge
    // unsigned number.
    const T& operator[](int index) const { return content.at(index); }
    auto begin() const { return content.begin(); }
    auto end() const { return content.end(); }

private:
    std::string title;
    std::vector<T> content;
};

}  // namespace Vrumble::TutorialSystem

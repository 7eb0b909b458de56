#pragma once

#include <vector>

namespace Vrumble {

/// A list that is emptied when it is disposed, and can be used again.
template <class T>
class DisposableListCache : public std::vector<T> {
public:
    using std::vector<T>::vector;

    static DisposableListCache Create(std::size_t capacity) {
        DisposableListCache list;
        list.reserve(capacity);
        return list;
    }
    void Dispose() { this->clear(); }
};

}  // namespace Vrumble

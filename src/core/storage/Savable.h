#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Objects that save themselves whole, one file for each type.
class ISavable {
public:
    virtual ~ISavable() = default;
    virtual std::string GetSavedData() const = 0;
};

template <class T>
class ILoadable {
public:
    virtual ~ILoadable() = default;
    /// A new T; raises when the text can't be read.
    virtual T GetLoadedData(const std::string& savedData) const = 0;
};

template <class T>
class ISaveLoadable : public ISavable, public ILoadable<T> {};

/// Gives the file that is named after its type an ending.
class IExtensionable {
public:
    virtual ~IExtensionable() = default;
    virtual std::string GetExtention() const = 0;
};

}  // namespace Vrumble

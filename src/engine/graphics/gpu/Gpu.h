#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// Whether there is anything to draw with. Without it, nothing else in this folder may be made.
bool HasGpu();
/// Whether anybody sees the window. An offscreen one needs no picture of its own.
bool HasDisplay();
/// Whether the processor does the graphics card's work.
bool DrawsInSoftware();

/// A number that the driver gave out. Taken back with its owner, as long as there is a driver.
class GpuName {
public:
    using Delete = void (*)(std::uint32_t name);

    GpuName() = default;
    GpuName(std::uint32_t value, Delete remove) : value(value), remove(remove) {}
    GpuName(GpuName&& other) noexcept : value(std::exchange(other.value, 0)), remove(other.remove) {}
    GpuName& operator=(GpuName&& other) noexcept {
        std::swap(value, other.value);
        std::swap(remove, other.remove);
        return *this;
    }
    ~GpuName();

    operator std::uint32_t() const { return value; }

private:
    std::uint32_t value = 0;
    Delete remove = nullptr;
};

/// Memory that the GPU reads: corners, indices, or what changes from frame to frame.
class GpuBuffer {
public:
    enum class Use : std::uint8_t { Corners, Indices };
    explicit GpuBuffer(Use use = Use::Corners);

    /// Replaces the content. What was drawn with the old one is not disturbed.
    void Fill(const void* data, std::size_t bytes, bool isForOneFrame);
    template <class T>
    void Fill(const std::vector<T>& data, bool isForOneFrame) {
        Fill(data.data(), data.size() * sizeof(T), isForOneFrame);
    }
    void Bind() const;

private:
    GpuName name;
    std::uint32_t target;
};

/// One value of every corner or instance, as the buffer holds it.
struct GpuAttribute {
    enum class Kind : std::uint8_t {
        Float,
        SignedByte,   ///< -127 to 127 read as -1 to 1
        Byte,         ///< 0 to 255 read as 0 to 1
        Short,        ///< 0 to 65535 read as 0 to 1
        PackedColor,  ///< 10 bits a channel, 2 for the last, each read as 0 to 1
    };
    std::uint32_t location;
    Kind kind;
    int count;
    std::size_t offset;
};

/// Remembers where a program finds its corners; bind it before `UseAttributes`.
GpuName MakeVertexArrays();

/// Tells where the attributes lie in the bound buffer. `perInstance` ones advance with each copy that is drawn.
void UseAttributes(std::initializer_list<GpuAttribute> attributes, std::size_t stride, std::size_t start = 0,
                   bool perInstance = false);

}  // namespace Engine

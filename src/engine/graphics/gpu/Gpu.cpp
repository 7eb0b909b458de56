/*
 * Asks SDL and the driver what there is to draw with, and pairs each number that the driver gives
 * out with the function that takes it back. Filling a buffer also binds it, and UseAttributes
 * describes the buffer bound at that moment to the vertex array bound at that moment. So the order
 * is: bind the array, fill or bind the buffer, then tell the attributes.
 */
#include "engine/graphics/gpu/Gpu.h"

#include <GLES3/gl3.h>
#include <SDL_video.h>

#include <algorithm>
#include <array>

namespace Engine {

bool HasGpu() {
    return ::SDL_GL_GetCurrentContext() != nullptr;
}

bool HasDisplay() {
    // Asked once and kept. The first call has to come after SDL's video has started, as SDL gives
    // null before that and a string_view can't be made of null.
    static const bool isSeen = std::string_view(::SDL_GetCurrentVideoDriver()) != "offscreen";
    return isSeen;
}

bool DrawsInSoftware() {
    // This too is kept from the first call, which needs a current context, or the driver has no
    // name to give.
    static const bool isSoftware = [] {
        const std::string_view renderer = reinterpret_cast<const char*>(::glGetString(GL_RENDERER));
        return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "swrast", "SwiftShader", "Microsoft Basic"},
                                   [renderer](const char* name) { return renderer.find(name) != renderer.npos; });
    }();
    return isSoftware;
}

GpuName::~GpuName() {
    // A name that was moved from holds 0 and takes nothing back.
    if (value != 0 && HasGpu()) remove(value);
}

GpuBuffer::GpuBuffer(Use use) : target(use == Use::Corners ? GL_ARRAY_BUFFER : GL_ELEMENT_ARRAY_BUFFER) {
    GLuint made = 0;
    ::glGenBuffers(1, &made);
    name = {made, [](std::uint32_t old) { ::glDeleteBuffers(1, &old); }};
}

void GpuBuffer::Fill(const void* data, std::size_t bytes, bool isForOneFrame) {
    Bind();
    if (!isForOneFrame) return ::glBufferData(target, static_cast<GLsizeiptr>(bytes), data, GL_STATIC_DRAW);
    // The driver's own thread takes no larger pieces. For one that is, it would draw all that came before on this
    // thread first.
    constexpr std::size_t LargestPiece = 8000;
    ::glBufferData(target, static_cast<GLsizeiptr>(bytes), nullptr, GL_STREAM_DRAW);
    // Fresh storage was asked for above, so drawing that still reads the old content goes on
    // undisturbed. 20,000 bytes go in pieces of 8000, 8000 and 4000.
    for (std::size_t start = 0; start < bytes; start += LargestPiece)
        ::glBufferSubData(target, static_cast<GLintptr>(start),
                          static_cast<GLsizeiptr>(std::min(bytes - start, LargestPiece)),
                          static_cast<const char*>(data) + start);
}

void GpuBuffer::Bind() const {
    ::glBindBuffer(target, name);
}

GpuName MakeVertexArrays() {
    GLuint made = 0;
    ::glGenVertexArrays(1, &made);
    return {made, [](std::uint32_t old) { ::glDeleteVertexArrays(1, &old); }};
}

void UseAttributes(std::initializer_list<GpuAttribute> attributes, std::size_t stride, std::size_t start,
                   bool perInstance) {
    using Kind = GpuAttribute::Kind;
    // The divisor is set even where it is 0, because a vertex array keeps the one from an earlier
    // call.
    for (const GpuAttribute& attribute : attributes) {
        const GLenum type = attribute.kind == Kind::Float        ? GL_FLOAT
                            : attribute.kind == Kind::SignedByte ? GL_BYTE
                            : attribute.kind == Kind::Byte       ? GL_UNSIGNED_BYTE
                            : attribute.kind == Kind::Short      ? GL_UNSIGNED_SHORT
                                                                 : GL_UNSIGNED_INT_2_10_10_10_REV;
        ::glEnableVertexAttribArray(attribute.location);
        ::glVertexAttribPointer(attribute.location, attribute.count, type, attribute.kind != Kind::Float,
                                static_cast<GLsizei>(stride), reinterpret_cast<const void*>(start + attribute.offset));
        ::glVertexAttribDivisor(attribute.location, perInstance ? 1 : 0);
    }
}

}  // namespace Engine

/*
 * Compiles two sources, links them into one program and sets its uniforms by name. A source that
 * the driver refuses ends the constructor with an exception that carries the driver's log. The
 * setters find a uniform through PlaceOf and write to whichever program is in use, so Use has to
 * come before them.
 */
#include "engine/graphics/gpu/GpuProgram.h"

#include <GLES3/gl3.h>

#include "engine/base/Error.h"

namespace Engine {
namespace {

std::uint32_t Compile(std::uint32_t kind, std::string_view name, std::string_view source) {
    const std::string whole =
        "#version 300 es\nprecision highp float;\nprecision highp sampler2DShadow;\n" + std::string(source);
    const char* text = whole.c_str();
    const GLuint shader = ::glCreateShader(kind);
    ::glShaderSource(shader, 1, &text, nullptr);
    ::glCompileShader(shader);
    GLint isDone = 0;
    ::glGetShaderiv(shader, GL_COMPILE_STATUS, &isDone);
    if (!isDone) {
        // A longer log is cut to fit. The zeros keep it a valid string even if the driver writes
        // nothing.
        char log[2000] = {};
        ::glGetShaderInfoLog(shader, sizeof log - 1, nullptr, log);
        throw NotSupportedError("can't compile the program " + std::string(name) + ": " + log);
    }
    return shader;
}

}  // namespace

GpuProgram::GpuProgram(std::string_view name, std::string_view cornerSource, std::string_view pixelSource)
    : program(::glCreateProgram(), [](std::uint32_t old) { ::glDeleteProgram(old); }) {
    const GLuint corners = Compile(GL_VERTEX_SHADER, name, cornerSource);
    const GLuint pixels = Compile(GL_FRAGMENT_SHADER, name, pixelSource);
    ::glAttachShader(program, corners);
    ::glAttachShader(program, pixels);
    ::glLinkProgram(program);
    ::glDeleteShader(corners);
    ::glDeleteShader(pixels);
    // The shaders are only marked for deletion above; being attached, they last as long as the
    // program does.
    GLint isDone = 0;
    ::glGetProgramiv(program, GL_LINK_STATUS, &isDone);
    if (!isDone) {
        char log[2000] = {};
        ::glGetProgramInfoLog(program, sizeof log - 1, nullptr, log);
        throw NotSupportedError("can't link the program " + std::string(name) + ": " + log);
    }
}

void GpuProgram::Use() const {
    ::glUseProgram(program);
}

// Asks the driver once for each name and then finds it in the list. A name that the program
// doesn't have is kept as well, with the place -1, and OpenGL ignores what is set there.
int GpuProgram::PlaceOf(std::string_view uniform) {
    for (const auto& [name, place] : uniforms)
        if (name == uniform) return place;
    const std::string name(uniform);
    return uniforms.emplace_back(name, ::glGetUniformLocation(program, name.c_str())).second;
}

void GpuProgram::Set(std::string_view uniform, float value) {
    ::glUniform1f(PlaceOf(uniform), value);
}

void GpuProgram::Set(std::string_view uniform, float x, float y, float z, float w) {
    ::glUniform4f(PlaceOf(uniform), x, y, z, w);
}

void GpuProgram::Set(std::string_view uniform, Vector2 value) {
    ::glUniform2f(PlaceOf(uniform), value.x, value.y);
}

void GpuProgram::Set(std::string_view uniform, Vector3 value) {
    ::glUniform3f(PlaceOf(uniform), value.x, value.y, value.z);
}

void GpuProgram::Set(std::string_view uniform, Color value) {
    Set(uniform, value.r, value.g, value.b, value.a);
}

void GpuProgram::Set(std::string_view uniform, const std::array<float, 16>& matrix) {
    ::glUniformMatrix4fv(PlaceOf(uniform), 1, GL_FALSE, matrix.data());
}

// A sampler takes its unit only through the call for whole numbers; the one for floats is an error
// there.
void GpuProgram::SetWhole(std::string_view uniform, int value) {
    ::glUniform1i(PlaceOf(uniform), value);
}

}  // namespace Engine

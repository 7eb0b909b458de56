/*
 * Draws into a texture, by way of a store with several samples a pixel where these are asked for.
 * Then drawing goes to samplingFrame and Finish brings it over into frame, which holds the
 * texture; otherwise it goes to frame at once. CopyTo and Read take from frame, so they come after
 * Use, the drawing and Finish.
 */
#include "engine/graphics/gpu/RenderTarget.h"

#include <GLES3/gl3.h>

#include "engine/base/Error.h"

namespace Engine {
namespace {

// Leaves the new frame bound, so that what is attached next goes to it.
GpuName NewFrame() {
    GLuint made = 0;
    ::glGenFramebuffers(1, &made);
    ::glBindFramebuffer(GL_FRAMEBUFFER, made);
    return {made, [](std::uint32_t old) { ::glDeleteFramebuffers(1, &old); }};
}

// One sample is passed as 0, which means a plain store. All that is attached to a frame must agree
// in its samples, and the texture has none.
GpuName NewStore(GLenum format, int samples, int width, int height) {
    GLuint made = 0;
    ::glGenRenderbuffers(1, &made);
    ::glBindRenderbuffer(GL_RENDERBUFFER, made);
    ::glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, format, width, height);
    return {made, [](std::uint32_t old) { ::glDeleteRenderbuffers(1, &old); }};
}

void RequireComplete() {
    if (::glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw NotSupportedError("this device can't draw into such a texture");
}

}  // namespace

RenderTarget::RenderTarget(int width, int height, TextureFormat format, int samples, int mipCount)
    : width(width), height(height), samples(samples), mipCount(mipCount), picture(width, height, format, mipCount) {
    frame = NewFrame();
    ::glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture.Name(), 0);
    depths = NewStore(GL_DEPTH_COMPONENT24, samples, width, height);
    if (samples > 1) {
        // Checks frame with the texture alone, before another frame is bound. The depths have many
        // samples here and go to samplingFrame instead.
        RequireComplete();
        samplingFrame = NewFrame();
        manySamples = NewStore(GpuFormat(format), samples, width, height);
        ::glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, manySamples);
    }
    ::glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depths);
    RequireComplete();
}

void RenderTarget::Use() const {
    ::glBindFramebuffer(GL_FRAMEBUFFER, samples > 1 ? samplingFrame : frame);
    ::glViewport(0, 0, width, height);
}

void RenderTarget::Finish() const {
    // Copying from many samples to one merges them. OpenGL wants the same rectangle and format on
    // both sides for that. Only colours are brought over, no depths.
    if (samples > 1) {
        ::glBindFramebuffer(GL_READ_FRAMEBUFFER, samplingFrame);
        ::glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frame);
        ::glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    if (mipCount != 1) {
        picture.Bind(0);
        ::glGenerateMipmap(GL_TEXTURE_2D);
    }
}

// Binds for reading only. Use and Finish can leave this picture's own frame bound for drawing, so
// the destination has to be bound after them.
void RenderTarget::CopyTo(int toWidth, int toHeight) const {
    ::glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    ::glBlitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, GL_COLOR_BUFFER_BIT,
                        toWidth == width && toHeight == height ? GL_NEAREST : GL_LINEAR);
}

// Rows come from the bottom up, as OpenGL counts them, and frame stays bound.
Image RenderTarget::Read() const {
    Image image(width, height);
    ::glBindFramebuffer(GL_FRAMEBUFFER, frame);
    ::glPixelStorei(GL_PACK_ALIGNMENT, 1);
    ::glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    return image;
}

}  // namespace Engine

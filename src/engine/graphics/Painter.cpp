/*
 * Draws a frame's pictures, camera by camera. A subscription to the draw phase calls
 * `Studio::DrawFrame`, which first fills the textures that cameras draw into, then the screen's
 * own target, and at last copies that to the display. `DrawWorld` does one camera's work: it
 * gathers shadows and visible things within a shared triangle budget, then draws solids, surfaces
 * and pools, raising events between them for other code to draw in. Settings, events and
 * statistics live in `Hooks`, apart from `Studio`, which is reached only where there is a GPU.
 */
#include "engine/graphics/Painter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <memory>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/drawing/FrameTimer.h"
#include "engine/graphics/drawing/PoolPainter.h"
#include "engine/graphics/drawing/SolidPainter.h"
#include "engine/graphics/gpu/RenderTarget.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Frame.h"
#include "engine/time/Stopwatch.h"

namespace Engine {
namespace {

// What needs no driver, so events can be subscribed to and settings changed without a GPU.
struct Hooks {
    std::array<Event<const Painter::Picture&>, 3> stages;
    PictureQuality quality;
    Painter::Statistics lastFrame;
    bool drawsOnDemand = false;

    static Hooks& Get() {
        static FirstUse<Hooks> hooks;
        return hooks;
    }
};

/// What needs a driver.
class Studio {
public:
    static Studio& Get() {
        static FirstUse<Studio> studio;
        return studio.Get([](Studio& made) { made.Rehearse(); });
    }

    void DrawFrame() {
        Stopwatch watch;
        watch.Start();
        timer.PauseProcessor();
        if (!HasDisplay()) KeepDriverClose();
        timer.BeginDrawing();
        timer.ResumeProcessor();
        // Emptied once a frame because `DrawWorld` adds to it for each camera. Pictures drawn
        // through `DrawInto` between frames add to the last frame's numbers.
        Hooks::Get().lastFrame = {};
        solids.ResetCount();

        const std::vector<Camera*> cameras = Camera::All();
        // Textures come before the screen, so the screen can show what was drawn into them in this
        // same frame.
        for (const Camera* camera : cameras)
            if (camera->Target()) DrawTexture(*camera->Target(), *camera);
        DrawScreen(cameras, Display::Width(), Display::Height(), Hooks::Get().quality, screen);

        // The copy may have to wait until the display has shown an earlier one.
        timer.EndDrawing();
        if (HasDisplay()) {
            ::glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
            screen.overlaid->CopyTo(Display::Width(), Display::Height());
        }
        // Anything that waits for the driver here, a fence too, would draw the whole frame on this thread.
        ::glFlush();
        Hooks::Get().lastFrame.drawCalls = solids.DrawCalls();
        Hooks::Get().lastFrame.milliseconds = watch.ElapsedMilliseconds();
    }

    void DrawTexture(const RenderTexture& texture, const Camera& camera) {
        const RenderTarget& target = texture.Target();
        target.Use();
        const Color background = camera.Background();
        // The colour is multiplied by its alpha: white with an alpha of 0.25 clears to 0.25 in all
        // four channels.
        Clear({background.r * background.a, background.g * background.a, background.b * background.a, background.a});
        DrawWorld(camera, target);
        RaiseOverlay(&camera, target.Width(), target.Height());
        target.Finish();
    }

    Image Capture() { return screen.overlaid ? screen.overlaid->Read() : Image(); }

    // Draws the screen's cameras anew at `factor` times the size, into targets of its own, so
    // `screen` stays as it was. The shadow map grows too, up to 4096: with a factor of 3, 1024
    // becomes 3072, but 2048 stops at 4096.
    Image Capture(int factor) {
        PictureQuality quality = Hooks::Get().quality;
        quality.renderScale = 1;
        quality.samples = 4;
        quality.shadowMapSize = std::min(quality.shadowMapSize * factor, 4096);
        quality.triangleBudget *= 10;
        ScreenTargets targets;
        DrawScreen(Camera::All(), Display::Width() * factor, Display::Height() * factor, quality, targets);
        return targets.overlaid->Read();
    }

private:
    /// The world may be drawn with fewer pixels, or more samples, than the UI on top of it.
    struct ScreenTargets {
        std::unique_ptr<RenderTarget> world;  ///< null where both are the same
        std::unique_ptr<RenderTarget> overlaid;
    };

    /// The driver finishes a program when it is first drawn with. That stalls, so it is done at once, while the game is
    /// still loading.
    void Rehearse() {
        Mesh triangle;
        const Mesh::Range whole{0, 3};
        // Three equal corners cover no pixel, but the draw call still makes the driver finish the
        // program. Plain and faded copies are both drawn, with three kinds of shadow.
        triangle.Set({{}, {}, {}}, {0, 1, 2}, {{"", {}, {whole, whole, whole}}});
        const Instance copy{Matrix()};
        list.Add({.mesh = &triangle}, {&copy, 1});
        list.Add({.mesh = &triangle, .isFaded = true}, {&copy, 1});

        const PictureQuality& quality = Hooks::Get().quality;
        CameraView view;
        view.isOrthographic = true;
        const RenderTarget target(8, 8);
        solids.DrawShadows(&list, view, quality.shadowMapSize);
        target.Use();
        for (const ShadowQuality shadows : {ShadowQuality::Off, ShadowQuality::Hard, ShadowQuality::Soft})
            solids.Draw(list, view, 0, {}, shadows);
        pools.Rehearse();
        const std::array<SurfaceVertex, 3> corners;
        SurfacePen::Draw(corners, view.Projection(), nullptr, Blend::Mix, true);
    }

    /// The driver draws beside the game and its own next picture, by two frames at most.
    void KeepDriverClose() {
        // At the start of frame 5 this waits for the fence set at the start of frame 4, behind
        // which lies the work up to frame 3. Only frame 4 may then still be under way. The first
        // call has no fence to wait for.
        if (lastButOne) {
            ::glClientWaitSync(lastButOne, GL_SYNC_FLUSH_COMMANDS_BIT, GL_TIMEOUT_IGNORED);
            ::glDeleteSync(lastButOne);
        }
        // Asked for only now, when the driver's thread has done its part: it would draw all the rest on this one.
        lastButOne = ::glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    }

    // `glClear` obeys the depth mask, so the mask is opened first; otherwise old depths could stay
    // and hide the new picture.
    static void Clear(Color color) {
        ::glDepthMask(GL_TRUE);
        ::glClearColor(color.r, color.g, color.b, color.a);
        ::glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    }

    static void Fit(std::unique_ptr<RenderTarget>& target, int width, int height, int samples) {
        if (!target || target->Width() != width || target->Height() != height || target->Samples() != samples)
            target = std::make_unique<RenderTarget>(width, height, TextureFormat::Rgba32, samples);
    }

    void DrawScreen(const std::vector<Camera*>& cameras, int width, int height, const PictureQuality& quality,
                    ScreenTargets& targets) {
        const auto scaled = [&](int size) {
            // Rounded to the nearest pixel and at least 1: 1080 at a scale of 0.75 gives 810, and
            // 5 at 0.5 gives 3.
            return std::max(1, static_cast<int>(static_cast<float>(size) * quality.renderScale + 0.5f));
        };
        Fit(targets.overlaid, width, height, 1);
        // With the same size and one sample the world goes straight into `overlaid`, which saves a
        // target and a copy.
        const bool isOwnSize = quality.samples <= 1 && scaled(width) == width && scaled(height) == height;
        if (isOwnSize) {
            targets.world = nullptr;
        } else {
            Fit(targets.world, scaled(width), scaled(height), std::max(quality.samples, 1));
        }
        const RenderTarget& world = isOwnSize ? *targets.overlaid : *targets.world;
        world.Use();
        bool isCleared = false;
        for (const Camera* camera : cameras) {
            if (camera->Target()) continue;
            // The first camera clears the colour whatever its background. A later one with an
            // alpha of 0 clears the depth alone, so it draws over the earlier picture without
            // being hidden by its solids.
            if (!isCleared || camera->Background().a > 0) {
                Clear(camera->Background());
            } else {
                ::glClear(GL_DEPTH_BUFFER_BIT);
            }
            isCleared = true;
            DrawWorld(*camera, world, quality);
        }
        // Without a camera for the screen, nothing else here would wipe the last frame's picture.
        if (!isCleared) Clear({0.09f, 0.1f, 0.14f});
        if (!isOwnSize) {
            world.Finish();
            // The world is brought to full size before the overlay is drawn, so the UI keeps the
            // full number of pixels.
            targets.overlaid->Use();
            world.CopyTo(width, height);
        }
        targets.overlaid->Use();
        RaiseOverlay(nullptr, width, height);
    }

    void DrawWorld(const Camera& camera, const RenderTarget& target) {
        DrawWorld(camera, target, Hooks::Get().quality);
    }

    void DrawWorld(const Camera& camera, const RenderTarget& target, const PictureQuality& quality) {
        Painter::Statistics& statistics = Hooks::Get().lastFrame;
        const CameraView view = camera.GetView();
        ::glEnable(GL_DEPTH_TEST);
        ::glDepthFunc(GL_LEQUAL);
        ::glEnable(GL_CULL_FACE);
        ::glFrontFace(GL_CW);
        ::glDisable(GL_BLEND);

        // Two at most; entries beyond the number of suns keep their defaults. `Forward` is the way
        // the light travels, so its negative points towards the sun.
        SolidPainter::Sun suns[2];
        const std::vector<Light*> lights = Light::Suns();
        for (std::size_t i = 0; i < std::min(lights.size(), std::size(suns)); ++i) {
            const Color color = lights[i]->GetColor();
            suns[i] = {-lights[i]->GetTransform().Forward(),
                       Vector3(color.r, color.g, color.b) * lights[i]->Intensity(), lights[i]->ShadowBlur()};
        }
        const Light* light = lights.empty() ? nullptr : lights.front();
        const bool hasShadows = light && light->CastsShadow() && quality.shadows != ShadowQuality::Off;
        CameraView fromSun;
        Stopwatch watch;
        watch.Start();
        if (hasShadows) {
            // The height of the point in focus: from a height of 10, with a `forward.y` of -0.5
            // and a focus of 20, that is 10 - 10 = 0. Without a focus the ground is taken to be at
            // 0.
            const float groundHeight = camera.Focus() > 0 ? (view.position + view.forward * camera.Focus()).y : 0;
            fromSun = ShadowMap::LookFromSun(view, suns[0].towards, groundHeight, quality.shadowMapSize);
            constexpr int Share = 3;  // of the budget, at most: one part in three
            shadowList.CollectShadows(fromSun, view.layers, quality.triangleBudget / Share);
        }
        const int shadowTriangles = hasShadows ? shadowList.TriangleCount() : 0;
        // The picture gets what the shadows left over. Of a budget of 900, shadows are offered
        // 300; if they take 100, 800 remain.
        list.CollectPicture(view, target.Height(), quality.triangleBudget - shadowTriangles);
        statistics.listMilliseconds += watch.ElapsedMilliseconds();
        statistics.shadowTriangles += shadowTriangles;
        statistics.triangles += shadowTriangles + list.TriangleCount();

        solids.DrawShadows(hasShadows ? &shadowList : nullptr, fromSun, quality.shadowMapSize);
        target.Use();
        solids.Draw(list, view, camera.Focus(), suns, quality.shadows, target.Samples());

        const Painter::Picture picture{&camera, view, target.Width(), target.Height(), view.Projection()};
        RaiseStage(Painter::Stage::Ground, picture);
        pools.Draw(view);
        RaiseStage(Painter::Stage::Air, picture);
    }

    void RaiseStage(Painter::Stage stage, const Painter::Picture& picture) {
        // The scene's surfaces come first, then whatever subscribers draw on top. A surface
        // without a material is drawn with no texture.
        for (const Surface* surface : list.Surfaces()) {
            if (surface->stage != stage) continue;
            const Material* material = surface->SharedMaterial();
            SurfacePen::Draw(surface->Corners(), picture.projection, material ? material->MainTexture() : nullptr,
                             surface->blend, true);
        }
        Painter::At(stage).RaiseGuarded(picture);
    }

    static void RaiseOverlay(const Camera* camera, int width, int height) {
        Painter::Picture picture{camera, {}, width, height, SurfacePen::PixelProjection(width, height)};
        // For the screen there is no camera, so the view keeps its defaults and subscribers must
        // allow for a null camera.
        if (camera) picture.view = camera->GetView();
        Painter::At(Painter::Stage::Overlay).RaiseGuarded(picture);
        // A clip that a subscriber leaves set could cut the next picture too.
        SurfacePen::ClipNothing();
    }

    SolidPainter solids;
    PoolPainter pools;
    DrawList list;
    DrawList shadowList;
    ScreenTargets screen;
    FrameTimer timer;
    GLsync lastButOne = nullptr;  ///< passed when the picture before the last one is done
};

/// The picture is drawn for as long as the program runs.
bool DrawEveryFrame() {
    Frame::At(Phase::Draw)
        .Subscribe([] {
            if (HasGpu() && !Hooks::Get().drawsOnDemand) Studio::Get().DrawFrame();
        })
        .KeepForever();
    return true;
}
// Its initialisation is what subscribes, as the program starts; nobody reads the value.
[[maybe_unused]] const bool drawsEveryFrame = DrawEveryFrame();

}  // namespace

Event<const Painter::Picture&>& Painter::At(Stage stage) {
    return Hooks::Get().stages[static_cast<std::size_t>(stage)];
}

PictureQuality& Painter::Quality() {
    return Hooks::Get().quality;
}

const Painter::Statistics& Painter::LastFrame() {
    return Hooks::Get().lastFrame;
}

bool Painter::DrawInto(RenderTexture& texture, const Camera& camera) {
    if (!HasGpu()) return false;
    Studio::Get().DrawTexture(texture, camera);
    return true;
}

void Painter::SetDrawsOnDemand(bool value) {
    Hooks::Get().drawsOnDemand = value;
}

Image Painter::Capture() {
    // On demand the draw phase leaves the picture out, so it is drawn now. Otherwise the last
    // frame's is read, and before the first frame the image is empty.
    if (HasGpu() && Hooks::Get().drawsOnDemand) Studio::Get().DrawFrame();
    return HasGpu() ? Studio::Get().Capture() : Image();
}

Image Painter::Capture(int factor) {
    return HasGpu() ? Studio::Get().Capture(factor) : Image();
}

}  // namespace Engine

/*
 * Draws a made-up scene of boxes in a headless window and times it. The constructor writes the
 * scene as JSON files, opens window and renderer, and starts the scene; after that each Draw poses
 * boxes and camera, runs one frame and waits for the graphics card. Poses follow from the frame
 * number and not from a clock, so each run shows the same movement. One workload reports the
 * times, while ShowFirstPicture draws once and then holds still.
 */
#include "Benchmark.hpp"
#include "Content.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/PictureQuality.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/time/Time.hpp"
#include <cmath>
#include <epoxy/gl.h>
#include <unistd.h>

namespace {

/// Boxes on a wide ground, all in the sun, and a camera that circles above them.
class BoxPicture {
public:
    explicit BoxPicture(int count)
    {
        Json objects = Json::Parse(R"([
            { "name": "camera", "components": [ { "Camera": { "fieldOfView": 51.6, "shadowRadius": 70 } } ] },
            { "name": "ground", "position": [0, -0.55, 0], "scale": [120, 0.1, 120], "components": [ { "ModelRenderer": { "_model": "Box", "_groundShade": "None", "_throwsShadow": false } } ] },
            { "name": "boxes", "children": [] } ])");
        for (int i = 0; i < count; ++i) {
            Json box = Json::Parse(
                R"({ "name": "box", "position": [0, 0, 0], "rotation": [0, 0, 0], "components": [ { "ModelRenderer": { "_model": "Box", "_groundShade": "None" } } ] })");
            // A grid of 45 columns about the middle: box 100 has column 10 and row 2, so x = (10 -
            // 22) * 2.2 = -26.4 and z = (2 - 22) * 2.2 = -44.
            box.Find("position")->Items()[0] = (i % 45 - 22) * 2.2;
            box.Find("position")->Items()[2] = (i / 45 - 22) * 2.2;
            box.Find("rotation")->Items()[1] = i * double(radiansToDegrees);
            objects.Items()[2].Find("children")->Items().push_back(std::move(box));
        }
        Json scene = Json::Object();
        scene.Set("objects", std::move(objects));
        _content.Write("game.json", Json::Parse(R"({"scenes":["Boxes"],"layers":["Default"]})"));
        _content.Write("scenes/Boxes.json", scene);
        _content.Write("models/box.json", Json::Parse(R"([
            { "PaletteColor": { "color": "#E3B27C" }, "name": "Wood" },
            { "Model": { "_parts": [ { "Box": { "size": [1, 1, 1], "bevel": 0, "color": "Wood" } } ] }, "name": "Box" } ])"));
        _content.Use();
        // The window must exist before the renderer, which needs its OpenGL context.
        _window = std::make_unique<Window>(Window::Kind::Headless, "Benchmark", Vector2{1280, 720});
        _renderer = std::make_unique<Renderer>();
        PictureQuality::Get().shadows = ShadowQuality::Hard; // one look at the shadow map, as others take
        Scenes::Start();
        _boxes = Scenes::FindObject("boxes");
    }

    void Draw(int frame)
    {
        const float angle = float(frame) * 0.01f;
        for (int i = 0; const auto& box : _boxes->GetChildren()) {
            Vector3 place = box->GetLocalPosition();
            place.y = 0.2f * std::sin(angle * 5 + float(i++));
            box->SetLocalPosition(place);
        }
        SceneObject& camera = Camera::Main()->Owner();
        camera.SetPosition({50 * std::sin(angle), 28, 50 * std::cos(angle)});
        camera.LookAt({});
        _engine.RunFrame(benchmarkFrame);
        _window->Present();
        // Without it the stopwatch could stop while the card still has drawing queued.
        glFinish();
    }

private:
    const Content _content;
    Engine _engine;
    std::unique_ptr<Window> _window;
    // Members end in reverse order, so the renderer goes while its window is still there.
    std::unique_ptr<Renderer> _renderer;
    Ref<SceneObject> _boxes;
};

}

/// A picture of 2,000 moving boxes and their shadows.
WORKLOAD(MeasureDrawing, "draw")
{
    constexpr int boxes = 2000, frames = 110, warmUp = 10;
    BoxPicture picture(boxes);
    std::vector<double> samples;
    for (int i = 0; i < frames; ++i) {
        const Stopwatch watch;
        picture.Draw(i);
        if (i >= warmUp) samples.push_back(watch.Milliseconds());
    }
    Report("draw", samples, boxes);
}

/// Others measure how soon its first picture is there, and how much memory it takes then.
void ShowFirstPicture()
{
    BoxPicture picture(1);
    picture.Draw(0);
    std::puts("first frame");
    // pause() keeps the process alive, and a line that waits in a pipe's buffer would not get out
    // before it.
    std::fflush(stdout);
    pause();
}

/*
 * Measures what a frame of a large interface costs while nothing changes, while icons move, while
 * the whole list comes and goes, and while texts change. All four runs share one canvas, so each
 * starts with what the run before has left. A run applies its change, lets the engine do one
 * frame, and reports the times together with the number of quads drawn.
 */
#include "Benchmark.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/layout/LinearLayout.hpp"
#include "engine/data/Record.hpp"
#include <functional>

/// A canvas with 100 rows of an icon, a counter and two labels, laid out; 500 elements.
class FilledCanvas {
public:
    Engine engine;
    // Three for each row, in order: row 2 has numbers 6 to 8. The scene objects own them.
    std::vector<Text*> counters;
    std::vector<Image*> icons;

    FilledCanvas()
    {
        SceneObject& list = Add<Element>(SceneObject::Create("Canvas")).Owner();
        list.AddComponent<Canvas>();
        ReadRecord(list.AddComponent<VerticalLayout>(), R"({"_childHeight":1,"_childWidth":2})");
        for (int i = 0; i < 100; ++i) {
            SceneObject& row = Add<Element>(SceneObject::Create("Row", &list)).Owner();
            ReadRecord(row.AddComponent<HorizontalLayout>(), R"({"_childHeight":1,"_childWidth":1,"_spacing":8.0})");
            icons.push_back(&Add<Image>(SceneObject::Create("Icon", &row)));
            for (int j = 0; j < 3; ++j) counters.push_back(&Add<Text>(SceneObject::Create("Text", &row)));
        }
        for (Text* text : counters) text->SetText("12/34");
    }

    /// Runs frames as they are with a picture, after `change` has been called with the number of each.
    void Measure(std::string_view workload, const std::function<void(int)>& change)
    {
        constexpr int frames = 300, warmUp = 60;
        std::vector<double> samples;
        double quads = 0;
        for (int i = 0; i < frames; ++i) {
            const Stopwatch watch;
            change(i);
            engine.RunFrame(benchmarkFrame);
            // Begins anew with each frame, so the report gets the count of the last one.
            quads = 0;
            for (Canvas* canvas : Canvas::GetShown()) quads += double(canvas->GetDrawList().GetQuads().size());
            // The first 60 frames run but are not counted, which leaves 240 samples.
            if (i >= warmUp) samples.push_back(watch.Milliseconds());
        }
        Report(workload, samples, quads);
    }

private:
    template <class T> T& Add(SceneObject& object)
    {
        T& element = object.AddComponent<T>();
        element.SetSize({40, 40});
        return element;
    }
};

WORKLOAD(MeasureInterface, "interface")
{
    FilledCanvas canvas;
    canvas.Measure("interface at rest", [](int) {});
    canvas.Measure("30 icons fly", [&](int frame) {
        for (int i = 0; i < 30; ++i) canvas.icons[i]->SetAnchoredPosition({float(frame), float(i)});
    });
    SceneObject& list = *canvas.icons[0]->Owner().GetParent()->GetParent();
    // Hidden in even frames. The last one, 299, is odd, so the reported quads are those of the
    // open list, and it stays open for the next run.
    canvas.Measure("interface opens and closes", [&](int frame) { list.SetActive(frame % 2 == 1); });
    canvas.Measure("200 counters change", [&](int frame) {
        // Each number grows by 7 from frame to frame, so no text stays the same: counter 3 shows
        // 10 in frame 1 and 17 in frame 2.
        for (int i = 0; i < 200; ++i) canvas.counters[i]->SetText(std::to_string(frame * 7 + i));
    });
}

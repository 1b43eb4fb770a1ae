/*
 * Measures how long a large scene takes from the request to load it until its first frame has run.
 * JSON for a scene full of objects and for an empty one is built in memory and written as content,
 * and the engine is then started on it. Each round loads the large scene, runs frames, asks for
 * world matrices and goes back to the empty scene, so that the next round has to load everything
 * again.
 */
#include "engine/data/Scenes.hpp"
#include "Benchmark.hpp"
#include "Content.hpp"

/// Object with a ticker, as a scene writes it.
static Json MakeSceneEntry(Numbers& numbers)
{
    const auto list = [](double x, double y, double z) {
        Json vector = Json::List();
        for (const double value : {x, y, z}) vector.Items().emplace_back(value);
        return vector;
    };
    const double x = numbers.Between(-90, 90), z = numbers.Between(-90, 90);
    // Drawn in radians and written in degrees, so it lies between 0 and about 344.
    const double turn = numbers.Between(0, 6) * radiansToDegrees;
    Json members = Json::Object(), component = Json::Object(), components = Json::List(), object = Json::Object();
    members.Set("speed", numbers.Between(1, 2));
    members.Set("level", int(numbers.Between(0, 10)));
    component.Set("Ticker", std::move(members));
    components.Items().push_back(std::move(component));
    object.Set("name", "object");
    object.Set("position", list(x, 0, z));
    object.Set("rotation", list(0, turn, 0));
    object.Set("components", std::move(components));
    return object;
}

/// A scene file of 5,000 objects is read and runs its first frame.
WORKLOAD(MeasureLoading, "load")
{
    Numbers numbers;
    Json groups = Json::List();
    // 50 groups with 99 children each: 50 * (1 + 99) = 5,000 objects, two levels deep.
    for (int i = 0; i < 50; ++i) {
        Json group = MakeSceneEntry(numbers), children = Json::List();
        for (int j = 0; j < 99; ++j) children.Items().push_back(MakeSceneEntry(numbers));
        group.Set("children", std::move(children));
        groups.Items().push_back(std::move(group));
    }
    Json scene = Json::Object(), emptyScene = Json::Object();
    scene.Set("objects", std::move(groups));
    emptyScene.Set("objects", Json::List());
    const Content content;
    content.Write("game.json", Json::Parse(R"({"scenes":["Empty","Objects"],"layers":["Default"]})"));
    content.Write("scenes/Empty.json", emptyScene);
    content.Write("scenes/Objects.json", scene);

    Engine engine;
    content.Use();
    Scenes::Start();
    // The first two rounds run but are not counted, which leaves ten samples.
    constexpr int rounds = 12, warmUp = 2;
    std::vector<double> samples;
    int levels = 0;
    for (int i = 0; i < rounds; ++i) {
        const Stopwatch watch;
        Scenes::Load("Objects");
        engine.RunFrame(benchmarkFrame); // opens it at its end
        engine.RunFrame(benchmarkFrame);
        // Asks each child for its matrix while the watch still runs, so that this work is part of
        // the sample.
        for (const auto& group : engine.ActiveScene().GetChildren())
            for (const auto& object : group->GetChildren()) object->GetWorldMatrix();
        // Taken before the levels are summed, so that the search for the tickers costs the sample
        // nothing.
        if (i >= warmUp) samples.push_back(watch.Milliseconds());
        // Starts anew in each round; the report gets the sum of the last one.
        levels = 0;
        for (const Ticker* ticker : Scenes::FindComponents<Ticker>()) levels += ticker->level;
        Scenes::Load("Empty");
        engine.RunFrame(benchmarkFrame);
    }
    Report("load", samples, levels);
}

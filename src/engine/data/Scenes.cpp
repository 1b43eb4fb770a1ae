/*
 * Opens and ends scenes at the end of a frame, and finds objects in the hierarchy. `Prepare` reads
 * a scene file and makes its objects, `PreparedScene::Open` queues the result in `_opening`, and
 * `Change` works off that queue when the engine raises `onFrameEnd`. Each opening ends the other
 * scenes unless the new one is added, then places the new scene asleep, and then wakes it. `Start`
 * takes the same steps at once, without the queue, so that start-up hooks can run between them.
 */
#include "engine/data/Scenes.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/object/Lifecycle.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

Scenes::Scenes() { Engine::Get().onFrameEnd.Add(this, &Scenes::Change); }

void Scenes::Start(std::string_view name)
{
    Assets::Load();
    StartupHook::RunAll(StartupHook::BeforeSplash);
    Scenes& scenes = Get();
    // Read before `EndAll`, so that an unknown name or a faulty file throws while nothing has been
    // ended yet.
    const auto first = Prepare(name);
    scenes.EndAll();
    SceneObject& scene = Place(*first);
    StartupHook::RunAll(StartupHook::BeforeFirstScene);
    scenes.Wake(scene);
    StartupHook::RunAll(StartupHook::AfterFirstScene);
}

// ---- The list

static std::string ScenePath(const std::string& name) { return "scenes/" + name + ".json"; }

int Scenes::Count() { return int(GameFile::Get().scenes.size()); }
std::string Scenes::GetName(int number) { return GameFile::Get().scenes.at(number); }
std::string Scenes::GetPath(int number) { return ScenePath(GetName(number)); }
const std::string& Scenes::GetActive() { return Engine::Get().ActiveScene().name; }

int Scenes::FindNumber(std::string_view name)
{
    // Both forms of a name match: in a list of "Menu" and "World", "World" and "scenes/World.json"
    // both give 1.
    const auto& all = GameFile::Get().scenes;
    const auto found =
        std::find_if(all.begin(), all.end(), [&](auto& own) { return own == name || ScenePath(own) == name; });
    return found == all.end() ? -1 : int(found - all.begin());
}

// ---- Changes

std::shared_ptr<PreparedScene> Scenes::Prepare(std::string_view name, Mode mode)
{
    const int number = FindNumber(name);
    if (number < 0) throw std::runtime_error("The game has no scene " + std::string(name));
    auto prepared = std::make_shared<PreparedScene>();
    prepared->_name = GetName(number);
    prepared->_isAdded = mode == Mode::Add;
    ContentFile(GetPath(number)).Read([&](const Json& json) {
        prepared->_objects = ContentReader().ReadScene(json, prepared->_name);
    });
    return prepared;
}

void PreparedScene::Open()
{
    // Later calls do nothing, as opening moves the objects out and can happen only once. The queue
    // shares ownership, so the scene survives even when the caller drops its pointer at once, as
    // `Load` does.
    if (!std::exchange(_isOpening, true)) Scenes::Get()._opening.push_back(shared_from_this());
}

void Scenes::Keep(SceneObject& object) { object.SetParent(&Engine::Get().Persistent()); }
Event<std::string>& Scenes::OnLoaded() { return Get()._onLoaded; }
Event<std::string>& Scenes::OnUnloaded() { return Get()._onUnloaded; }

/// What the callbacks ask for meanwhile happens at the end of the next frame.
void Scenes::Change()
{
    // The queue is emptied before the loop, so a callback that opens a scene appends to a fresh
    // list and not to the one being walked.
    for (const auto& prepared : std::exchange(_opening, {})) Open(*prepared);
}

void Scenes::Open(PreparedScene& prepared)
{
    // Names are kept instead of scenes, because the scenes have ended when `_onUnloaded` is
    // raised. Its listeners find the new scene in place, but still asleep.
    const std::vector<std::string> ended = prepared._isAdded ? std::vector<std::string>() : EndAll();
    SceneObject& scene = Place(prepared);
    for (const std::string& name : ended) _onUnloaded.RaiseGuarded(name);
    Wake(scene);
    prepared._isOpen = true;
}

/// The added ones first, because their objects may need those of the active scene.
std::vector<std::string> Scenes::EndAll()
{
    Engine& engine = Engine::Get();
    std::vector<std::string> ended;
    // Relies on the persistent object standing before all scenes under the root, and on `End`
    // taking the scene out of the root. With the children persistent, A, B it ends B, then A.
    while (engine.Root().GetChildren().back().get() != &engine.Persistent()) {
        SceneObject& scene = *engine.Root().GetChildren().back();
        ended.push_back(scene.name);
        engine.lifecycle.End(scene);
    }
    return ended;
}

/// Its objects sleep until it is switched on, so that all of them wake in one pass.
SceneObject& Scenes::Place(PreparedScene& prepared)
{
    SceneObject& scene = Engine::Get().AddScene(prepared._name);
    scene.SetActive(false);
    for (auto& object : prepared._objects) scene.Adopt(std::move(object));
    // An added scene leaves the active scene and its load time as they are.
    if (!prepared._isAdded) {
        Engine::Get().SetActiveScene(scene);
        Engine::Get().clock.sceneLoaded = Time::Now();
    }
    return scene;
}

void Scenes::Wake(SceneObject& scene)
{
    scene.SetActive(true);
    _onLoaded.RaiseGuarded(scene.name);
}

// ---- Search

SceneObject* Scenes::FindObject(std::string_view name, Search search)
{
    const SceneObject* found = nullptr;
    // The lambda returns true only at a match, after noting the object. `FindTagged` returns false
    // each time, because it wants every match.
    Engine::Get().Root().VisitSubtree(
        search, [&](const SceneObject& object) { return object.name == name && (found = &object); });
    return const_cast<SceneObject*>(found);
}

std::vector<SceneObject*> Scenes::FindTagged(std::string_view tag, Search search)
{
    std::vector<SceneObject*> found;
    Engine::Get().Root().VisitSubtree(search, [&](const SceneObject& object) {
        if (object.tag == tag) found.push_back(const_cast<SceneObject*>(&object));
        return false;
    });
    return found;
}

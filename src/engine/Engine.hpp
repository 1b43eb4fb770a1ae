#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routines.hpp"
#include "engine/time/Clock.hpp"
#include <memory>

class Lifecycle;
class SceneObject;

/// One running game: everything that runs belongs to it, and a test makes its own.
class Engine : public Object {
public:
    Engine();
    ~Engine() override;
    static Engine& Get() { return *_running; }
    static bool IsRunning() { return _running != nullptr; }
    std::string DebugName() const override { return "Engine"; }

    /// One frame of the given length. While the game has no focus, only the UTC clock goes on.
    void RunFrame(double realSeconds);

    /// The one instance of a class that the whole game shares: made at first use, gone with the run.
    template <class T> T& Shared();

    // The rooms of the engine do their work at their place in each frame.
    Event<> onInput;       ///< before the clock: touches, focus and pause
    Event<> onPhysicsStep; ///< every 0.02 s, after the components' own step
    Event<> onJobs;
    Event<> onTweens;
    Event<> onAgents;
    Event<> onAnimations;
    Event<> onLayout;
    Event<> onDraw;
    Event<> onFrameEnd; ///< after all destruction: the scene may change

    /// Leaving: focus lost, then pause. Coming back: pause over, then focus. A run starts focused.
    void SetFocus(bool hasFocus);
    void SetPause(bool isPaused);
    /// The game ends after this frame.
    void Quit() { _isQuitting = true; }
    bool HasFocus() const { return _hasFocus; }
    bool IsQuitting() const { return _isQuitting; }
    Event<bool> onFocus, onPause;
    Event<> onQuit;  ///< all that runs still answers; afterwards all objects end
    Event<> onEnded; ///< all objects have ended; what the game shares still answers

    Clock clock;
    Lifecycle& lifecycle;
    Routines routines;

    /// Everything that is alive stands below it, in scenes.
    SceneObject& Root() const { return *_root; }
    /// The scene of objects that outlive all others.
    SceneObject& Persistent() const { return *_persistent; }
    /// Holds the templates; nothing below it ever wakes.
    SceneObject& Templates() const { return *_templates; }
    /// The scene in which objects without a parent come to stand.
    SceneObject& ActiveScene() const { return *_activeScene; }
    void SetActiveScene(SceneObject& scene) { _activeScene = &scene; }
    /// A further scene beside the active one.
    SceneObject& AddScene(std::string name);

private:
    static inline Engine* _running = nullptr;
    static inline std::size_t _sharedClasses = 0;

    Engine* const _outer; ///< a test may start a game while another one exists
    const std::unique_ptr<Lifecycle> _lifecycle;
    std::unique_ptr<SceneObject> _root, _templates;
    SceneObject *_persistent, *_activeScene;
    std::vector<std::shared_ptr<void>> _shared; ///< by the number of the class
    std::vector<std::size_t> _sharedOrder;
    bool _hasFocus = true, _isPaused = false, _isQuitting = false;
};

template <class T> T& Engine::Shared()
{
    static const std::size_t number = _sharedClasses++; // of the class, in every run
    if (number >= _shared.size()) _shared.resize(_sharedClasses);
    if (!_shared[number]) {
        auto made = std::make_shared<T>(); // may ask for others
        _shared[number] = std::move(made);
        _sharedOrder.push_back(number);
    }
    return *static_cast<T*>(_shared[number].get());
}

#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routines.hpp"
#include "engine/time/Clock.hpp"
#include <memory>

class Lifecycle;
class SceneObject;

/// One running game. Everything in the game belongs to an `Engine`; each test makes an engine of its own.
class Engine : public Object {
public:
    Engine();
    ~Engine() override;
    static Engine& Get() { return *_running; }
    static bool IsRunning() { return _running != nullptr; }
    std::string DebugName() const override { return "Engine"; }

    /// Runs one frame of the given length. While the game has no focus, only the UTC clock goes on.
    void RunFrame(double realSeconds);

    /// Returns the game's single instance of a class. It is made at first use, and ends with the game.
    template <class T> T& Shared();

    // Moments in each frame at which the parts of the engine do their work.
    Event<> onInput;       ///< the game gets the touches of this frame; the clock has not moved on yet
    Event<> onPhysicsStep; ///< raised every 0.02 s, after the `OnPhysicsStep` of all components
    Event<> onJobs;
    Event<> onTweens;
    Event<> onAgents;
    Event<> onAnimations;
    Event<> onLayout;
    Event<> onDraw;
    Event<> onFrameEnd; ///< the objects destroyed in this frame are gone; now old scenes end and new ones open

    /// When the player leaves, the game pauses and loses the focus, in either order. When he comes back, the pause
    /// ends, then the focus returns. A game starts with the focus.
    void SetFocus(bool hasFocus);
    void SetPause(bool isPaused);
    /// The game ends after this frame.
    void Quit() { _isQuitting = true; }
    bool HasFocus() const { return _hasFocus; }
    bool IsQuitting() const { return _isQuitting; }
    Event<bool> onFocus, onPause;
    Event<> onQuit;  ///< raised when the game ends, while everything still works
    Event<> onEnded; ///< raised when all objects have ended; only what `Shared` has made is left

    Clock clock;
    Lifecycle& lifecycle;
    Routines routines;

    /// All live objects stand below this one, each in a scene.
    SceneObject& Root() const { return *_root; }
    /// Holds the objects that live on when their scene ends.
    SceneObject& Persistent() const { return *_persistent; }
    /// Holds the templates; nothing below it ever wakes.
    SceneObject& Templates() const { return *_templates; }
    /// The scene into which new objects without a parent are put.
    SceneObject& ActiveScene() const { return *_activeScene; }
    void SetActiveScene(SceneObject& scene) { _activeScene = &scene; }
    /// Adds an empty scene. The active scene stays active.
    SceneObject& AddScene(std::string name);

private:
    static inline Engine* _running = nullptr;
    static inline std::size_t _sharedClasses = 0;

    Engine* const _outer; ///< the engine that ran before this one, if any: a test may run one engine inside another
    const std::unique_ptr<Lifecycle> _lifecycle;
    std::unique_ptr<SceneObject> _root, _templates;
    SceneObject *_persistent, *_activeScene;
    std::vector<std::shared_ptr<void>> _shared; ///< the index is the number that `Shared` gives to each class
    std::vector<std::size_t> _sharedOrder;
    bool _hasFocus = true, _isPaused = false, _isQuitting = false;
};

template <class T> T& Engine::Shared()
{
    static const std::size_t number = _sharedClasses++; // once for each class: all engines use the same number
    if (number >= _shared.size()) _shared.resize(_sharedClasses);
    if (!_shared[number]) {
        auto made = std::make_shared<T>(); // made first, as its constructor may call `Shared` and so change `_shared`
        _shared[number] = std::move(made);
        _sharedOrder.push_back(number);
    }
    return *static_cast<T*>(_shared[number].get());
}

/*
 * Builds the tree of objects, drives every frame through a fixed order of steps, and takes the
 * game down again. A frame goes from input through physics, components, tweens and animations to
 * layout and drawing, so that later steps see what earlier ones changed. The destructor ends the
 * scenes first, and the shared instances after all objects.
 */
#include "engine/Engine.hpp"
#include "engine/object/Lifecycle.hpp"

Engine::Engine()
    : lifecycle(*new Lifecycle), _outer(_running), _lifecycle(&lifecycle), _root(std::make_unique<SceneObject>("Root")),
      _templates(std::make_unique<SceneObject>("Templates"))
{
    _running = this;
    _root->_isTop = _templates->_isTop = true;
    _templates->_isActive = false;
    _root->MarkActive();
    _persistent = &AddScene("Persistent");
    _activeScene = &AddScene("Scene");
}

Engine::~Engine()
{
    onQuit.RaiseGuarded();
    while (!_root->GetChildren().empty()) // the persistent objects last
        lifecycle.End(*_root->GetChildren().back());
    routines.Clear();
    lifecycle.Bury();
    onEnded.RaiseGuarded();
    // Last made, first ended. The number is popped before the reset, so that an instance which a
    // destructor still requests through `Shared` joins the end of the list and is ended too.
    while (!_sharedOrder.empty()) {
        const std::size_t last = _sharedOrder.back();
        _sharedOrder.pop_back();
        _shared[last].reset();
    }
    _running = _outer;
}

void Engine::RunFrame(double realSeconds)
{
    clock.utc += realSeconds;
    onInput.RaiseGuarded();
    // Input is raised even without the focus, but the rest of the frame waits, `onFrameEnd`
    // included.
    if (!_hasFocus) return;

    clock.Advance(realSeconds);
    lifecycle.RunFirstFrames();
    while (clock.TakeStep()) {
        lifecycle.RunPhysicsStep();
        onPhysicsStep.RaiseGuarded();
    }
    lifecycle.RunFrame();

    onJobs.RaiseGuarded();
    routines.Run();
    onTweens.RaiseGuarded();
    onAgents.RaiseGuarded();
    onAnimations.RaiseGuarded();
    lifecycle.RunFirstFrames();
    lifecycle.RunAfterFrame();
    lifecycle.EndDoomed();

    onLayout.RaiseGuarded();
    onDraw.RaiseGuarded();
    routines.RunEndOfFrame();
    lifecycle.Bury();
    onFrameEnd.RaiseGuarded();
}

void Engine::SetFocus(bool hasFocus)
{
    if (std::exchange(_hasFocus, hasFocus) != hasFocus) onFocus.RaiseGuarded(hasFocus);
}

void Engine::SetPause(bool isPaused)
{
    if (std::exchange(_isPaused, isPaused) != isPaused) onPause.RaiseGuarded(isPaused);
}

SceneObject& Engine::AddScene(std::string name)
{
    auto scene = std::make_unique<SceneObject>(std::move(name));
    scene->_isTop = true;
    return _root->Adopt(std::move(scene));
}

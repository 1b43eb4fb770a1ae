#pragma once
#include "engine/object/Component.hpp"
#include <map>

/// Calls the callbacks of all components at their time, and ends objects. Components with a lower `order` are called
/// first and, among equals, those that woke first.
class Lifecycle {
public:
    /// Wakes and enables all components of the subtree in one pass: by their `order`, and among equals in hierarchy
    /// order.
    void WakeSubtree(SceneObject& object);
    /// Disables all components of a subtree that was switched off.
    void PutSubtreeToSleep(SceneObject& object);
    /// Wakes a component that was added to an active object.
    void Start(Component& component);
    /// Enables or disables a component whose own switch was changed.
    void Switch(Component& component);

    void RunFirstFrames();
    void RunPhysicsStep() { Run(_physicsStep, &Component::OnPhysicsStep); }
    void RunFrame() { Run(_frame, &Component::OnFrame); }
    void RunAfterFrame() { Run(_afterFrame, &Component::OnAfterFrame); }

    /// Ends the object inside this call: disables its components, calls `OnDestroyed`, and empties all references. The
    /// memory is freed at the end of the current frame.
    void End(SceneObject& object);
    void End(Component& component);
    /// Ends an object in the first frame in which the scaled time has reached `when`, before the picture.
    void EndLater(SceneObject& object, double when) { _doomed.push_back({&object, when}); }
    void FreeLater(std::unique_ptr<Object> ended) { _ended.push_back(std::move(ended)); }
    void EndDoomed(); ///< the objects of `EndLater` whose time has come
    void Bury();      ///< frees the memory of all that have ended

private:
    /// Components in calling order: by `order`, then by the time of waking.
    using CallList = std::map<int, std::vector<Component*>>;
    struct Doomed {
        Ref<SceneObject> object;
        double when;
    };

    void Wake(Component& component);
    void Enable(Component& component);
    void Disable(Component& component);
    void Run(const CallList& list, void (Component::*callback)());
    static void EndIdentities(SceneObject& object);
    static void SortByOrder(std::vector<Component*>& components);
    static std::vector<Component*> InCallingOrder(const SceneObject& object, SceneObject::Search search);

    CallList _physicsStep, _frame, _afterFrame;
    std::vector<Component*> _firstFrames;
    std::vector<Doomed> _doomed;
    std::vector<std::unique_ptr<Object>> _ended;
    bool _hasEndedComponents = false;
};

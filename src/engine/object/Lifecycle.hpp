#pragma once
#include "engine/object/Component.hpp"
#include <map>

/// Calls the callbacks of all components at their time, and ends objects. `order` decides first, then who woke first.
class Lifecycle {
public:
    /// Wakes and enables what the subtree holds, in one pass: in hierarchy order, sorted by `order`.
    void WakeSubtree(SceneObject& object);
    /// Disables what the subtree holds after it was switched off.
    void PutSubtreeToSleep(SceneObject& object);
    /// Wakes a component that was added to an active object.
    void Start(Component& component);
    /// Follows the component's own switch.
    void Switch(Component& component);

    void RunFirstFrames();
    void RunPhysicsStep() { Run(_physicsStep, &Component::OnPhysicsStep); }
    void RunFrame() { Run(_frame, &Component::OnFrame); }
    void RunAfterFrame() { Run(_afterFrame, &Component::OnAfterFrame); }

    /// Inside the call: disables, calls OnDestroyed, empties all references. The memory lives until the frame ends.
    void End(SceneObject& object);
    void End(Component& component);
    /// Ends an object at the end of the first frame that reaches `when`, in scaled time.
    void EndLater(SceneObject& object, double when) { _doomed.push_back({&object, when}); }
    void FreeLater(std::unique_ptr<Object> ended) { _ended.push_back(std::move(ended)); }
    /// At the end of a frame: ends what is due, and frees what has ended.
    void Bury();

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

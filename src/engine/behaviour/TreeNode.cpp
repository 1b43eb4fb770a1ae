/*
 * Binds a tree from the top down and then runs it tick by tick. Bind gives each node its owner and
 * its parameters; Tick relies on that owner and keeps _isRunning, which tells a new run from a
 * continued one and lets Interrupt skip idle nodes.
 */
#include "engine/behaviour/TreeNode.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/behaviour/Blackboard.hpp"
#include "engine/object/Guard.hpp"

void TreeNode::Bind(const Place& above)
{
    constexpr int deepest = 64;
    _owner = &above.owner;
    const Place place{above.owner, above.path + "/" + GetType().name, above.depth + 1};
    const Blackboard* const blackboard = _owner->GetComponent<Blackboard>();
    std::string member;
    try {
        // When the caller starts at depth 0, 64 levels pass and the 65th throws, which ends an
        // endless descent.
        if (place.depth > deepest) throw std::runtime_error("a tree holds itself");
        for (const Field& field : GetType().fields) {
            if (field.type->kind != ValueKind::Record || !field.type->record().IsA(typeid(TaskParameter))) continue;
            member = "." + std::string(field.name);
            static_cast<TaskParameter*>(field.In(dynamic_cast<void*>(this)))->Bind(blackboard);
        }
        member.clear();
        OnBind(blackboard);
    } catch (const std::runtime_error& error) {
        throw std::runtime_error("in the tree " + place.path + member + ": " + error.what());
    }
    // Stays outside the try block, or each level would put its own place in front of a child's
    // error.
    BindChildren(place);
}

TreeNode::Status TreeNode::Tick()
{
    if (_owner->IsStopping()) return Status::Running; // a task before it has switched the tree off
    const bool isFirst = !std::exchange(_isRunning, true);
    std::optional<Status> status;
    Guard(*this, [&] { status = OnTick(isFirst); });
    // No status means that OnTick threw. _isRunning is still true here, so the node gets its
    // OnInterrupt.
    if (!status) Interrupt();
    _isRunning = status == Status::Running;
    return status.value_or(Status::Failure);
}

void TreeNode::Interrupt()
{
    if (std::exchange(_isRunning, false)) Guard(*this, [this] { OnInterrupt(); });
}

std::string TreeNode::DebugName() const { return GetType().name + (_owner ? " of " + _owner->DebugName() : ""); }

#include "engine/behaviour/BehaviourTree.hpp"
#include "engine/behaviour/Task.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Time.hpp"

// The nodes that steer others. Children that end at once follow each other in the same frame.
namespace {

/// Runs its children one after the other.
class NodeList : public TreeNode {
public:
    DESCRIBED(NodeList);

protected:
    void BindChildren(const Place& place) override
    {
        for (std::size_t i = 0; i < nodes.size(); ++i)
            Ref(nodes[i].get())->Bind({place.owner, place.path + "[" + std::to_string(i + 1) + "]", place.depth});
    }
    /// From the child `first` on, as long as each ends with `goOn`.
    Status Run(bool isFirst, Status goOn = Status::Success, std::size_t first = 0)
    {
        if (isFirst) _current = first;
        for (; _current < nodes.size(); ++_current)
            if (const Status status = nodes[_current]->Tick(); status != goOn) return status;
        return goOn;
    }
    void OnInterrupt() override
    {
        for (const auto& node : nodes) node->Interrupt();
    }

    std::vector<std::shared_ptr<TreeNode>> nodes;

private:
    std::size_t _current = 0;
};
DESCRIBE(NodeList) { FIELDS(nodes); }

/// Tries its children until one succeeds.
class First final : public NodeList {
    DESCRIBED(First);
    Status OnTick(bool isFirst) override { return Run(isFirst, Status::Failure); }
};
DESCRIBE(First) {}

/// Runs its children until one fails.
class All final : public NodeList {
    DESCRIBED(All);
    Status OnTick(bool isFirst) override { return Run(isFirst); }
};
DESCRIBE(All) {}

/// As `All`, but succeeds when that fails, and the other way round.
class Not final : public NodeList {
    DESCRIBED(Not);
    Status OnTick(bool isFirst) override
    {
        const Status status = Run(isFirst);
        if (status == Status::Running) return status;
        return status == Status::Success ? Status::Failure : Status::Success;
    }
};
DESCRIBE(Not) {}

/// As `All`, but always succeeds.
class Try final : public NodeList {
    DESCRIBED(Try);
    Status OnTick(bool isFirst) override { return Run(isFirst) == Status::Running ? Status::Running : Status::Success; }
};
DESCRIBE(Try) {}

/// As `All`, but asks its first child again in each frame; when that fails it drops the others.
class While final : public NodeList {
    DESCRIBED(While);
    void OnBind(const Blackboard*) override
    {
        if (nodes.empty()) throw std::runtime_error("it has nothing to ask");
    }
    Status OnTick(bool isFirst) override
    {
        if (nodes.front()->Tick() != Status::Failure) return Run(isFirst, Status::Success, 1);
        OnInterrupt();
        return Status::Failure;
    }
};
DESCRIBE(While) {}

/// As `All`, but when its time is over it drops its children and succeeds.
class For final : public NodeList {
    DESCRIBED(For);
    Status OnTick(bool isFirst) override
    {
        if (isFirst) _end = Time::Now() + seconds.Get() - Clock::tolerance;
        if (isFirst || Time::Now() < _end) return Run(isFirst);
        OnInterrupt();
        return Status::Success;
    }

    Required<float> seconds;
    double _end = 0;
};
DESCRIBE(For) { FIELDS(seconds); }

/// Another tree, on the same blackboard.
class Subtree final : public TreeNode {
    DESCRIBED(Subtree);
    void OnBind(const Blackboard*) override
    {
        if (!tree) throw std::runtime_error("it names no tree");
    }
    void BindChildren(const Place& place) override { _root = tree->MakeCopy(place); }
    Status OnTick(bool) override { return _root->Tick(); }
    void OnInterrupt() override { _root->Interrupt(); }

    Ref<BehaviourTree> tree;
    std::shared_ptr<TreeNode> _root;
};
DESCRIBE(Subtree) { FIELDS(tree); }

class Wait final : public ActionTask<> {
    DESCRIBED(Wait);
    void OnUpdate() override
    {
        if (seconds.isGiven && ElapsedTime() >= seconds.Get() - Clock::tolerance) EndAction(true);
    }

    Parameter<float> seconds; ///< without them it never ends
};
DESCRIBE(Wait) { FIELDS(seconds); }

}

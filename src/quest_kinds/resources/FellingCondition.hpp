#pragma once
#include "engine/time/Tween.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/resources/NodeGroupCondition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include <algorithm>

/// Waits until each node of a group has fallen once. A destroyed node counts as fallen. The progress is the health that
/// the group has lost; what has grown back since takes nothing off it. Saves nothing: the nodes remember their health.
/// `Node` is a resource node, or the spawn point of one.
template <class Node>
class FellingCondition : public NodeGroupCondition, public IConditionTutorial, public IConditionProgressCount {
public:
    void InitCondition(SceneObject&) final
    {
        if (!_useInitDelay) return SetUpOnce();
        Tween::Call(*this, _initDelay, [this] { SetUpOnce(); }).Unscaled();
    }

    void ForceCompleteCondition() final
    {
        SetUpOnce();
        for (const Ref<Node>& node : Nodes(_standing))
            if (node) Fell(*node);
        CompleteCondition();
    }

    void ShowTutorial() final
    {
        constexpr float secondsOfFlash = 0.5f;
        CameraStaticService::ShowTutorCamera(PlayerRoot::FindNearest(FindStanding()));
        if (_useBlinkTutorial) return;
        for (const Ref<Node>& node : _standing)
            if (node) node->PlayTutorialAnimation(secondsOfFlash);
    }

    int currentCount() const final { return int(_all.size() - _standing.size()); }
    int maxCount() const final { return int(_all.size()); }

protected:
    using Nodes = std::vector<Ref<Node>>;

    /// Finds the group and hands it to `Watch`.
    virtual void SetUp() = 0;
    virtual bool IsStanding(Node& node) const = 0;
    virtual float GetHealth(Node& node) const = 0; ///< 0 to 1
    /// Subscribes to the node's events, so that they call `OnHit` and `OnFall`.
    virtual void Subscribe(Node& node) = 0;
    virtual void SetBlinking(Node& node, bool blinks) const = 0;
    virtual void Fell(Node& node) const = 0;

    void Watch(Nodes group)
    {
        _all = std::move(group);
        for (const Ref<Node>& node : _all)
            if (node && IsStanding(*node)) _standing.push_back(node);
        UpdateProgress();
        for (const Ref<Node>& node : _standing) Subscribe(*node);
        if (_useBlinkTutorial) _blinking = _standing;
        for (const Ref<Node>& node : _blinking) SetBlinking(*node, true);
        if (_standing.empty()) CompleteCondition();
    }

    void OnHit(Node& node, bool calmsAll)
    {
        UpdateProgress();
        if (calmsAll)
            for (const Ref<Node>& other : Nodes(_blinking)) StopBlinking(other.Get());
        else
            StopBlinking(&node);
    }

    void OnFall(Node& node)
    {
        StopBlinking(&node); // it may still blink: a node that falls when its record is loaded was never hit
        std::erase_if(_standing, [&](const Ref<Node>& other) { return other == &node || !other; });
        UpdateProgress();
        if (_isAny || _standing.empty()) CompleteCondition();
    }

    void UpdateProgress()
    {
        if (IsDone()) return; // with `_isAny`, others still stand
        float health = 0;
        for (const Ref<Node>& node : _standing)
            if (node) health += GetHealth(*node);
        SetProgress(_all.empty() ? 0 : 1 - health / float(_all.size()));
    }

    const Nodes& All() const { return _all; }
    std::vector<SceneObject*> FindStanding() const
    {
        std::vector<SceneObject*> standing;
        for (const Ref<Node>& node : _standing)
            if (node) standing.push_back(&node->Owner());
        return standing;
    }
    SceneObject* FindFirstStanding() const
    {
        const auto standing = FindStanding();
        return standing.empty() ? nullptr : standing.front();
    }

    // Each derived class lists these in its `DESCRIBE`.
    /// Lets the nodes blink until they are hit; false: they flash only when he asks for a hint.
    bool _useBlinkTutorial = false;
    bool _useInitDelay = false; ///< looks for the nodes only `_initDelay` after the step has begun
    float _initDelay = 0;       ///< unscaled seconds

private:
    void SetUpOnce()
    {
        if (!std::exchange(_isSetUp, true)) SetUp();
    }

    void StopBlinking(Node* node)
    {
        if (std::erase(_blinking, node) > 0 && node) SetBlinking(*node, false);
    }

    Nodes _all, _standing, _blinking;
    bool _isSetUp = false;
};

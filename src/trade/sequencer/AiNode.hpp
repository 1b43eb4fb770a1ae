#pragma once
#include "engine/object/Ref.hpp"
#include <functional>

class AiData;

/// One thing that a simple character does. It is enabled when its turn comes, updated until it says that it is
/// complete, and then disabled.
class AiNode : public Object {
public:
    bool isComplete() const { return _isComplete; }
    float runTime() const { return _runTime; } ///< seconds since it was enabled

    // For the code that runs the node
    void InitInternal(AiData& data);
    void EnableInternal();
    void UpdateInternal(float deltaTime);
    void DisableInternal() { OnDisable(); }

protected:
    virtual void Init() {}
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void Update(float /*deltaTime*/) {}

    void Complete() { _isComplete = true; }
    AiData& aiData() const { return *_aiData; }

private:
    AiData* _aiData = nullptr; ///< the data lives longer than the nodes that use it
    bool _isComplete = false;
    float _runTime = 0;
};

namespace Trade {

/// Calls a function once, and is complete.
class Callback final : public AiNode {
public:
    explicit Callback(std::function<void()> callback) : _callback(std::move(callback)) {}

protected:
    void OnEnable() override
    {
        _callback();
        Complete();
    }

private:
    std::function<void()> _callback;
};

}

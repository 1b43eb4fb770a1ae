#pragma once
#include "engine/object/Describe.hpp"
#include <functional>

class IDiNode;

namespace Kernel {

/// Whether a state machine may go to another state.
class Condition : public Object {
public:
    DESCRIBED(Condition);
    /// Called each time the machine starts.
    virtual void Awake([[maybe_unused]] Ref<IDiNode> node) {}
    bool IsMet() { return Decide() == _equals; }
    /// `false` inverts the condition.
    void SetEquals(bool equals) { _equals = equals; }

protected:
    virtual bool Decide() = 0;

private:
    bool _equals = true;
};

class ConditionFunc final : public Condition {
public:
    explicit ConditionFunc(std::function<bool()> decide) : _decideFunc(std::move(decide)) {}
    void Awake(Ref<IDiNode> node) override;

protected:
    bool Decide() override { return _decideFunc && _decideFunc(); }

private:
    std::function<bool()> _decideFunc;
};

}

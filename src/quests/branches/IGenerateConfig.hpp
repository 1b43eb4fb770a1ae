#pragma once

#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"
#include <memory>

class Condition;
class GameAction;

/// The parts of a quest step that is built while the game runs.
class IGenerateConfig {
public:
    virtual ~IGenerateConfig() = default;

    // Each call returns new copies
    virtual std::vector<std::shared_ptr<Condition>> GetConditions() const = 0;
    virtual std::vector<std::shared_ptr<GameAction>> GetActions() const = 0;

    virtual bool GetFinalValidatorSetting() const = 0;

    virtual bool IsNeedOverrideSequenceDelay() const = 0;
    /// Seconds. A quest line waits for this time after the step has passed, a branch before the step begins.
    virtual float GetSequenceDelay() const = 0;
};

/// A step that is written directly into the list that uses it.
class ConditionGenerateElement : public IGenerateConfig {
public:
    DESCRIBED(ConditionGenerateElement);

    std::vector<std::shared_ptr<Condition>> GetConditions() const override;
    std::vector<std::shared_ptr<GameAction>> GetActions() const override;
    bool GetFinalValidatorSetting() const override { return _isFinalValidator; }
    bool IsNeedOverrideSequenceDelay() const override { return _overrideSequenceDelay; }
    float GetSequenceDelay() const override { return _sequenceDelay; }

private:
    std::vector<std::shared_ptr<Condition>> _condition;
    std::vector<std::shared_ptr<GameAction>> _action;
    bool _isFinalValidator = false;
    bool _overrideSequenceDelay = false;
    float _sequenceDelay = 0;
};

/// A step that is an asset, so that several lists may share it.
class ConditionGenerateConfig final : public Asset, public ConditionGenerateElement {
public:
    DESCRIBED(ConditionGenerateConfig);
};

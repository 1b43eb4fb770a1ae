#pragma once

#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"
#include <memory>

class Condition;
class GameAction;

/// What a step that the game builds while it runs is made of.
class IGenerateConfig {
public:
    virtual ~IGenerateConfig() = default;

    // Fresh copies at each call
    virtual std::vector<std::shared_ptr<Condition>> GetConditions() const = 0;
    virtual std::vector<std::shared_ptr<GameAction>> GetActions() const = 0;

    virtual bool GetFinalValidatorSetting() const = 0;

    virtual bool IsNeedOverrideSequenceDelay() const = 0;
    virtual float GetSequenceDelay() const = 0; ///< seconds: in a line after the step, in a branch before it
};

/// A step that is written where it is used.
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

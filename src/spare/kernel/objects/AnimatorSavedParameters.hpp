#pragma once
#include <map>
#include <string>

class Animator;

/// Remembers the values of an animator's parameters, except for triggers, so that they can be applied to another graph.
class AnimatorSavedParameters {
public:
    explicit AnimatorSavedParameters(const Animator& animator);
    /// Parameters without a remembered value stay as they are.
    void Apply(Animator& animator) const;

private:
    std::map<std::string, float> _values;
};

#pragma once
#include <map>
#include <string>

class Animator;

/// What an animator's parameters hold, except for triggers, to be carried over to another graph.
class AnimatorSavedParameters {
public:
    explicit AnimatorSavedParameters(const Animator& animator);
    /// Parameters that were not there before keep their value.
    void Apply(Animator& animator) const;

private:
    std::map<std::string, float> _values;
};

#pragma once
#include "kernel/animation/AnimationPlayBase.hpp"

/// Plays a random one of several animations. Meant as a member of the object that needs it.
class AnimationGenericRandomPlay final : public AnimationPlayBase {
public:
    DESCRIBED(AnimationGenericRandomPlay);
    void Play(Animator& animator, float normalizedTime = 0) override;

    const std::vector<int>& ints() const { return _int; }
    /// Whether the `AnimationType` uses `_key`.
    bool ShowKey() const;

private:
    bool _selectRandomOnce = false; ///< chooses only once, and repeats that choice every time
    std::vector<std::string> _key;  ///< names of the animator's parameters or states
    std::string _intKey;            ///< this parameter of the animator gets one of the numbers in `_int`
    std::vector<int> _int;
    std::vector<Ref<AnimationClip>> _clip;

    bool _playedOnce = false;
    std::string _currentKey;
    int _currentIndex = 0;
    Ref<AnimationClip> _currentClip;
};

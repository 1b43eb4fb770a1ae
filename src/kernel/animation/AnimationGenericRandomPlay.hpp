#pragma once
#include "kernel/animation/AnimationPlayBase.hpp"

/// Plays one of several animations, by chance. A member of its holder.
class AnimationGenericRandomPlay final : public AnimationPlayBase {
public:
    DESCRIBED(AnimationGenericRandomPlay);
    void Play(Animator& animator, float normalizedTime = 0) override;

    const std::vector<int>& ints() const { return _int; }
    /// Whether its kind uses `_key`.
    bool ShowKey() const;

private:
    bool _selectRandomOnce = false; ///< it stays with its first choice
    std::vector<std::string> _key;  ///< of parameters or states
    std::string _intKey;            ///< the parameter that gets one of the numbers in `_int`
    std::vector<int> _int;
    std::vector<Ref<AnimationClip>> _clip;

    bool _playedOnce = false;
    std::string _currentKey;
    int _currentIndex = 0;
    Ref<AnimationClip> _currentClip;
};

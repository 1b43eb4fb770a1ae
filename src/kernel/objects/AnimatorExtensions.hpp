#pragma once
#include "engine/animation/AnimatorGraph.hpp"

class Animator;

/// Questions about what an animator plays on a layer. Without an animator the answers are no, 0 and an empty name.
class AnimatorExtensions {
public:
    static bool IsAnyAnimationPlaying(const Animator* animator) { return animator != nullptr; }
    /// Already true while the state fades in, and still true while it fades out.
    static bool IsAnimationPlaying(const Animator* animator, std::string_view stateName, int layer = 0);
    static bool IsAnimationPlayingTag(const Animator* animator, std::string_view tag, int layer = 0);
    /// Whether the state plays, and is past this share of its length.
    static bool IsAnimationPlayedUntil(const Animator* animator, std::string_view stateName, float share,
                                       int layer = 0);
    /// Like `IsAnimationPlaying`, but false as soon as the state begins to fade out.
    static bool IsPlayAttackAnimation(const Animator* animator, std::string_view stateName, int layer);

    static float GetAnimationLength(const Animator* animator, std::string_view clipName); ///< seconds
    static std::string_view GetAnimationName(const Animator* animator, int layer = 0);    ///< name of the clip
    static float GetAnimationPercent(const Animator* animator, int layer = 0); ///< 0 to 1, starts again with each loop
    static int GetAnimationFrame(const Animator* animator, int layer = 0); ///< from 0 on, starts again with each loop

    static bool HasParameter(const Animator* animator, std::string_view name, AnimatorParameter::Kind kind);
    static void ResetAllTriggers(Animator& animator);
};

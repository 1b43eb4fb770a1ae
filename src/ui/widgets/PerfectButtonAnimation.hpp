#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Sequence.hpp"

class Button;
class Image;

/// Draws the player's eye to a button, again and again, with a shine, a flash and a movement. Goes on while the game is
/// paused.
class ButtonAttention : public Component {
public:
    DESCRIBED(ButtonAttention);
    void PlayAnimation();
    void StopAnimation(); ///< brings the button back to rest at once
    void Restart();
    bool IsPlaying() const { return isPlaying; }
    Ref<Button> GetButton() const { return button; }

protected:
    void OnDisabled() override { StopAnimation(); }
    virtual void AddMotion(Sequence& loop) = 0;
    virtual void Rest() = 0;

private:
    void RunSequence();

    // Seconds
    float startDelay = 0; ///< is not counted down while the game is paused
    float blinkDuration = 0.7f;
    float flashStartTime = 0.2f, flashDuration = 0.2f;
    float delay = 1; ///< from the end of one round to the start of the next

    float flashFade = 0.7f; ///< the highest opacity of the flash
    Ref<Image> flare;       ///< the shine; may be missing, like the flash
    Ref<Image> flash;
    Ref<Button> button;

    bool isPlaying = false;
    Tween _start;
    Sequence sequence;
};

/// The button swells.
class PerfectButtonAnimation final : public ButtonAttention {
public:
    DESCRIBED(PerfectButtonAnimation);

protected:
    void OnEnabled() override;
    void AddMotion(Sequence& loop) override;
    void Rest() override;

private:
    float scaleStartTime = 0.25f, scaleDuration = 1; ///< seconds
    float scale = 0.15f;                             ///< how much it swells: 0.15 = by 15 %
    Vector3 defaultScale = Vector3::one;
    bool playOnAwake = true; ///< despite its name, whenever it is switched on
};

/// The button wiggles.
class PerfectButtonRotateAnimation final : public ButtonAttention {
public:
    DESCRIBED(PerfectButtonRotateAnimation);

protected:
    void OnEnabled() override;
    void AddMotion(Sequence& loop) override;
    void Rest() override;

private:
    int rotateCount = 4;
    float rotateAngle = 30;   ///< degrees
    float rotateDuration = 1; ///< seconds, of each turn
    bool playOnEnable = true;
};

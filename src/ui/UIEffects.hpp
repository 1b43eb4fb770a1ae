#pragma once
#include "ui/UIElement.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <unordered_map>

class Image;
class Sprite;
class Text;
class UISelectableItem;

/// Lets sprites fly over the interface, numbers count and a choice run through a list.
class UIEffects final : public UIElement {
public:
    DESCRIBED(UIEffects);

    // Flying sprites. Points are units from the middle of this module's element, durations scaled seconds.
    /// `count` sprites, `delay` seconds apart; then the end swings. `manualRotation`: degrees, 0 = any. `manualOffset`:
    /// of the middle of the way from the straight line, none = any. `onHit` comes for each, `onComplete` once,
    /// `duration` after the call.
    void FlyObject(const Element& startRect, Element& endRect, float duration, Sprite* sprite, int count = 1,
                   float manualRotation = 0, float delay = 0.025f, std::optional<Vector2> manualOffset = {},
                   std::function<void()> onHit = {}, std::function<void()> onComplete = {});
    void FlyObjectWithDelay(const Element& startRect, Element& endRect, float duration, float delay, Sprite* sprite,
                            int count = 1, float manualRotation = 0);
    // These sprites fly all at once
    void FlyObject(Vector2 startPos, Element& endRect, float duration, Sprite* sprite, int count,
                   float manualRotation = 0);
    void FlyObject(const Element& startRect, Vector2 endPos, float duration, Sprite* sprite, int count = 1,
                   float manualRotation = 0);
    /// Lets one sprite fly in a straight line.
    Image& FlyObject(Vector2 startPos, const Element& endRect, float duration, Sprite* sprite, float manualRotation = 0,
                     std::function<void()> callback = {}, bool punchScale = true, bool isRotate = true,
                     float setMidPoint = 0.3f, std::optional<Vector2> sizeDelta = {});
    /// `setMidPoint`: share of the way after half of the time.
    Image& FlyObject(Vector2 startPos, Vector2 endPoint, float duration, Sprite* sprite, float manualRotation = 0,
                     std::optional<Vector2> manualOffset = {}, std::function<void()> onComplete = {},
                     bool punchScale = true, bool isRotate = true, float setMidPoint = 0.3f,
                     std::optional<Vector2> sizeDelta = {});
    /// A sprite that is free, or a new one.
    Image& CreateSprite(Sprite* sprite);
    /// Shows a sprite upright and in view, for flights of the caller's own. He frees it by switching it off.
    Image& ShowSprite(Sprite* sprite, Vector2 point, Vector2 size);
    Vector2 PlaceOf(const Element& element) const;
    /// The phone's tick when a sprite leaves or lands.
    void Pulse() { _tapticBehaviour.RunTaptic(0); }
    /// Hides all sprites under way: they never arrive.
    void HideAllFlyingSprites();

    // Numbers, in real seconds. A text that counts already begins anew.
    void TextCounter(Text& label, float from, float to, float time = 1, std::string additionalText = "",
                     std::string additionalTextAtStart = "", int decimals = 0);
    /// `textAt`: what it shows after this share of the way.
    void TextCounter(Text& label, float time, std::function<std::string(float share)> textAt);
    void StopTextCounter(const Text& label);

    /// Lights up one item after the other, ever slower, until it stops at the last one.
    void PlayRandomItemsPickAnimation(std::vector<Ref<UISelectableItem>> items, std::function<void()> onComplete = {},
                                      float pickAnimationMaxDelay = 0.5f, float addDurationPerItem = 0.5f,
                                      float pickAnimationMaxDuration = 2, Ease curve = InSine);

private:
    struct CatchedSprite {
        Ref<Sprite> sprite;
        std::vector<Ref<Image>> catchedObjects; ///< free while they are switched off
    };
    struct Roulette {
        std::vector<Ref<UISelectableItem>> items;
        std::function<void()> onComplete;
        float delay, maxDelay; ///< seconds between two items
    };
    static void PunchTarget(const Element& target, float delay);
    Routine RunRoulette(std::shared_ptr<Roulette> roulette);

    Ref<Image> spriteHolder; ///< pattern of a flying sprite, switched off

    std::vector<CatchedSprite> catchedSprites;
    Tween flySequence; ///< of the latest burst
    TapticBehaviour _tapticBehaviour{TapticType::Default, HapticType::LightImpact, true, false};
    std::unordered_map<std::uint64_t, Tween> _counters; ///< by their text
};

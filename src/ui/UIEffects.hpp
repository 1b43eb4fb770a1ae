#pragma once
#include "ui/UIElement.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <unordered_map>

class Image;
class Sprite;
class Text;
class UISelectableItem;

/// Effects for all windows: sprites that fly across the screen, numbers that count up or down, and a light that runs
/// through a list until it stops at one item.
class UIEffects final : public UIElement {
public:
    DESCRIBED(UIEffects);

    // Flying sprites. Points are measured in units from the middle of this object's element. Durations are seconds of
    // game time.
    /// Sends `count` sprites, `delay` seconds apart, to `endRect`, which then bounces. `manualRotation`: degrees, 0 =
    /// random. `manualOffset`: how far the middle of the flight lies off the straight line, none = random. `onHit` is
    /// called for each sprite that arrives. `onComplete` is called only once, when the first sprite arrives.
    void FlyObject(const Element& startRect, Element& endRect, float duration, const Ref<Sprite>& sprite, int count = 1,
                   float manualRotation = 0, float delay = 0.025f, std::optional<Vector2> manualOffset = {},
                   std::function<void()> onHit = {}, std::function<void()> onComplete = {});
    void FlyObjectWithDelay(const Element& startRect, Element& endRect, float duration, float delay,
                            const Ref<Sprite>& sprite, int count = 1, float manualRotation = 0);
    // In these two, all sprites start at the same moment.
    void FlyObject(Vector2 startPos, Element& endRect, float duration, const Ref<Sprite>& sprite, int count,
                   float manualRotation = 0);
    void FlyObject(const Element& startRect, Vector2 endPos, float duration, const Ref<Sprite>& sprite, int count = 1,
                   float manualRotation = 0);
    /// Lets one sprite fly in a straight line.
    Image& FlyObject(Vector2 startPos, const Element& endRect, float duration, const Ref<Sprite>& sprite,
                     float manualRotation = 0, std::function<void()> callback = {}, bool punchScale = true,
                     bool isRotate = true, float setMidPoint = 0.3f, std::optional<Vector2> sizeDelta = {});
    /// `setMidPoint`: the share of the way that the sprite has covered after half of the time.
    Image& FlyObject(Vector2 startPos, Vector2 endPoint, float duration, const Ref<Sprite>& sprite,
                     float manualRotation = 0, std::optional<Vector2> manualOffset = {},
                     std::function<void()> onComplete = {}, bool punchScale = true, bool isRotate = true,
                     float setMidPoint = 0.3f, std::optional<Vector2> sizeDelta = {});
    /// Returns an image for this sprite. Uses an old image that is switched off, or else makes a new one.
    Image& CreateSprite(const Ref<Sprite>& sprite);
    /// Shows a sprite that stands still. The caller moves it, and switches its object off at the end.
    Image& ShowSprite(const Ref<Sprite>& sprite, Vector2 point, Vector2 size);
    Vector2 PlaceOf(const Element& element) const;
    /// The short vibration of the phone when a sprite leaves or lands.
    void Pulse() { _tapticBehaviour.RunTaptic(0); }
    /// Hides all sprites under way: they never arrive.
    void HideAllFlyingSprites();

    // Texts that count. Times are unscaled seconds. If the text is counting already, the new count replaces the old
    // one.
    void TextCounter(Text& label, float from, float to, float time = 1, std::string additionalText = "",
                     std::string additionalTextAtStart = "", int decimals = 0);
    /// `textAt` gives the text to show; its `share` grows from 0 to 1 during the count.
    void TextCounter(Text& label, float time, std::function<std::string(float share)> textAt);
    void StopTextCounter(const Text& label);

    /// Lights up the items in turn, round after round and ever slower. Despite the name, nothing is random: the light
    /// always stops at the last item of the list.
    void PlayRandomItemsPickAnimation(std::vector<Ref<UISelectableItem>> items, std::function<void()> onComplete = {},
                                      float pickAnimationMaxDelay = 0.5f, float addDurationPerItem = 0.5f,
                                      float pickAnimationMaxDuration = 2, Ease curve = InSine);

private:
    struct CatchedSprite {
        Ref<Sprite> sprite;
        /// Images of this sprite; those that are switched off can be used again.
        std::vector<Ref<Image>> catchedObjects;
    };
    struct Roulette {
        std::vector<Ref<UISelectableItem>> items;
        std::function<void()> onComplete;
        float delay, maxDelay; ///< seconds from one item to the next: `delay` grows until it is `maxDelay`
    };
    static void PunchTarget(const Element& target, float delay);
    Routine RunRoulette(std::shared_ptr<Roulette> roulette);

    Ref<Image> spriteHolder; ///< template of a flying sprite, switched off

    std::vector<CatchedSprite> catchedSprites;
    Tween flySequence; ///< starts the sprites of the latest `FlyObject`, one by one
    TapticBehaviour _tapticBehaviour{TapticType::Default, HapticType::LightImpact, true, false};
    std::unordered_map<std::uint64_t, Tween> _counters; ///< the key is the id of the text
};

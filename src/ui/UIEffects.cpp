/*
 * Animates the interface: icons that fly between elements, texts that count, and a highlight that
 * runs over a row of items. The FlyObject overloads all end in the one that takes two points,
 * which borrows an image from a pool kept for each sprite and moves it in two halves. Deactivating
 * an image is what frees it for reuse, both after a flight and in HideAllFlyingSprites. Counters
 * are stored under the id of their label, so a new one can stop its predecessor.
 */
#include "ui/UIEffects.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "ui/widgets/UISelectableItem.hpp"

DESCRIBE(UIEffects) { FIELDS(spriteHolder); }

// ---- Flying sprites

Vector2 UIEffects::PlaceOf(const Element& element) const
{
    // The way through screen space allows for elements with different parents; a point that cannot
    // be converted becomes the origin.
    return Require<Element>().FromScreen(element.ToScreen({})).value_or(Vector2{});
}

/// The end of a flight swings as if it had been hit.
void UIEffects::PunchTarget(const Element& target, float delay)
{
    SceneObject& object = target.Owner();
    // A punch that is still running would leave the scale somewhere in between, so it is ended and
    // the full size restored before the next one starts.
    Tween::KillAllOf(object);
    object.SetLocalScale(Vector3::one);
    Tween::PunchScale(object, Vector3::one * 0.2f, 1.5f).Delay(delay);
}

static constexpr float shareUntilHit = 0.975f;

void UIEffects::FlyObject(const Element& startRect, Element& endRect, float duration, const Ref<Sprite>& sprite,
                          int count, float manualRotation, float delay, std::optional<Vector2> manualOffset,
                          std::function<void()> onHit, std::function<void()> onComplete)
{
    Sequence burst(*this);
    // The elements are kept as Refs and tested at each launch, since they may vanish during the
    // burst. Their places are read at that moment too, so a later icon starts from where the
    // element is then. Each icon gets onHit, whereas onComplete belongs to the whole call.
    const auto launch = [=, this, start = Ref(&startRect), end = Ref(&endRect)] {
        if (start && end)
            FlyObject(PlaceOf(*start), PlaceOf(*end), duration, sprite, manualRotation, manualOffset, onHit);
    };
    // With a count of 3 and a delay of 0.1, the icons start at 0, 0.1 and 0.2 seconds; with a
    // delay of 0 they start together.
    for (int i = 0; i < count; ++i) burst.At(float(i) * delay, launch);
    // Stored so that HideAllFlyingSprites can also cancel launches that are still to come.
    flySequence = burst;
    Tween::Call(*this, duration, std::move(onComplete)).Unscaled();
    PunchTarget(endRect, duration * shareUntilHit);
}

void UIEffects::FlyObjectWithDelay(const Element& startRect, Element& endRect, float duration, float delay,
                                   const Ref<Sprite>& sprite, int count, float manualRotation)
{
    FlyObject(startRect, endRect, duration, sprite, count, manualRotation, delay);
}

void UIEffects::FlyObject(Vector2 startPos, Element& endRect, float duration, const Ref<Sprite>& sprite, int count,
                          float manualRotation)
{
    while (count-- > 0) FlyObject(startPos, PlaceOf(endRect), duration, sprite, manualRotation);
    PunchTarget(endRect, duration * shareUntilHit);
}

// The flight ends at a bare point, so there is no element to punch here.
void UIEffects::FlyObject(const Element& startRect, Vector2 endPos, float duration, const Ref<Sprite>& sprite,
                          int count, float manualRotation)
{
    while (count-- > 0) FlyObject(PlaceOf(startRect), endPos, duration, sprite, manualRotation);
}

Image& UIEffects::FlyObject(Vector2 startPos, const Element& endRect, float duration, const Ref<Sprite>& sprite,
                            float manualRotation, std::function<void()> callback, bool punchScale, bool isRotate,
                            float setMidPoint, std::optional<Vector2> sizeDelta)
{
    // A zero offset is not the same as none: it switches off the random scatter, so the middle
    // lies on the straight line between both ends.
    return FlyObject(startPos, PlaceOf(endRect), duration, sprite, manualRotation, Vector2{}, std::move(callback),
                     punchScale, isRotate, setMidPoint, sizeDelta);
}

Image& UIEffects::FlyObject(Vector2 startPos, Vector2 endPoint, float duration, const Ref<Sprite>& sprite,
                            float manualRotation, std::optional<Vector2> manualOffset, std::function<void()> onComplete,
                            bool punchScale, bool isRotate, float setMidPoint, std::optional<Vector2> sizeDelta)
{
    constexpr float scatter = 50, usualSize = 42, fadeTime = 0.15f, mostTurns = 2;
    Pulse();
    Image& image = ShowSprite(sprite, startPos, sizeDelta.value_or(Vector2{usualSize, usualSize}));
    SceneObject& object = image.Owner();

    const Vector2 offset = manualOffset ? *manualOffset : Random::InsideCircle() * scatter;
    // From {0, 0} to {100, 0} with a setMidPoint of 0.5 and an offset of {0, 20}, the icon passes
    // through {50, 20}. Both halves take the same time, so a middle nearer to one end makes that
    // half slower.
    const Vector2 middle = Lerp(startPos, endPoint, Clamp01(setMidPoint)) + offset;
    Sequence(image)
        .Append(Tween::AnchoredPosition(image, middle, duration / 2).Ease(Linear))
        .Append(Tween::AnchoredPosition(image, endPoint, duration / 2).Ease(Linear))
        .EndWith(*this)
        .OnComplete([this, &object, onComplete = std::move(onComplete)] {
            Pulse();
            // The image is released before the callback runs, so a new flight of the same sprite
            // started there can already reuse it.
            object.SetActive(false);
            if (onComplete) onComplete();
        });
    Tween::Alpha(image, 1, fadeTime).From(0);
    if (isRotate) {
        // Zero stands for a random turn of up to 720 degrees either way; an icon that must not
        // turn needs isRotate to be false.
        const float turn = manualRotation != 0 ? manualRotation : Random::Range(-360 * mostTurns, 360 * mostTurns);
        Tween::Turn(object, {0, 0, turn}, duration);
    }
    if (punchScale) Tween::PunchScale(object, Vector3::one * 1.1f, duration, 1);
    return image;
}

Image& UIEffects::CreateSprite(const Ref<Sprite>& sprite)
{
    auto pool = std::find_if(catchedSprites.begin(), catchedSprites.end(),
                             [sprite](const CatchedSprite& entry) { return entry.sprite == sprite; });
    // Inserting at the end returns the new entry, so pool is valid below on both paths.
    if (pool == catchedSprites.end()) pool = catchedSprites.insert(pool, {sprite, {}});
    // An inactive image counts as free. A new copy is made only when all images of this sprite are
    // in use, so a pool grows to the largest number shown at once.
    for (const Ref<Image>& image : pool->catchedObjects)
        if (!image->Owner().IsActive()) return *image;
    Image& image = spriteHolder->Owner().Copy(&Owner()).Require<Image>();
    pool->catchedObjects.push_back(&image);
    return image;
}

Image& UIEffects::ShowSprite(const Ref<Sprite>& sprite, Vector2 point, Vector2 size)
{
    Image& image = CreateSprite(sprite);
    // A reused image may still carry the scale, rotation or transparency of its last flight, so
    // all of these are reset before it becomes visible.
    image.Owner().SetLocalScale(Vector3::one);
    image.Owner().SetLocalRotation({});
    image.SetSize(size);
    image.SetAlpha(1);
    if (sprite) image.SetSprite(sprite);
    image.SetAnchoredPosition(point);
    image.Owner().SetActive(true);
    return image;
}

void UIEffects::HideAllFlyingSprites()
{
    for (const CatchedSprite& pool : catchedSprites)
        for (const Ref<Image>& image : pool.catchedObjects) {
            // The path and the fade run on the image, the turn and the punch on its object, so the
            // tweens of both have to be killed.
            Tween::KillAllOf(*image);
            Tween::KillAllOf(image->Owner());
            image->Owner().SetActive(false);
        }
    flySequence.Kill();
}

// ---- Counting texts

void UIEffects::TextCounter(Text& label, float from, float to, float time, std::string additionalText,
                            std::string additionalTextAtStart, int decimals)
{
    // Counting from 0 to 10 with one decimal, a share of 0.25 gives 2.5, set between the two
    // additional texts.
    TextCounter(label, time, [=](float share) {
        return additionalTextAtStart + InvariantNumber::WriteFixed(Lerp(from, to, share), decimals) + additionalText;
    });
}

void UIEffects::TextCounter(Text& label, float time, std::function<std::string(float)> textAt)
{
    // Two counters on one label would overwrite each other's text in turn, so the earlier one is
    // stopped first.
    StopTextCounter(label);
    _counters[label.GetId()] =
        Tween::Value(label, 0, 1, time,
                     [&label, textAt = std::move(textAt)](float share) { label.SetText(textAt(share)); })
            .From(0)
            .Ease(Linear)
            .Unscaled();
}

void UIEffects::StopTextCounter(const Text& label)
{
    // A killed counter stays in the map until the next one for the same label replaces it; a label
    // that never had one is ignored.
    if (const auto counter = _counters.find(label.GetId()); counter != _counters.end()) counter->second.Kill();
}

// ---- Roulette

void UIEffects::PlayRandomItemsPickAnimation(std::vector<Ref<UISelectableItem>> items, std::function<void()> onComplete,
                                             float pickAnimationMaxDelay, float addDurationPerItem,
                                             float pickAnimationMaxDuration, Ease curve)
{
    constexpr float firstDelay = 0.1f;
    // Eight items at 0.25 seconds each give 2 seconds, unless the maximum is lower; a single item
    // gets a fixed 0.1.
    const float duration =
        items.size() == 1 ? 0.1f : std::clamp(float(items.size()) * addDurationPerItem, 0.0f, pickAnimationMaxDuration);
    // The tween changes the delay while the routine reads it, so both share ownership and the
    // state lasts as long as either needs it.
    const auto roulette = std::make_shared<Roulette>(
        Roulette{std::move(items), std::move(onComplete), firstDelay, pickAnimationMaxDelay});
    Tween::Value(*this, firstDelay, pickAnimationMaxDelay, duration, [roulette](float delay) {
        roulette->delay = delay;
    }).Ease(curve);
    StartRoutine(RunRoulette(roulette));
}

/// The roulette always stops after the last item.
Routine UIEffects::RunRoulette(std::shared_ptr<Roulette> roulette)
{
    // The delay is compared only between rounds, and the rounds end when the tween has brought it
    // to exactly its final value. An empty list goes straight to onComplete.
    while (!roulette->items.empty() && roulette->delay != roulette->maxDelay)
        for (const Ref<UISelectableItem>& item : roulette->items) {
            // An item that has vanished is not highlighted, but its pause is kept, so the rhythm
            // stays even.
            if (item) item->HighlightSlot();
            co_await Seconds{roulette->delay};
        }
    if (roulette->onComplete) roulette->onComplete();
}

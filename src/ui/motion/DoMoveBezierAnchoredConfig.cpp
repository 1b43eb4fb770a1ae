#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(DoMoveBezierAnchoredConfig)
{
    FIELDS(Duration, StartSizeDelta, EndSizeDelta, CurveDirection, CurveIntensity, Ease);
}

Vector2 DoMoveBezierAnchoredConfig::GetCurveDirection() const
{
    switch (CurveDirection) {
    case DirectionType::Down:
        return {0, -1};
    case DirectionType::Left:
        return {-1, 0};
    case DirectionType::Right:
        return {1, 0};
    default:
        return {0, 1};
    }
}

Image& DoMoveBezierAnchoredConfig::RunAnimation(const Element& startRect, const Element& endRect,
                                                const Ref<Sprite>& sprite, bool disableOnComplete,
                                                std::function<void()> callback) const
{
    const Ref<UIEffects> effects = UIManager::GetModule<UIEffects>();
    const Vector2 start = effects->PlaceOf(startRect), end = effects->PlaceOf(endRect);
    effects->Pulse();

    Image& image = effects->ShowSprite(sprite, start, StartSizeDelta);
    Tween::Size(image, EndSizeDelta, Duration).Ease(Linear);
    TweeningExtensions::DoMoveBezierAnchored(image, start, end, Duration, *this)
        .OnComplete([&image, disableOnComplete, callback = std::move(callback)] {
            if (disableOnComplete) image.Owner().SetActive(false);
            if (callback) callback();
        });
    return image;
}

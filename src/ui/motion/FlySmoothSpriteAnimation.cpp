#include "ui/motion/FlySmoothSpriteAnimation.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/math/Interpolation.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(FlySmoothSpriteAnimation)
{
    FIELDS(_endOffset, _sizeDelta, _duration, _height, _movementCurve, _heightCurve, _scaleCurve);
}

void FlySmoothSpriteAnimation::RunAnimation(AnimationData data) const
{
    const Ref<UIEffects> effects = UIManager::GetModule<UIEffects>();
    const Vector2 start = data.startPos, end = effects->PlaceOf(*data.endRect) + _endOffset;
    const Vector2 direction = (end - start).Normalized(), left{-direction.y, direction.x};

    Image& image = effects->ShowSprite(data.sprite, start, _sizeDelta);
    image.Owner().SetLocalScale({});
    effects->Pulse();

    const auto fly = [this, &image, start, end, left](float time) {
        const float way = Clamp01(_movementCurve.Evaluate(time)), height = Clamp01(_heightCurve.Evaluate(time));
        image.SetAnchoredPosition(start + (end - start) * way + left * (_height * height));
        image.Owner().SetLocalScale(Vector3::one * _scaleCurve.Evaluate(time));
    };
    Tween::Value(image, 0, 1, _duration, fly).OnComplete([effects, &image, callback = std::move(data.callback)] {
        effects->Pulse();
        image.Owner().SetActive(false);
        if (callback) callback();
    });
}

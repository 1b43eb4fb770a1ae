/*
 * Shows a customer's two bubbles, a random emotion and a purchase with a filling bar, and hides
 * each after `time` seconds.
 */
#include "trade/post/CustomerBubbles.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(UIEmotion) { FIELDS(_emotionSprites, _emotionIcon); }
DESCRIBE(UIFillProcess) { FIELDS(_fillImage, _icon, _countText); }

void UIEmotion::Show(float time)
{
    Owner().SetActive(true);
    _emotionIcon->SetSprite(_emotionSprites.at(Random::Range(0, int(_emotionSprites.size()))).Get());
    DelayCall(time, [this] { Hide(); });
}

void UIFillProcess::Show(const Ref<Sprite>& icon, int count, float time)
{
    Owner().SetActive(true);
    _icon->SetSprite(icon);
    _countText->SetText(std::to_string(count));
    // Starts from 0 because the last run left the bar full. Linear, so half the time shows as half
    // a bar.
    Tween::Fill(*_fillImage, 1, time).From(0.f).Ease(Linear).EndWith(*this).OnComplete([this] { Hide(); });
}

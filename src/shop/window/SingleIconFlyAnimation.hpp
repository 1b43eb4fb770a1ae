#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Sequence.hpp"
#include <unordered_map>

class Element;
class Image;
class UiGoldPackView;

/// Turns one card of the shop into another: the first shrinks away while its icon flies off, then the second grows and
/// the icon lands on it. In real time.
class SingleIconFlyAnimation final : public Component {
public:
    DESCRIBED(SingleIconFlyAnimation);
    static constexpr float DefaultOvershoot = 1.70158f;

    /// How far the way leaves each of its ends towards the other, as shares from 0 to 1.
    struct Smoothing {
        Vector2 start, finish;
        DESCRIBED(Smoothing);
    };

    // `onHidden` comes halfway: the moment to swap the cards. A card that is under way begins anew.
    void Animate(UiGoldPackView& view, std::function<void()> onHidden); ///< from one of its faces to the other
    void Animate(Element& startViewRect, Element& finishViewRect, Image& currentIcon, Image& targetIcon,
                 std::function<void()> onHidden);

    static Vector2 CalculateLocalPosition(float value, Vector2 start, Vector2 finish, const Smoothing& smoothing);

private:
    struct Flight {
        Ref<Element> from, to;
        Ref<Image> fromIcon, toIcon;
        Vector2 middle;
        std::function<Vector2()> getFinish; ///< the cards may still move
        std::function<void()> onHidden;
    };
    void Fly(const Flight& flight);
    Image& CopyIcon(const Image& original) const;
    Vector2 GetFinishPosition(const Image& icon) const;

    Ref<Element> _iconRoot;      ///< the icon flies below it
    Ref<Element> _rootToRebuild; ///< the layouts that hold the cards
    Ref<Image> _iconTemplate;
    float _startDelay = 0;
    // The cards
    float _hideDuration = 0, _hideOvershoot = DefaultOvershoot, _showDuration = 0, _showOvershoot = DefaultOvershoot;
    Ease _hideEase = Linear, _showEase = Linear;
    // The two legs of the icon
    float _iconPathHorizontalOffset = 0; ///< where they meet, when a card changes its face
    Smoothing _smoothOnHide, _smoothOnShow;
    float _iconHideDuration = 0, _iconShowDuration = 0;
    Ease _iconEaseOnHide = Linear, _iconEaseOnShow = Linear;
    float _iconBounceValue = 0.1f, _iconBounceDuration = 0.15f;
    Ease _iconBounceEase = InOutSine;

    std::unordered_map<std::uint64_t, Tween> _activeTweens; ///< by the card that they began with
};

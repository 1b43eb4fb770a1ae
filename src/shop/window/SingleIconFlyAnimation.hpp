#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Sequence.hpp"
#include <unordered_map>

class Element;
class Image;
class UiGoldPackView;

/// Turns one card of the shop into another: the first shrinks away while its icon flies off, then the second grows and
/// the icon lands on it. It also runs while the game is paused.
class SingleIconFlyAnimation final : public Component {
public:
    DESCRIBED(SingleIconFlyAnimation);
    static constexpr float DefaultOvershoot = 1.70158f;

    /// How strongly the icon's path is curved at its start and at its end, from 0 to 1.
    struct Smoothing {
        Vector2 start, finish;
        DESCRIBED(Smoothing);
    };

    // `onHidden` is called halfway, when the first card is hidden: swap the cards there.
    void Animate(UiGoldPackView& view, std::function<void()> onHidden); ///< turns the card from one face to the other
    void Animate(Element& startViewRect, Element& finishViewRect, Image& currentIcon, Image& targetIcon,
                 std::function<void()> onHidden);

    static Vector2 CalculateLocalPosition(float value, Vector2 start, Vector2 finish, const Smoothing& smoothing);

private:
    struct Flight {
        Ref<Element> from, to;
        Ref<Image> fromIcon, toIcon;
        Vector2 middle;
        /// Says where the icon lands. Asked in each frame, because the cards may still move.
        std::function<Vector2()> getFinish;
        std::function<void()> onHidden;
    };
    void Fly(const Flight& flight);
    Image& CopyIcon(const Image& original) const;
    Vector2 GetFinishPosition(const Image& icon) const;

    Ref<Element> _iconRoot;      ///< parent of the flying icon
    Ref<Element> _rootToRebuild; ///< parent of the cards; arranged anew when they are swapped
    Ref<Image> _iconTemplate;
    float _startDelay = 0;
    // The cards
    float _hideDuration = 0, _hideOvershoot = DefaultOvershoot, _showDuration = 0, _showOvershoot = DefaultOvershoot;
    Ease _hideEase = Linear, _showEase = Linear;
    // The icon first flies off (`OnHide`), and then to its new place (`OnShow`)
    /// Only for a card that turns to its other face: the icon flies to this x, and then back.
    float _iconPathHorizontalOffset = 0;
    Smoothing _smoothOnHide, _smoothOnShow;
    float _iconHideDuration = 0, _iconShowDuration = 0;
    Ease _iconEaseOnHide = Linear, _iconEaseOnShow = Linear;
    float _iconBounceValue = 0.1f, _iconBounceDuration = 0.15f;
    Ease _iconBounceEase = InOutSine;

    std::unordered_map<std::uint64_t, Tween> _activeTweens; ///< the key is the id of the card that shrinks away
};

#include "engine/canvas/layout/LinearLayout.hpp"
#include "engine/time/Time.hpp"

/// Lets what can be seen glide to its place in a row, which an empty slot keeps for it. For short rows.
class LayoutElementSmoothFollow final : public Component {
public:
    DESCRIBED(LayoutElementSmoothFollow);

protected:
    void OnFirstFrame() override
    {
        if (!_layoutElementRect || !_smoothTarget) return;
        Layout::ArrangeNow(_layout->GetElement());
        SceneObject* const row = _layoutElementRect->Owner().GetParent();
        if (_smoothTarget->Owner().GetParent() != row) _smoothTarget->Owner().SetParent(row);
        _smoothTarget->SetAnchoredPosition(_layoutElementRect->GetAnchoredPosition());
    }
    void OnAfterFrame() override
    {
        constexpr float smoothTime = 0.1f;
        if (!_layoutElementRect || !_smoothTarget) return;
        Layout::ArrangeNow(_layout->GetElement());
        _smoothTarget->SetAnchoredPosition(SmoothDamp(_smoothTarget->GetAnchoredPosition(),
                                                      _layoutElementRect->GetAnchoredPosition(), _refVelocity,
                                                      smoothTime, Time::Delta()));
        _layoutElementRect->SetInLayout(_smoothTarget->Owner().IsActive());
    }

private:
    Ref<Element> _layoutElementRect; ///< the slot
    Ref<Element> _smoothTarget;      ///< what glides; it has to be left out of the layout
    Ref<HorizontalLayout> _layout;

    Vector2 _refVelocity;
};
DESCRIBE(LayoutElementSmoothFollow) { FIELDS(_layoutElementRect, _smoothTarget, _layout); }

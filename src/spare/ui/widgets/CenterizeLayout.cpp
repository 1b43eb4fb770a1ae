#include "engine/canvas/layout/Layout.hpp"
#include <cmath>

/// Keeps the content of a layout in the middle of another element by its left padding.
class CenterizeLayout final : public Component {
public:
    DESCRIBED(CenterizeLayout);

protected:
    void OnFrame() override
    {
        if (!_layout || !_target) return;
        Padding padding = _layout->GetPadding();
        const float left = std::nearbyint(_target->GetSize().x / 2) + float(_offset);
        if (std::exchange(padding.left, left) == left) return;
        _layout->SetPadding(padding);
        Layout::ArrangeNow(_layout->GetElement());
    }

private:
    Ref<Layout> _layout;
    Ref<Element> _target;
    int _offset = 0; ///< units
};
DESCRIBE(CenterizeLayout) { FIELDS(_layout, _target, _offset); }

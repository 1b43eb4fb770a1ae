#include "engine/canvas/layout/Layout.hpp"
#include <cmath>

/// Keeps an element as high as another one.
class SyncRectHeight final : public Component {
public:
    DESCRIBED(SyncRectHeight);

protected:
    void OnEnabled() override { Sync(); }
    void OnFrame() override { Sync(); }

private:
    void Sync()
    {
        if (!_originalRect || !_targetRect) return;
        float height = (std::nearbyint(_targetRect->GetSize().y) + _offset) * _multiplicator;
        if (_minHeight != -1) height = std::max(height, _minHeight);
        height = std::nearbyint(height);
        const Vector2 size = _originalRect->GetSize();
        if (std::nearbyint(size.y) == height) return;
        _originalRect->SetSize({size.x, height});
        if (_rebuildLayoutRoot) Layout::ArrangeNow(*_rebuildLayoutRoot);
    }

    Ref<Element> _rebuildLayoutRoot; ///< to be arranged at once; may be missing
    Ref<Element> _originalRect;      ///< the one that follows
    Ref<Element> _targetRect;
    float _minHeight = -1; ///< units; -1 = none
    float _offset = 0;     ///< units
    float _multiplicator = 1;
};
DESCRIBE(SyncRectHeight)
{
    FIELDS(_rebuildLayoutRoot, _originalRect, _targetRect, _minHeight, _offset, _multiplicator);
}

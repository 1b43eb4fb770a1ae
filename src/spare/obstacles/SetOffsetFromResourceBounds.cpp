#include "resources/nodes/ExtractableResource.hpp"

/// Stands over the middle of the node to which it belongs, however tall that is.
class SetOffsetFromResourceBounds final : public Component {
public:
    DESCRIBED(SetOffsetFromResourceBounds);
    static constexpr int order = 10;

protected:
    void OnWake() override
    {
        const auto* const node = Owner().GetComponentInParent<ExtractableResource>();
        if (!node) return;
        const Bounds bounds = node->GetBounds();
        Owner().SetPosition(bounds.center + Vector3::up * (bounds.extents.y + _offset));
        if (_useHorizontalOffset) Owner().SetLocalPosition(Owner().GetLocalPosition() + _horizontalOffset);
    }

private:
    float _offset = 0; ///< metres above its top
    bool _useHorizontalOffset = false;
    Vector3 _horizontalOffset;
};
DESCRIBE(SetOffsetFromResourceBounds) { FIELDS(_offset, _useHorizontalOffset, _horizontalOffset); }

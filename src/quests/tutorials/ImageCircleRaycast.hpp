#pragma once

#include "engine/canvas/Image.hpp"

/// An image that stops all touches but those within a circle.
class ImageCircleRaycast final : public Image {
public:
    DESCRIBED(ImageCircleRaycast);

    void SetCenterRect(Element* center) { _centerRect = center; }
    void SetRadius(float radius) { _radius = radius; }

protected:
    bool IsHit(Vector2 point) const override;

private:
    Ref<Element> _centerRect; ///< centre of the circle; none = no touch is stopped
    float _radius = 50;       ///< units
};

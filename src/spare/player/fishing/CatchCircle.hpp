#pragma once
#include "engine/object/Component.hpp"

class Image;
class Sprite;
class ZoneParent;

/// The dial of the fishing game: an arrow goes round, and a tap while it is in an arc is a catch.
class CatchCircle final : public Component {
public:
    DESCRIBED(CatchCircle);
    void SpawnZones();
    void RemoveZones();
    /// Whether the arrow is in an arc now. If so, removes that arc.
    bool CheckArrow();
    void SetFishImage(Sprite* sprite);
    void SuccessTap();
    /// Tints the dial for so many seconds.
    void FailTap(float time);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<SceneObject> _arrow;
    Ref<ZoneParent> _zones;
    Ref<Image> _arrowSprite, _sliderSprite;
    Color _successColor, _failColor;
    float _rotationSpeed = 0; ///< degrees a second
    Ref<Image> _fishImage;
    int _maxZones = 0;
    int _zoneRangeMin = 0, _zoneRangeMax = 0; ///< an arc has `_zoneRangeMin` to `_zoneRangeMax` - 1 segments
};

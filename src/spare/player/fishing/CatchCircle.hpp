#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Image;
class Sprite;
class ZoneParent;

/// The dial of the fishing game. An arrow goes round on it. If the player taps while the arrow is in an arc, he catches
/// a fish.
class CatchCircle final : public Component {
public:
    DESCRIBED(CatchCircle);
    void SpawnZones();
    void RemoveZones();
    /// Whether the arrow is in an arc now. If so, removes that arc.
    bool CheckArrow();
    void SetFishImage(const Ref<Sprite>& sprite);
    void SuccessTap();
    /// Tints the dial for `time` seconds.
    void FailTap(float time);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static void Pulse(Tween& pulse, SceneObject& object, float size);

    Ref<SceneObject> _arrow;
    Ref<ZoneParent> _zones;
    Ref<Image> _arrowSprite, _sliderSprite;
    Color _successColor, _failColor;
    float _rotationSpeed = 0; ///< degrees a second
    Ref<Image> _fishImage;
    int _maxZones = 0;
    int _zoneRangeMin = 0, _zoneRangeMax = 0; ///< an arc has `_zoneRangeMin` to `_zoneRangeMax` - 1 segments

    Tween _arrowPulse, _dialPulse;
};

/*
 * Grows two radii towards one shared target and hands both, with the centre, to the grounds found
 * below the object. `Recolor` raises the target, then either jumps there or lets two tweens run,
 * and both ways end in `Apply`. The centre has to be set before the first `Recolor`, which fixes
 * it and collects the grounds.
 */
#include "upgrades/looks/RecolorRadialTexture.hpp"
#include "engine/render/ground/Ground.hpp"

DESCRIBE(RecolorRadianTextureConfig::RecolorSettings)
{
    FIELDS(easeLerp, easeLerp2, isSetBaseSpeed, speedLerp, speedLerp2, delayLerp2, maxRadiusLerp);
}
DESCRIBE(RecolorRadianTextureConfig) { FIELDS(Settings); }
DESCRIBE(RecolorRadialTexture) {}

void RecolorRadialTexture::SetStartPosition(const SceneObject& target)
{
    if (!_isInit) _startPosition = target.GetPosition();
}

void RecolorRadialTexture::Recolor(float overrideRadius, bool instant)
{
    if (!std::exchange(_isInit, true))
        for (Ground* ground : Owner().GetComponentsInChildren<Ground>(SceneObject::Search::All))
            _grounds.push_back(ground);

    const auto settings = _recolorConfig ? _recolorConfig->Settings : RecolorRadianTextureConfig::RecolorSettings();
    _targetRadius += overrideRadius; // counts from the end of a growth that is still under way, as a restart does
    // The sum is tested, not the argument: from 0, -1 becomes 1000 by default, while after a call
    // with 10 it gives 9.
    if (_targetRadius == -1) _targetRadius = settings.maxRadiusLerp;
    // Both old tweens must stop first, or they would go on writing to the same radii.
    _lerpTween1.Kill();
    _lerpTween2.Kill();
    if (!instant) return Grow(settings);
    _currentRadius = _secondRadius = _targetRadius;
    Apply();
}

void RecolorRadialTexture::Grow(const RecolorRadianTextureConfig::RecolorSettings& settings)
{
    const auto grow = [&](float& radius, float pace) {
        Tween growth = Tween::Value(*this, radius, _targetRadius, pace, [this, &radius](float value) {
            radius = value;
            Apply();
        });
        return settings.isSetBaseSpeed ? growth.BySpeed() : growth;
    };
    _lerpTween1 = grow(_currentRadius, settings.speedLerp).Ease(settings.easeLerp);
    _lerpTween2 = grow(_secondRadius, settings.speedLerp2).Ease(settings.easeLerp2).Delay(settings.delayLerp2);
}

void RecolorRadialTexture::Apply() const
{
    // At a first radius of 10 the ground gets 13, while `IsLerpFillObj` still compares with 10.
    constexpr float dampReach = 1.3f;
    for (const Ref<Ground>& ground : _grounds)
        if (ground)
            ground->SetWatering({{_startPosition.x, _startPosition.z}, _currentRadius * dampReach, _secondRadius});
}

bool RecolorRadialTexture::IsLerpFillObj(const SceneObject& obj) const
{
    return _isInit && Distance(obj.GetPosition(), _startPosition) <= _currentRadius;
}

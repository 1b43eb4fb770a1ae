#include "engine/time/Tween.hpp"
#include "kernel/effects/FxService.hpp"
#include "kernel/services/DiNodeExternal.hpp"

/// A plot that waits for its building: four pegs, a rope around them, and some tools.
class ConstructionSite final : public Component {
public:
    DESCRIBED(ConstructionSite);

protected:
    void OnWake() override
    {
        UpdatePosition();
        if (_useAppearBounce) Owner().SetLocalScale({});
    }

    void OnFirstFrame() override
    {
        constexpr float fxLifetime = 4, fxScale = 1.7f;
        if (const Ref effects = _useAppearFx ? DiNodeExternal::Get<FxService>() : nullptr)
            effects->PlayInstantiate(Owner().GetPosition(), _fxKey, fxLifetime, nullptr, fxScale);
        if (_useAppearBounce) Tween::Scale(Owner(), 1, 0.2f).From(0).Ease(OutBack);
    }

private:
    void UpdatePosition()
    {
        const float x = std::max(_size.x, 2.f) - 1, z = std::max(_size.y, 2.f) - 1;
        _pegRightUp->SetLocalPosition({x, 0, z});
        _pegRightDown->SetLocalPosition({x, 0, -z});
        _pegLeftUp->SetLocalPosition({-x, 0, z});
        _pegLeftDown->SetLocalPosition({-x, 0, -z});

        const float height = _ropeLeft->GetLocalPosition().y;
        Stretch(*_ropeLeft, {-x, height, 0}, z);
        Stretch(*_ropeRight, {x, height, 0}, z);
        Stretch(*_ropeUp, {0, height, z}, x);
        Stretch(*_ropeDown, {0, height, -z}, x);

        const Vector3 reach{x, 0, z};
        if (_upLeftTool) _upLeftTool->SetLocalPosition(_upLeftToolPos * reach);
        if (_upRightTool) _upRightTool->SetLocalPosition(_upRightToolPos * reach);
        if (_downLeftTool) _downLeftTool->SetLocalPosition(_downLeftToolPos * reach);
    }

    /// A rope's model reaches a metre up and a metre down.
    static void Stretch(SceneObject& rope, Vector3 middle, float halfLength)
    {
        rope.SetLocalPosition(middle);
        rope.SetLocalScale({rope.GetLocalScale().x, halfLength, rope.GetLocalScale().z});
    }

    Vector2 _size{2, 2}; ///< the pegs stand one metre less than this from the middle
    bool _useAppearBounce = false, _useAppearFx = false;
    std::string _fxKey = "panels_clouds_nodelay";
    Ref<SceneObject> _pegRightUp, _pegRightDown, _pegLeftUp, _pegLeftDown;
    Ref<SceneObject> _ropeLeft, _ropeRight, _ropeUp, _ropeDown;
    Ref<SceneObject> _upLeftTool, _upRightTool, _downLeftTool; ///< may be missing
    Vector3 _upLeftToolPos, _upRightToolPos, _downLeftToolPos; ///< shares of the way from the middle to the pegs
};

DESCRIBE(ConstructionSite)
{
    FIELDS(_size, _useAppearBounce, _useAppearFx, _fxKey, _pegRightUp, _pegRightDown, _pegLeftUp, _pegLeftDown);
    FIELDS(_ropeLeft, _ropeRight, _ropeUp, _ropeDown, _upLeftTool, _upRightTool, _downLeftTool, _upLeftToolPos,
           _upRightToolPos, _downLeftToolPos);
}

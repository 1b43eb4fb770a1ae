#include "engine/math/Random.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/pickups/IPickUpResourceJumpTween.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Throws pickups out of what has reached a level.
class DropItems final : public UpgradeRecipe::RecipeAction {
public:
    DESCRIBED(DropItems);
    struct DropData {
        Ref<CommonItem> _item;
        int _count = 3;    ///< pieces in all
        int _pickable = 3; ///< pickups that share them
        float _delay = 2;  ///< real seconds
        DESCRIBED(DropData);
    };

    void Init(SceneObject& target) override
    {
        for (const DropData& drop : _drops)
            Tween::Call(target, drop._delay, [this, &target, drop] { Drop(drop, target.GetPosition()); })
                .Unscaled()
                .EndWith(*this);
    }

private:
    void Drop(const DropData& drop, Vector3 from) const
    {
        for (int i = 0; i < drop._pickable; ++i) {
            const int share = drop._count / drop._pickable;
            const int amount = i + 1 < drop._pickable ? share : drop._count - i * share;
            if (SceneObject* const pickup = drop._item->CreatePickUpObject(amount)) Throw(*pickup, from);
        }
    }

    void Throw(SceneObject& pickup, Vector3 from) const
    {
        constexpr float outOfReachFor = 2.6f;
        const Vector2 angles = _jumpSettings.StartAngleRange;
        pickup.SetPosition(from);
        pickup.SetRotation(Quaternion::Euler({0, Random::Range(angles.x, angles.y), 0}));
        if (auto* const jump = pickup.GetComponent<IPickUpResourceJumpTween>())
            jump->JumpTweenToGround(ChooseGroundPoint(from), _jumpSettings);
        if (auto* const sphere = pickup.GetComponent<SphereCollider>()) {
            sphere->SetSphere(sphere->GetCenter(), 0);
            Tween::Call(*sphere, outOfReachFor, [sphere] { sphere->SetSphere(sphere->GetCenter(), 1); }).Unscaled();
        }
    }

    /// Somewhere in a fan towards the south-west.
    Vector3 ChooseGroundPoint(Vector3 from) const
    {
        const Vector3 behind{0.5f, 0, 0.5f};
        const float turn = Random::Range(8.f, 70.f);
        const float side = Random::Range(0.f, 1.f) < 0.5f ? 1 : -1;
        const Vector3 direction = (Quaternion::Euler({0, turn * side, 0}) * -behind).Normalized();
        return from + behind +
               direction * Random::Range(_jumpSettings.DropRadiusRange.x, _jumpSettings.DropRadiusRange.y);
    }

    std::vector<DropData> _drops;
    ResourceJumpSettings _jumpSettings{
        .Duration = 0.7f, .JumpHeight = 1.5f, .StartAngleRange = {}, .DropRadiusRange = {4, 5}};
};

DESCRIBE(DropItems::DropData) { FIELDS(_item, _count, _pickable, _delay); }
DESCRIBE(DropItems) { FIELDS(_drops, _jumpSettings); }

#include "engine/math/Random.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Throws pickups out of what has reached a level.
class DropItems final : public UpgradeRecipe::RecipeAction {
public:
    DESCRIBED(DropItems);
    struct DropData {
        Ref<CommonItem> _item;
        int _count = 3;    ///< pieces in all
        int _pickable = 3; ///< pickups that share them
        float _delay = 2;  ///< unscaled seconds
        DESCRIBED(DropData);
    };

    void Init(SceneObject& target) override
    {
        for (const DropData& drop : _drops)
            for (int i = 0; i < drop._pickable; ++i) {
                const int share = drop._count / drop._pickable;
                Prepare(drop, i + 1 < drop._pickable ? share : drop._count - i * share, target);
            }
    }

private:
    /// The pickup is his already while it waits, unseen, to be thrown: he may leave before that.
    void Prepare(const DropData& drop, int amount, SceneObject& target) const
    {
        SceneObject* const object = drop._item->CreatePickUpObject(amount);
        if (!object) return;
        auto& pickup = object->Require<PickUpResource>();
        pickup.Tags.push_back(PickUpResource::Tag::IsDrop);
        pickup.SetTriggerEnable(false);
        object->SetPosition(target.GetPosition());
        object->SetLocalScale({});
        Tween::Call(*object, drop._delay, [this, &pickup] { Throw(pickup); }).Unscaled().EndWith(*this);
    }

    void Throw(PickUpResource& pickup) const
    {
        SceneObject& object = pickup.Owner();
        const Vector2 angles = _jumpSettings.StartAngleRange;
        object.SetLocalScale(Vector3::one);
        object.SetRotation(Quaternion::Euler({0, Random::Range(angles.x, angles.y), 0}));
        pickup.JumpTweenToGround(ChooseGroundPoint(object.GetPosition()), _jumpSettings);
        KeepOutOfReach(object);
    }

    static void KeepOutOfReach(SceneObject& pickup)
    {
        constexpr float seconds = 2.6f;
        auto* const sphere = pickup.GetComponent<SphereCollider>();
        if (!sphere) return;
        // A pickup that is delivered or goes back to the pool ends its tweens, and has its reach at once.
        Tween::Call(pickup, seconds, [] {}).Unscaled().OnEnd([sphere, radius = sphere->GetRadius()] {
            sphere->SetSphere(sphere->GetCenter(), radius);
        });
        sphere->SetSphere(sphere->GetCenter(), 0);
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

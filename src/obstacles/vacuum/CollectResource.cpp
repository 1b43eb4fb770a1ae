#include "engine/math/Random.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_SandBrush.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/pickups/PickUpResource.hpp"

/// Gives the player what lies in the sand that his brush has touched. Finds come in the same moment as the shape that a
/// save would hold, and are his from then on, so none is lost or doubled.
class CollectResource final : public Component {
public:
    DESCRIBED(CollectResource);
    enum class CollectType : int { PickUpAnimation, Instantly };

protected:
    void OnWake() override { _playerRoot = DiNodeExternal::Get<PlayerRoot>(); }
    void OnEnabled() override { _brush->onPaintPlane.Add(this, &CollectResource::Follow); }
    void OnDisabled() override { _brush->onPaintPlane.Remove(this, &CollectResource::Follow); }

private:
    void Follow(SandPlane& plane)
    {
        const Ref<SandPlaneGameplay> patch = plane.GetComponent<SandPlaneGameplay>();
        if (!patch || std::ranges::count(_followed, patch) > 0) return;
        std::erase(_followed, nullptr);
        _followed.push_back(patch);
        patch->OnCleaning.Add(this, [this, patch] {
            if (const int count = patch->GetDropCount(patch->CleaningProgressNormalized())) Drop(count);
        });
    }

    void Drop(int count)
    {
        if (_collectType == CollectType::Instantly || !IsLive()) return Bag().AddResource(*_dropResource, count, "");
        SceneObject* const object = _dropResource->CreatePickUpObject(count);
        const Ref<PickUpResource> find = object ? object->GetComponent<PickUpResource>() : nullptr;
        if (!find) return;
        find->Tags.push_back(PickUpResource::Tag::IsDrop);
        object->SetPosition(Owner().GetPosition());
        find->JumpTweenToGround(Owner().GetPosition() + Owner().Right() * Random::Range(-_scatter, _scatter), _jump);
        find->DelayCall(_pickUpAnimationDelay, [self = Ref(this), find] {
            if (!self || find->Claimant()) return;
            find->SetPickUpAnimation(self->_pickUpAnimation);
            find->TweenTo(self->Bag(), self->_playerRoot->Owner());
        });
    }

    CharacterInventory& Bag() const { return _playerRoot->Owner().RequireInChildren<CharacterInventory>(); }

    CollectType _collectType = CollectType::PickUpAnimation;
    Ref<CommonItem> _dropResource;
    PickUpAnimation _pickUpAnimation;
    float _pickUpAnimationDelay = 0.4f; ///< seconds until a find flies to him
    ResourceJumpSettings _jump;         ///< how it pops out meanwhile
    float _scatter = 0;                 ///< metres to either side
    Ref<Player_SandBrush> _brush;

    std::vector<Ref<SandPlaneGameplay>> _followed;
    Ref<PlayerRoot> _playerRoot;
};
ENUM_NAMES(CollectResource::CollectType, PickUpAnimation, Instantly)
DESCRIBE(CollectResource)
{
    FIELDS(_collectType, _dropResource, _pickUpAnimation, _pickUpAnimationDelay, _jump, _scatter, _brush);
}

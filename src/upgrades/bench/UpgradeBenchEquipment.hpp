#pragma once
#include "engine/object/Component.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class AnimatedEdges;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;
class IUpgradeBenchEquipmentInfo;
struct ChangeArgs;

/// Sells a tool, and then its higher tiers. Saves nothing: the player's tool tells the level.
class UpgradeBenchEquipment final : public Component, public IUpgradePanelHolder, public IActorWorkPlace {
public:
    DESCRIBED(UpgradeBenchEquipment);
    enum class BenchType : int { Pickaxe, VG, Flamethrower };

    Event<> onUpgrade; ///< raised just before a level-up changes the tool, and when it has changed, here or elsewhere

    /// Called in the player's first frame, with his own equipment and inventory.
    void SetEquipmentAndInventory(CharacterEquipment& equipment, CharacterInventory& inventory);
    std::shared_ptr<EquipmentItemSlot> GetSlot() const; ///< the player's own tool; none when he does not have it
    int GetCurrentLevel() const;                        ///< the tool's tier + 1; 0 when the player does not own it
    /// Gives the player the tool or, if he owns it, its next tier.
    void WearEquipment();
    /// Despite the name, changes only the panel: sets it to the tier of the tool in this slot. Raises `onUpgrade`.
    void UpLevelEquipmentSlot(const EquipmentItemSlot& slot);

    bool IsProcess() const; ///< whether a level was bought and its time is still running
    BenchType GetBenchType() const { return _benchType; }
    Ref<EquipmentItem> Item() const { return _equipmentItem; }
    Ref<UpgradeRecipe> Recipe() const { return _recipe; }
    Ref<SceneObject> NpcStayPoint() const { return _npcStayPoint; }

    Ref<UpgradePanel> upgradePanel() const override { return _upgradePanel; }
    PopupInfo GetPopupInfo() const override;
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return IsProcess(); }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return false; }

protected:
    void OnFirstFrame() override;

private:
    void Restore();
    void OnSlotChanged(const ChangeArgs& change);
    void Follow(EquipmentItemSlot& slot);
    void HideOutlineIfSoldOut();

    BenchType _benchType = BenchType::Pickaxe;
    std::string _itemName; ///< title of the panel
    bool _wearEquipAtPickup = true;
    Ref<UpgradeRecipe> _recipe; ///< its levels beyond the tool's tiers are not sold
    Ref<EquipmentItem> _equipmentItem;
    Ref<UpgradePanel> _upgradePanel;
    Ref<AnimatedEdges> _animatedEdges; ///< may be missing
    Ref<SceneObject> _npcStayPoint;    ///< where a villager stands while he works at the bench
    Ref<IUpgradeBenchEquipmentInfo> _toolBenchInfo;

    Ref<CharacterEquipment> _characterEquipment;
    Ref<CharacterInventory> _inventory;
    Ref<EquipmentItemSlot> _followed;
};
ENUM_NAMES(UpgradeBenchEquipment::BenchType, Pickaxe, VG, Flamethrower)

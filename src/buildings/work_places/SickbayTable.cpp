/*
 * Runs a work place whose upgrade panel serves as a craft loop. When the panel reports a start, a
 * model of the kit grows and its cap turns open. When the level is done, the panel is reset, the
 * kit goes into the player's inventory, the model shuts and an icon flies to the resource list.
 * Both motions of the model share one sequence, so a new one replaces the one before.
 */
#include "engine/canvas/Image.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Sequence.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/canvas/UIUtilities.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/motion/FlySmoothSpriteAnimation.hpp"
#include "ui/widgets/UiResourceListPoint.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Makes first aid kits. Each is the one level of its panel, which then starts over.
class SickbayTable final : public Component, public IUpgradePanelHolder, public IActorWorkPlace {
public:
    DESCRIBED(SickbayTable);

    Ref<UpgradePanel> upgradePanel() const override { return _upgradePanel; }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override { return _recipe->GetLevelsInfo(_key, _icon, 1); }
    /// The kit is his before its icon flies, so that the save at the end of the level holds it.
    void OnUpgrade() override
    {
        // Takes the panel back from its one finished level. As long as it stood at the highest
        // level, `InProgress` would answer false.
        _upgradePanel->ResetLevel();
        PlayerRoot::FindPart<CharacterInventory>()->Collection().AddAnyway(_craftResource, 1, _source);
        ShowFirstAidKit(false);
        FlyIcon();
    }

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return !_upgradePanel->IsMaxLevel() && _upgradePanel->IsProcessUpdate(); }
    bool IsComplete() const override { return false; }
    // Built means that the panel's object is active in the hierarchy, so hiding the panel also
    // makes the table count as not built.
    bool IsBuilded() const override { return _upgradePanel->Owner().IsActiveInHierarchy(); }

protected:
    void OnWake() override
    {
        _upgradePanel->onUpgradeStartAction.Add(this, [this] { ShowFirstAidKit(true); });
    }

private:
    /// Lets the kit grow and open, or shut and shrink.
    void ShowFirstAidKit(bool state)
    {
        constexpr float growTime = 0.3f, turnTime = 0.5f;
        const auto turnCap = [this](float degrees) {
            _kitTopCap->SetLocalRotation(Quaternion::Euler({degrees, 0, 0}));
        };
        const float from = state ? _capCloseValue : _capOpenValue, to = state ? _capOpenValue : _capCloseValue;
        SceneObject& kit = *_firstAidKitObject;
        // Set at once, because on opening the kit grows for 0.3 seconds before the cap begins to
        // turn.
        turnCap(from);
        // An earlier closing, left running, would later switch off the kit that is now opening.
        _show.Kill();
        _show = Sequence(*this);
        if (state) {
            kit.SetActive(true);
            _show.Append(Tween::Scale(kit, 1, growTime).From(0));
        }
        // On opening, the cap turns from 90 to 175 degrees after the growth, 0.8 seconds in all.
        // On closing it first turns from 175 to 90, and the shrinking follows.
        _show.Append(Tween::Value(*this, from, to, turnTime, turnCap));
        if (!state) _show.Append(Tween::Scale(kit, 0, growTime)).Then([&kit] { kit.SetActive(false); });
    }

    void FlyIcon() const
    {
        const Ref effects = UIManager::GetModule<UIEffects>();
        const auto* const list = DiNodeExternal::TryGet<UiResourceListPoint>();
        // The flight is only for show: the kit is already in the inventory, so nothing is lost
        // when either end of the flight is missing.
        if (!effects || !list) return;
        const Image& icon = *_upgradePanel->CollapsedState().GetStateStatus(UpgradePanel::Status::Default).icon;
        const Vector2 start = UIUtilities::WorldToCanvasPoint(effects->Require<Element>(), icon.Owner().GetPosition(),
                                                              *Ref(Camera::Main()));
        _flyAnimation->RunAnimation({_icon, start, list->GetComponent<Element>()});
    }

    std::string _key = "First Aid Kit"; ///< the name on the panel
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradeRecipe> _recipe;
    Ref<CommonItem> _craftResource;
    Ref<Sprite> _icon;
    std::string _source; ///< where the kits come from, for the analytics
    Ref<FlySmoothSpriteAnimation> _flyAnimation;
    Ref<SceneObject> _firstAidKitObject, _kitTopCap;
    float _capOpenValue = 175, _capCloseValue = 90; ///< degrees about its x

    Sequence _show;
};
DESCRIBE(SickbayTable)
{
    FIELDS(_key, _upgradePanel, _recipe, _craftResource, _icon, _source, _flyAnimation, _firstAidKitObject, _kitTopCap,
           _capOpenValue, _capCloseValue);
    OPERATIONS(ShowFirstAidKit);
}

/*
 * Carries mining from `Enter` to `Exit`. `Enter` puts a node into `_foundedRes`, chooses a tool
 * and starts the swing; after that the animation event calls `OnAnimVoxelExtraction`, which hits,
 * refuses or goes on to another node, and disables the behaviour when the work is over. `Update`
 * meanwhile keeps the player's aim on the targets. `Awake` has to come before all this, as it
 * fetches the services they share.
 */
#include "player/mining/ExtractionBehaviour.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerAnimationEvents.hpp"
#include "player/mining/Player_ResourceTrigger.hpp"
#include "player/movement/MovementEngine.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ResourcesToolsRequirements.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"
#include <algorithm>

DESCRIBE(ExtractionBehaviour) { FIELDS(_extractionKey, _extractAllInRadius, _resourcesToolsRequirements); }

void ExtractionBehaviour::Awake(Ref<IDiNode> injector)
{
    _animator = injector->Get<Animator>();
    _animationEvents = injector->Get<PlayerAnimationEvents>();
    _resourceTrigger = injector->Get<Player_ResourceTrigger>();
    _movementEngine = injector->Get<MovementEngine>();
    _attributes = injector->Get<GameplayAttributes>();
    _equipment = injector->Get<CharacterEquipment>();
    _inventory = injector->Get<CharacterInventory>();
    _root = injector->Get<SceneObject>();
    _tapticBehaviour.emplace(TapticType::Default, HapticType::LightImpact, true, false);
    // Only the radius has a subscription. The two angles are read again along with it, not on
    // changes of their own.
    _attributes->Find(Attribute::ExtractionRadius)->onChanged.Add(this, &ExtractionBehaviour::ApplyAttributes);
    ApplyAttributes(); // what he sees decides whether he begins at all
}

// ---- Beginning and end

void ExtractionBehaviour::Enter()
{
    // Comes first because later steps depend on it: `SelectTool` reads `_foundedRes`, and
    // `StartSwinging` reads `_canMine`.
    _canMine = TryFindNotLockedTarget();
    ApplyAttributes();
    // A helper object that `Exit` destroys, so each `Enter` needs its `Exit`.
    _lookAtTarget = &SceneObject::Create("Extract Look At Target");
    SelectTool();
    StartSwinging();
    _attributes->AddTag(GameplayTag::CharacterExtractionResourceActive);
}

void ExtractionBehaviour::Exit()
{
    _canMine = false;
    _attributes->RemoveTag(GameplayTag::CharacterExtractionResourceActive);
    if (_lookAtTarget) _lookAtTarget->Destroy();
    _movementEngine->lookAtTarget = nullptr;
    // With no time left on the countdown, the first `Update` of the next use aims at once.
    _updateLookAtTarget = 0;
    if (!_extractionKey.empty()) _animator->SetBool(_extractionKey, false);
    _animationEvents->onExtraction.Remove(this, &ExtractionBehaviour::OnAnimVoxelExtraction);
    // Otherwise the timed hit could still come after the end.
    _testSequence.Kill();
}

void ExtractionBehaviour::StartSwinging()
{
    constexpr float testHitTime = 0.3f, testEndTime = 0.6f, refusalFade = 0.2f; // seconds
    // Without an animator key no swing is started that could send the event, so a timer takes its
    // place: one hit after 0.3 seconds and the end after 0.6.
    if (_extractionKey.empty()) {
        _testSequence = Sequence(*this);
        _testSequence.At(testHitTime, [this] { OnAnimVoxelExtraction(); });
        _testSequence.At(testEndTime, [this] { SetEnabled(false); });
        return;
    }

    // Subscribed even if he can mine nothing, since a hit event is what leads to the refusals in
    // `OnAnimVoxelExtraction`.
    _animationEvents->onExtraction.Add(this, &ExtractionBehaviour::OnAnimVoxelExtraction);
    if (_canMine)
        _animator->SetBool(_extractionKey, true);
    else
        _animator->CrossFade(_animator->GetInt("tool_id") < 1 ? "Extract Hand Stop" : "Extract Tool Stop", refusalFade);
}

// ---- Reach

void ExtractionBehaviour::ApplyAttributes()
{
    const float usualRange = _attributes->Find(Attribute::ExtractionRadius)->value();
    // 0 means that no range was set, and the attribute decides. With 3 set, the radius is 3
    // whatever the attribute says.
    _resourceTrigger->SetTriggerRadius(_interactRange != 0 ? _interactRange : usualRange);
    _resourceTrigger->SetTriggerArea(_attributes->Find(Attribute::ExtractionTriggerAngle)->value());
    _resourceTrigger->SetExtractionSplashArea(_attributes->Find(Attribute::ExtractionHitSplashAngle)->value());
}

void ExtractionBehaviour::SetInteractRange(float value)
{
    _interactRange = value;
    ApplyAttributes();
}

// ---- The tool

Ref<EquipmentItem> ExtractionBehaviour::GetEquipmentItem() const
{
    // Does not look at the node, unlike `SelectTool`: the answer is a super pickaxe, else the
    // pickaxe, else none.
    auto slot = FindSuperPickaxe();
    if (!slot) slot = FindPickaxe();
    return slot ? slot->Data() : nullptr;
}

void ExtractionBehaviour::SelectTool()
{
    auto slot = FindSuperPickaxe();
    if (!slot) {
        // The tool that the node asks for comes before the usual pickaxe. If he doesn't have it,
        // there is no fallback to the pickaxe, and he keeps what he is holding.
        const Ref needed = _foundedRes ? _resourcesToolsRequirements->GetResourceNeededTool(*_foundedRes) : nullptr;
        slot = needed ? _inventory->Collection().GetSlot<EquipmentItemSlot>(needed) : FindPickaxe();
    }
    // A tool that he already wears is not put on a second time.
    if (slot && slot->Data() && !_equipment->HasSlot(*slot->Data())) _equipment->WearEquipment(slot);
}

std::shared_ptr<EquipmentItemSlot> ExtractionBehaviour::FindSuperPickaxe() const
{
    // The order decides: if he has both, the first name wins.
    for (const std::string_view name : {"Super Pickaxe", "Super Pickaxe Iap"})
        if (auto slot = _inventory->Collection().GetSlot<EquipmentItemSlot>(name)) return slot;
    return nullptr;
}

std::shared_ptr<EquipmentItemSlot> ExtractionBehaviour::FindPickaxe() const
{
    return _inventory->Collection().GetSlot<EquipmentItemSlot>("Pickaxe");
}

// ---- The targets

bool ExtractionBehaviour::HasNewWork() const { return !_canMine && !GetAllNotLockedTargets().empty(); }

/// When he can mine none of the nodes, he turns to the best of the others: it has to say why he can't.
bool ExtractionBehaviour::TryFindNotLockedTarget()
{
    const Nodes minable = GetAllNotLockedTargets();
    // Filtering keeps the order of the trigger's list, so the front is its first minable node. In
    // the other case `_foundedRes` may still be set, so only the return value tells whether he can
    // mine.
    _foundedRes = minable.empty() ? _resourceTrigger->FindMelee() : minable.front();
    return !minable.empty();
}

ExtractionBehaviour::Nodes ExtractionBehaviour::GetAllNotLockedTargets() const
{
    Nodes targets = _resourceTrigger->FindTargetsSortedByDistance();
    std::erase_if(targets,
                  [this](const auto& node) { return !IsToolGoodEnough(*node) || IsResourceLockedByItem(*node); });
    return targets;
}

bool ExtractionBehaviour::IsToolGoodEnough(ExtractableResource& node) const
{
    return _resourcesToolsRequirements->IsResourceRequrimentPassed(_inventory->Collection(), node);
}

bool ExtractionBehaviour::IsResourceLockedByItem(const ExtractableResource& node) const
{
    const ISerializedInventoryItem* const needed = node.neededItem();
    // A node that does not block, or names no item, is open.
    if (!node.blockByItem() || !needed) return false;
    const CharacterInventoryCollection& bag = _inventory->Collection();
    // Pieces in the bag and pieces held as equipment count together. With 3 needed, 2 in the bag
    // and 1 as equipment make 3 < 3, which is false, so the node is open.
    return bag.GetAmount(needed->Element()) + bag.CountAsEquipment(needed->Element()) < needed->Amount();
}

void ExtractionBehaviour::Update()
{
    constexpr float aimInterval = 0.5f; // seconds
    if (!_foundedRes || !_lookAtTarget) return;
    // `FindAimPoint` searches the targets anew, so it runs only when the countdown from 0.5
    // seconds has run out, not in each frame.
    if (_updateLookAtTarget > 0) {
        _updateLookAtTarget -= Time::Delta();
        return;
    }
    _lookAtTarget->SetPosition(FindAimPoint());
    _movementEngine->lookAtTarget = _lookAtTarget;
    _updateLookAtTarget = aimInterval;
}

/// Returns a point between the targets if a swing hits several of them that way, else one on the nearest.
Vector3 ExtractionBehaviour::FindAimPoint() const
{
    const Nodes targets = GetAllNotLockedTargets();
    // With nothing minable he faces the node that is going to refuse him. The dereference relies
    // on the check of `_foundedRes` in `Update`.
    if (targets.empty()) return _resourceTrigger->FindClosestPoint(*_foundedRes);

    Vector3 middle;
    // Dividing each position before adding gives the mean: two nodes at x = 2 and x = 6 yield 1 +
    // 3 = 4.
    for (const auto& node : targets) middle += node->Owner().GetPosition() / float(targets.size());
    const Vector3 position = _root->GetPosition();
    // Tests a swing toward the middle, not in the direction he faces now, since he has yet to turn
    // there.
    const auto isHit = [&](const auto& node) {
        return _resourceTrigger->IsResourceClosestPointInSplashArea(*node, (middle - position).Normalized());
    };
    // For two nodes far apart, the middle may be a gap where a swing hits neither. Then the
    // nearest node is the better aim.
    if (std::ranges::count_if(targets, isHit) > 1) return middle;

    const auto distance = [&](const auto& node) { return Distance(node->Owner().GetPosition(), position); };
    return _resourceTrigger->FindClosestPoint(*std::ranges::min(targets, {}, distance));
}

// ---- A swing

void ExtractionBehaviour::OnAnimVoxelExtraction()
{
    const bool hasLostTarget = !_foundedRes || !_foundedRes->IsResourceAvailable();
    // A lost target is replaced by another minable one. If there is none, the work ends here, even
    // if the search has found a node that would refuse him.
    if (hasLostTarget && !TryFindNotLockedTarget()) return SetEnabled(false);
    ExtractableResource& node = *_foundedRes;
    node.SetRvSounds(_attributes->HasTag(GameplayTag::CharacterHasSuperPickAxe));
    // Checked at each hit, as `_foundedRes` may be a node that he cannot mine. A refusal returns
    // before the damage, the vibration and `OnBlow`.
    if (!IsToolGoodEnough(node)) return StopExtraction(node);
    if (IsResourceLockedByItem(node)) return StopExtractionByItem(node);
    node.SetLockByItem(false);

    if (_extractAllInRadius)
        HitAllInSplashArea();
    else
        ExtractResource(node);
    _tapticBehaviour->RunTaptic(0);
    OnBlow(node.resourceType);

    // The search runs only if the node was destroyed, and it has then already stored the next
    // target, so the swinging simply goes on. The ad and the end come when nothing minable is
    // left.
    if (node.IsDestructed() && !TryFindNotLockedTarget()) {
        AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Extract);
        SetEnabled(false);
    } else {
        _animator->SetBool("switch", true);
    }
}

void ExtractionBehaviour::HitAllInSplashArea()
{
    // Gathered first and struck afterwards, so the blows do not disturb the search. A node that is
    // listed twice is added once and takes one blow per swing.
    Nodes hit;
    for (const auto& node : GetAllNotLockedTargets())
        if (_resourceTrigger->IsResourceClosestPointInSplashArea(*node) && std::ranges::count(hit, node) == 0)
            hit.push_back(node);
    for (const auto& node : hit)
        if (node) ExtractResource(*node); // a hit may pass a quest that ends other nodes
}

void ExtractionBehaviour::ExtractResource(ExtractableResource& node)
{
    node.Extract(_attributes->Find(Attribute::ExtractionDamage)->value(), _root->GetPosition(), 0, 1);
    // Asked after the damage, so the hit that removes the last active child is the one that
    // reports the last blow.
    if (!node.HasActiveChilds()) OnBlowLast(node.Owner().GetPosition(), node.resourceType);
}

// ---- Refusals

static constexpr float refusalTime = 1; // seconds

/// Tells by a card with a pickaxe which level the node needs.
void ExtractionBehaviour::StopExtraction(ExtractableResource& node) const
{
    constexpr float scale = 0.01f;
    constexpr int fontSize = 32;
    const std::string level = std::to_string(_resourcesToolsRequirements->GetResourceNeededLevel(node));
    // Without the popup module the card is left out, but the node still plays its refusal
    // animation.
    if (const Ref popups = UIManager::GetModule<PopupsController>())
        popups->RunPopup<TextPopup>("Require Level Popup", refusalTime, {scale, scale})
            .SetPositionData(PopupSpace::WorldSpace, node.Owner().GetPosition() + Vector3::up)
            .SetText(LocalizationConfig::GetLocalizationFromKey("lvl", "lvl " + level), fontSize)
            .SetText2(LocalizationConfig::GetLocalizationFromKey("upgrade_panel_label_pickaxe", "PICKAXE"), fontSize);
    node.StopExtractAnimation();
}

void ExtractionBehaviour::StopExtractionByItem(ExtractableResource& node)
{
    // The text comes from the node itself, and it stays as long as the card in `StopExtraction`.
    _lockPopup.Show({LocalizationConfig::GetLocalizationFromKey(node.lockMsgLocaliztion(), node.lockMsg())},
                    node.Owner().GetPosition() + Vector3::up, refusalTime);
    node.StopExtractAnimation();
}

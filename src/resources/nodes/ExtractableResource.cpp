/*
 * Runs a node's life from standing, through hits, to felled and back. Waking gathers the steps and
 * colliders and stands the node up; LoadOnce then lays the saved record over that state. A hit
 * lowers the health, SetStepsHealth spreads the loss over the steps in order, and BreakStep
 * handles those that break. Once no step is left, Fall switches the node off and either starts the
 * countdown to CompleteFelledState, has the object destroyed or leaves it felled.
 */
#include "resources/nodes/ExtractableResource.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Layers.hpp"
#include "engine/math/Random.hpp"
#include "engine/object/Routines.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/effects/FxService.hpp"
#include "kernel/objects/ComponentExtension.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>

DESCRIBE(ExtractableResource::ChildPartResources) { FIELDS(Element, Count); }
DESCRIBE(ExtractableResource::SaveData) { FIELDS(health, restoreTime); }
DESCRIBE(ExtractableResource)
{
    FIELDS(resourceType, chestType, _element, _icon, _totalDropCount, _stackPerDrop, _lastHitDropPercent,
           _dropOnlyAtLast, _usePartResourceSettings, _partResources, _useResourcesFromConfig, _jumpSettings);
    FIELDS(_totalHealth, _durability, _reqLvl, _targetPriority, _isCantBreak, _blockByItem, _item, _lockMsg,
           _lockMsgLocalization, _isAnObstacleToExtraction, _felledStateDuration, _destroyAtFellIfPossible,
           _navmeshObstacle);
    FIELDS(_useAnimationOnBreak, OnStepEnd, onElementNameSent, OnFall, OnReset);
    OPERATIONS(ExtractFully, CompleteFelledState, Destroy, SetCollidersEnabled);
    OPERATIONS(SetHP, SetTotalHealth, SetDurability, SetReqLevel, SetCantBreak, SetLockByItem, SetFelledStateDuration,
               SetResourceType, SetDropCount, SetTotalAmount, SetTotalMultiplier);
}

// ---- Waking

void ExtractableResource::OnWake()
{
    CollectSteps();
    CollectColliders();
    const int obstacles = _isAnObstacleToExtraction ? Layers::Find("Item") : -1;
    for (const Ref<Collider>& collider : _colliders) {
        SceneObject& object = collider->Owner();
        // These objects keep their own tag and layer, since the tag is what tells them apart from
        // the rest of the node.
        if (object.tag == "SoundTrigger" || object.tag == "WearTrigger") continue;
        object.tag = "Resource";
        if (obstacles >= 0) object.layer = obstacles;
    }
    RememberLook();
    if (uniqueKey().empty()) Log::Error(Owner().name + " uniqueKey = null", this);
    // Must follow CollectSteps, because Stand resets the steps found there. It also ends
    // State::None, in which LoadOnce refuses to read the record.
    Stand();
}

void ExtractableResource::CollectSteps()
{
    // A list that was authored wins; the children of _stepsParent only fill an empty one. The
    // order matters, because steps break from the first to the last.
    if (_childs.empty() && _stepsParent)
        for (const auto& child : _stepsParent->GetChildren()) _childs.emplace_back(child.get());
    for (const Ref<SceneObject>& child : _childs) {
        auto& step = ComponentExtension::EnsureComponent<ExtractableResource_Step>(*child);
        // The size before the append is the new index, so _childs, _childsSteps and the step
        // itself agree on the id. LoadOnce hides children by the id of their step.
        step.SetIndex(int(_childsSteps.size()));
        _childsSteps.emplace_back(&step);
    }
}

void ExtractableResource::CollectColliders()
{
    const auto found = Owner().GetComponentsInChildren<Collider>(SceneObject::Search::All);
    _colliders.assign(found.begin(), found.end());
    // Kept out of the list so that tagging, SetCollidersEnabled and GetClosestPoint pass it by.
    // Stand and Fall switch it on and off themselves.
    std::erase(_colliders, _navmeshObstacle);
}

// ---- Its record

/// Reads the record in the first frame. A hit or a save may come earlier: it calls this first, or it would take the
/// node for untouched.
void ExtractableResource::LoadOnce()
{
    // Before waking, the first test returns without setting the flag, so a later call still reads
    // the record. The flag is set before any work, so a handler below that hits the node does not
    // start a second read.
    if (_state == State::None || std::exchange(_isLoaded, true)) return;
    CheckStep();
    SetRvSounds(false);
    if (SaveData saved; SaveableExtension::LoadData(*this, saved)) {
        // Brings the oversized health of a whole node back to its real total: 1000000 saved with a
        // total of 10 loads as 10.
        _currentHealth = std::min(saved.health, _totalHealth);
        _stateTime = saved.restoreTime;
        // Steps broken in an earlier session are only hidden. Going through BreakStep would raise
        // their events and drop their pickups again.
        SetStepsHealth([this](int id) { _childs[id]->SetActive(false); });
        // Passing true keeps the time just read, so the wait for the node's return goes on from
        // there.
        if (_currentHealth <= 0) Fall(true);
    }
    onValueChanged(Value());
    onLoad();
}

std::string ExtractableResource::Save()
{
    constexpr float whole = 1e6f; // more than any has, so that it stays whole when a later version gives it more health
    LoadOnce();
    // An exact comparison works here, since Stand copies _totalHealth itself into the current
    // health.
    const bool isWhole = _currentHealth == _totalHealth;
    if (isWhole && _stateTime == _felledStateDuration && !SaveableExtension::HasSave(*this)) return {};
    return WriteRecord(SaveData{isWhole ? whole : _currentHealth, _stateTime});
}

std::string ExtractableResource::Category() const
{
    return std::string(std::ranges::find(NamesOf(resourceType), int(resourceType), &EnumName::value)->name);
}

// ---- Hits

void ExtractableResource::Extract(float damage, Vector3 worldPosition, int addDropResources, float multiplier)
{
    // Both overloads differ only in what happens to the drop of a broken step. Capturing by
    // reference is enough, because Hit makes its calls before it returns.
    Hit(damage, [&](int id) { DropResources(id, worldPosition, addDropResources, multiplier); });
}

void ExtractableResource::Extract(float damage, const std::function<void(const DropData&)>& onGetDrop,
                                  int addDropResources, float multiplier)
{
    Hit(damage, [&](int id) { onGetDrop(GetDrop(id, addDropResources, multiplier)); });
}

void ExtractableResource::ExtractFully()
{
    LoadOnce();
    if (_state != State::Default) return;
    _currentHealth = 1;
    // Takes 2 off the health of 1 whatever the durability: with 4, the damage is 8, and 8 / 4 = 2.
    // The health ends at -1, so all remaining steps break in this one hit.
    Extract(2 * _durability, Owner().GetPosition());
}

void ExtractableResource::Hit(float damage, const StepAction& drop)
{
    LoadOnce();
    if (_state != State::Default) return;
    _currentHealth -= damage / _durability;
    SetStepsHealth([&](int id) { BreakStep(id, drop); });
    PlayTweenAnim(true);
    onValueChanged(Value());
    onDamaged(this);
    // The steps decide, not the health; a node without steps therefore falls at its first hit. The
    // test for felled matters when an event handler has hit the node again and felled it: a second
    // Fall would add another countdown.
    if (!IsFelled() && !GetFirstAliveStep()) Fall(false);
}

void ExtractableResource::SetStepsHealth(const StepAction& onBreak)
{
    constexpr float broken = 1 - 1e-4f; // thirds of the health do not add up exactly
    // Counts the loss in steps. With 4 of 10 health left and four steps, 2.4 are lost: the first
    // two get 1 and break, the third gets 0.4 and the fourth 0.
    const float lostSteps = (1 - GetHealthNormalized()) * float(_childsSteps.size());
    for (int id = 0; id < int(_childsSteps.size()); ++id) {
        ExtractableResource_Step& step = *_childsSteps[id];
        // A broken step is passed over, so it drops once until Stand resets it, and raising the
        // health does not mend it.
        if (step.IsDestructed()) continue;
        const float progress = lostSteps - float(id);
        step.Blow(progress >= broken ? 1 : std::max(progress, 0.0f));
        if (step.IsDestructed()) onBreak(id);
    }
}

void ExtractableResource::BreakStep(int id, const StepAction& drop)
{
    constexpr float secondsOfBreaking = 0.35f;
    ExtractableResource_Step& step = *_childsSteps[id];
    // The callback asks again whether the step is broken, since the node may have come back during
    // the delay; hiding it regardless would leave a hole in a standing node.
    if (_useAnimationOnBreak)
        Tween::Call(step, secondsOfBreaking, [&step] { step.Owner().SetActive(!step.IsDestructed()); }).Unscaled();
    else
        step.Owner().SetActive(false);
    PlayAnimationHit(id, step);

    OnStepEnd(&step.Owner());
    OnStepEnd2(&step);
    // With four steps, ids 0 to 2 drop nothing and id 3 drops the lot, as GetDropsCount then
    // returns the full total. The step events above are raised either way.
    const bool isHeldBack = _dropOnlyAtLast && id < StepsParentChildsCount() - 1;
    if (!_useResourcesFromConfig && !IsHeld(LockDrop) && !isHeldBack) drop(id);
}

void ExtractableResource::PlayAnimationHit(int stepID, const ExtractableResource_Step& step)
{
    if (stepID < 0 || step.DestructionFxName().empty()) return;
    // Looked up at the first effect and then kept; if none was found, the next effect tries again.
    if (!_fxService) _fxService = DiNodeExternal::Get<FxService>();
    if (_fxService) _fxService->PlayInstantiate(GetStepPosition(stepID), step.DestructionFxName());
}

// ---- Standing and felled

void ExtractableResource::Stand()
{
    _state = State::Default;
    _currentHealth = _totalHealth;
    for (const auto& step : _childsSteps) step->HealthReset();
    // Reaches just a collider on the node's own object; those on child objects are left as they
    // are.
    if (auto* collider = GetComponent<Collider>()) collider->SetEnabled(true);
    if (_navmeshObstacle) _navmeshObstacle->SetEnabled(true);
}

void ExtractableResource::Fall(bool isLoaded)
{
    constexpr Vector2 secondsUntilEnd{5, 10};
    // Set before the events, so that their handlers already see a felled node and further hits are
    // ignored.
    _state = State::Felled;
    _currentHealth = std::min(_currentHealth, 0.0f); // a rest left by rounding would load as standing, without steps
    // A fall from the record keeps its elapsed time; a fall from a hit starts the clock at 0.
    if (!isLoaded) _stateTime = 0;
    if (auto* collider = GetComponent<Collider>()) collider->SetEnabled(false);
    if (_navmeshObstacle) _navmeshObstacle->SetEnabled(false);
    if (_felledStateDuration > 0) TickService::Instance().onUpdate.Add(this, &ExtractableResource::CountDown);

    if (!isLoaded) onFelledNotLoaded(this);
    onFelled(this);
    OnFall();
    if (!IsGonnaBeFullyDestroyed()) return;
    // Must come before the object goes. The record holds a health of 0 or less, which makes
    // LoadOnce fell the node again when it is next loaded.
    SaveableExtension::ForceSave(*this);
    Owner().DestroyAfter(Random::Range(secondsUntilEnd.x, secondsUntilEnd.y));
}

void ExtractableResource::CountDown()
{
    // SetFelledStateDuration may set 0 while the clock runs; the node then stays felled instead of
    // returning on the next tick.
    if (_felledStateDuration <= 0) return;
    _stateTime += Time::Delta();
    if (_stateTime > _felledStateDuration) CompleteFelledState();
}

void ExtractableResource::CompleteFelledState()
{
    // Without this, a call on a standing node would refill its health and mend its steps.
    if (!IsFelled()) return;
    TickService::Instance().onUpdate.Remove(this, &ExtractableResource::CountDown);
    // Handlers still find the node felled here, because Stand changes the state only afterwards.
    OnReset();
    Stand();
    ShowSteps();
    onValueChanged(Value());
    // Somebody in a corner behind it would be walled in.
    if (auto* collider = GetComponent<Collider>(); collider && !collider->IsTrigger())
        ::StartRoutine(*this, DisableCollidersIfPlayerInside::LetPlayerOut({collider}));
}

// ---- What others ask

bool ExtractableResource::IsHeld(const std::vector<Ref<Object>>& lock)
{
    return std::ranges::any_of(lock, [](const Ref<Object>& holder) { return bool(holder); });
}

void ExtractableResource::SetHP(float health)
{
    // Sets just the number. Steps break, and the node can fall, at the next hit, which works from
    // this value. If set before waking, it is replaced by the total in Stand.
    _currentHealth = health;
    if (_isLoaded) onValueChanged(Value());
}

void ExtractableResource::SetTotalHealth(float health)
{
    // The current health stays as it is, so the fraction moves: 10 of 10 becomes 10 of 20, or 0.5.
    // Before waking, the new total simply becomes the starting health in Stand.
    _totalHealth = health;
    if (_isLoaded) onValueChanged(Value());
}

float ExtractableResource::GetHealthNormalized() const
{
    if (_state == State::None) return 1;
    // A total of 0 or less gives 0, which avoids the division and counts all steps as lost.
    return _totalHealth > 0 ? Clamp01(_currentHealth / _totalHealth) : 0;
}

int ExtractableResource::ReqLvl() const
{
    const ExtractableResource_Step* const next = GetFirstAliveStep();
    // A step level of 0 counts as a level of its own; only a negative one falls back. With a node
    // level of 1 and steps of 2 and -1, the first needs 2 and the second 1.
    return next && next->ReqLevel() >= 0 ? next->ReqLevel() : _reqLvl;
}

const std::string& ExtractableResource::uniqueKey() const
{
    const std::string& name = Owner().name;
    // The key is worked out again only after a rename. A name without a bracket is used whole,
    // because find then returns npos and substr takes everything.
    if (name != _nameOfUniqueKey) {
        _nameOfUniqueKey = name;
        _uniqueKey = StringUtilities::RemoveWhitespace(name.substr(0, name.find('(')));
    }
    return _uniqueKey;
}

ExtractableResource_Step* ExtractableResource::GetStep(int id) const
{
    return id >= 0 && id < int(_childsSteps.size()) ? _childsSteps[id].Get() : nullptr;
}

ExtractableResource_Step* ExtractableResource::GetFirstAliveStep() const
{
    for (const auto& step : _childsSteps)
        if (!step->IsDestructed()) return step.Get();
    return nullptr;
}

bool ExtractableResource::HasActiveChilds() const
{
    return std::ranges::any_of(_childs, [](const Ref<SceneObject>& child) { return child->IsActive(); });
}

Vector3 ExtractableResource::GetStepPosition(int id) const
{
    const ExtractableResource_Step* const step = GetStep(id);
    if (!step) return Owner().GetPosition();
    const auto* const renderer = step->GetComponent<ModelRenderer>();
    return renderer ? renderer->GetBounds().center : step->Owner().GetPosition();
}

Vector3 ExtractableResource::GetClosestPoint(Vector3 point) const
{
    // Takes the first live collider in the list, not the nearest one. The bounds step in when
    // there is none, for instance before waking, when the list is still empty.
    for (const Ref<Collider>& collider : _colliders)
        if (collider && collider->IsLive()) return collider->ClosestPoint(point);
    return GetBounds().ClosestPoint(point);
}

Bounds ExtractableResource::GetBounds() const
{
    std::optional<Bounds> all;
    const auto add = [&all](const Visual* renderer) {
        if (!renderer) return;
        // The box starts as that of the first renderer, so no default position can stretch it
        // beyond the models.
        if (!all) all = renderer->GetBounds();
        all->Encapsulate(renderer->GetBounds());
    };
    for (const Ref<Visual>& renderer : renderers()) add(renderer.Get());
    if (!all && _meshParent) // it has not woken yet
        std::ranges::for_each(_meshParent->GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All), add);
    if (all) return *all;

    constexpr float sizeWithoutModel = 0.5f;
    Log::Warning("Не найден меш для определения Bounds - " + Owner().name, this);
    return {Owner().GetPosition(), Vector3::one * (sizeWithoutModel / 2)};
}

void ExtractableResource::SetCollidersEnabled(bool isEnabled)
{
    // Lets this work before waking. OnWake collects again later, but assigns the list anew, so
    // nothing is doubled.
    if (_colliders.empty()) CollectColliders();
    for (const Ref<Collider>& collider : _colliders)
        if (collider) collider->SetEnabled(isEnabled);
}

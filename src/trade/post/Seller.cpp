/*
 * Runs a state machine that takes the seller from his counter to a source, then to the pile, and
 * back. ConnectToShop builds the list of piles, each with its own search; SelectTarget picks one
 * as _target, and the later states find their source, item and pile through that index. Goods
 * enter the backpack through Pack and leave it through Unload. _readyToSell tells the shop whether
 * he is at work there: it turns true on arrival at the counter and false when he sets out for a
 * source.
 */
#include "trade/post/Seller.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/objects/AgentExtensions.hpp"
#include "kernel/search/SearchAndSelectTarget.hpp"
#include "kernel/services/IDiNode.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "trade/post/ResourceSearchExtension.hpp"
#include "trade/post/SellerView.hpp"
#include "trade/post/ShopBase.hpp"

DESCRIBE(Seller)
{
    FIELDS(_sellPoint, _lookPoint, _shop, _pickableObjects);
    OPERATIONS(Check);
}

static constexpr float sellerFadeTime = 0.15f; ///< seconds

void Seller::ConnectToShop(const std::vector<Ref<ResourcesCargo>>& cargos, int capacity)
{
    _capacity = capacity;
    // _target is an index into the list rebuilt below, so an old one could point to the wrong pile
    // or past the end.
    _target.reset();
    _availableCargos.clear();
    for (const Ref<ResourcesCargo>& cargo : cargos) {
        const Ref<CommonItem> item = cargo->CargoResourceType();
        if (std::ranges::count(_pickableObjects, item) > 0) {
            // The search reads his position when it runs, so the nearest source is the one nearest
            // to where he stands then.
            const auto search = [this, item] {
                return ResourceSearchExtension::SearchAllClosestPickableItems(Owner(), *item);
            };
            _availableCargos.push_back(
                {cargo, item, FarmType::PickUp, std::make_unique<SearchAndSelectTarget<PickUpResource>>(search)});
        } else {
            const auto search = [this, item] {
                return ResourceSearchExtension::SearchAllClosestMineResource(Owner(), *item);
            };
            _availableCargos.push_back(
                {cargo, item, FarmType::Mine, std::make_unique<SearchAndSelectTarget<ExtractableResource>>(search)});
        }
    }
}

void Seller::OnWake()
{
    IDiNode& node = IDiNode::Of(Owner());
    _agent = node.Get<NavigationAgent>();
    _view = node.Get<SellerView>();
    _animator = node.Get<Animator>();
    _backpackCargo = node.Get<ResourcesCargo>();
    _fsm.emplace(&node);
    AddStates();
    AddGatheringStates();
    _fsm->Entry(State::Idle);
}

void Seller::OnFrame()
{
    constexpr float smoothTime = 0.1f;
    if (_fsm) _fsm->Update();
    _animator->SetFloat("velocity", _agent->GetVelocity().Length(), smoothTime);
}

// ---- His day. Of several transitions that hold, the last one counts.

void Seller::AddStates()
{
    // Both transitions can hold at once, and then the second wins: empty-handed and not yet ready
    // to sell, he goes to his counter before he starts an errand.
    _fsm->AddState(State::Idle)
        .Action([this] { _animator->CrossFade("movement", sellerFadeTime); })
        .Transition(State::SelectTarget, [this] { return HasErrand() && IsReadyToWork(); })
        .Transition(State::GoToSellPoint, [this] { return !HasResources() && !_readyToSell; });

    // With a capacity of 4 and 2 units on his back he fetches more while the pile is empty and has
    // a source; with 4 he goes to the pile. HasCurrentTarget must come before Target(), which
    // throws while no pile is chosen.
    _fsm->AddState(State::SelectTarget)
        .Action({}, {}, [this] { SelectTarget(); })
        .Transition(State::Idle, [this] { return HasNothingToDo(); })
        .Transition(State::GoToCargo,
                    [this] { return HasResources() && !(IsBackpackHasSpace() && Target().CanBeRefilled()); })
        .Transition(State::GoToTarget,
                    [this] { return IsBackpackHasSpace() && HasCurrentTarget() && Target().CanBeRefilled(); });

    // The check for a lost source stands last so that it wins over an arrival at the same moment.
    _fsm->AddState(State::GoToTarget)
        .Action([this] { GoToTarget(); })
        .Transition(State::PickUpItem, [this] { return HasArrivedFor(FarmType::PickUp); })
        .Transition(State::MineResource, [this] { return HasArrivedFor(FarmType::Mine); })
        .Transition(State::SelectTarget, [this] { return !HasCurrentTarget(); });

    // Has no transitions: Unload changes the state itself once the backpack is empty.
    _fsm->AddState(State::GoToCargo)
        .Action([this] { WalkTo(Target().cargo->Owner().GetPosition()); }, {}, [this] { Unload(); });

    _fsm->AddState(State::GoToSellPoint)
        .Action([this] { WalkTo(_sellPoint->GetPosition()); }, {}, [this] { ArriveAtSellPoint(); })
        .Transition(State::GoToCargo, [this] { return HasResources(); });
}

void Seller::AddGatheringStates()
{
    constexpr float damage = 1, lastSwing = 0.35f; // seconds
    _fsm->AddState(State::PickUpItem)
        .Action([this] { _view->onResourceTake.Add(this, &Seller::TakePickUp); }, [this] { StopTaking(); },
                [this] { BendDown(); })
        .Transition(State::SelectTarget, [this] { return !HasCurrentTarget(); });

    using Mining = NpcActions::BuyerMineResourceAction;
    const auto mining = MakeOwned<Mining>(Mining::NpcMineResourceParameters{
        .resourcesFunc = [this] { return Target().selectTarget->GetTarget<ExtractableResource>(); },
        .damageFunc = [] { return damage; },
        .onDrop = [this](CommonItem& item, int count) { Pack(item, count); }});
    // A full backpack ends mining at once; otherwise it ends 0.35 s after the node has fallen or
    // vanished.
    _fsm->AddState(State::MineResource).Action(mining).Transition(State::SelectTarget, [this, mining] {
        return mining->MineEndTime() > lastSwing || !IsBackpackHasSpace();
    });
}

// ---- Fetching

void Seller::SelectTarget()
{
    constexpr float pause = 1; // seconds
    _selectTimeout -= Time::Delta();
    if (_selectTimeout > 0) return;
    // With goods on his back he stays with the same pile, because only its item is accepted, and
    // while he waits here he searches at most once a second.
    if (HasResources()) {
        _selectTimeout = pause;
    } else {
        // Empty-handed, he takes the first pile in list order that is empty and has a source. If
        // there is none, _target stays as it was.
        const auto pile = std::ranges::find_if(_availableCargos, &SellCargo::CanBeRefilled);
        if (pile == _availableCargos.end()) return;
        _target = pile - _availableCargos.begin();
    }
    Target().selectTarget->Select();
}

void Seller::GoToTarget()
{
    _readyToSell = false;
    _selectTimeout = 0;
    const Component& source = *Target().selectTarget->GetTarget();
    const auto* const node = dynamic_cast<const ExtractableResource*>(&source);
    WalkTo(node ? node->GetClosestPoint(Owner().GetPosition()) : source.Owner().GetPosition());
}

void Seller::WalkTo(Vector3 place)
{
    _animator->CrossFade("movement", sellerFadeTime);
    _agent->ResetPath();
    _agent->SetDestination(place);
}

void Seller::BendDown()
{
    // Runs every frame, so a bend that is under way must not start again.
    if (_pickupAnimation || !HasCurrentTarget()) return;
    if (Target().selectTarget->GetTarget<PickUpResource>()->Claimant()) return; // the pickup flies to him already
    _pickupAnimation = true;
    _animator->CrossFade("take", sellerFadeTime, 0, -sellerFadeTime);
}

void Seller::TakePickUp()
{
    // Clearing the flag makes one bend take one pickup at most, and a take event without a bend
    // does nothing.
    if (!std::exchange(_pickupAnimation, false) || !HasCurrentTarget()) return;
    Target().selectTarget->GetTarget<PickUpResource>()->TweenTo(*this, _backpackCargo->Owner());
}

void Seller::StopTaking()
{
    // If he leaves in the middle of a bend, a flag left true would keep him from bending at the
    // next pickup.
    _pickupAnimation = false;
    _view->onResourceTake.Remove(this, &Seller::TakePickUp);
}

void Seller::AddResource(CommonItem& element, int, const std::string&) { Pack(element, 1); }

/// Takes as much as fits, and only what he has come for.
void Seller::Pack(CommonItem& item, int count)
{
    // Unload hands over only the item of the chosen pile, so the backpack must hold nothing else.
    if (!_target || Target().resourceToMine != &item) return;
    _backpackCargo->SetMaxSpace(_capacity);
    for (int i = 0; i < count; ++i) _backpackCargo->AddResource(item);
}

// ---- Bringing

void Seller::Unload()
{
    constexpr float betweenUnits = 0.25f, flightTime = 0.4f; // seconds
    if (!AgentExtensions::IsReached(*_agent)) return;
    if (!HasResources()) return _fsm->SetState(State::SelectTarget);
    const SellCargo& pile = Target();
    // If the pile has been filled in the meantime, the rest of the load is dropped, and the next
    // call finds him empty-handed.
    if (!pile.cargo->HasEmptySlot()) return _backpackCargo->RemoveAllResources();
    if (_addResourceDelay > 0) {
        _addResourceDelay -= Time::Delta();
        return;
    }
    // The next unit leaves only after 0.25 s have been counted down. The delay set after the last
    // unit carries over to his next visit.
    _addResourceDelay = betweenUnits;
    _backpackCargo->RemoveResource(*pile.resourceToMine, true);
    pile.cargo->AddResourceAndTween(*pile.resourceToMine, _backpackCargo->Owner().GetPosition(), flightTime);
}

void Seller::ArriveAtSellPoint()
{
    constexpr float there = 0.1f; // metres
    if (_agent->GetRemainingDistance() >= there) return;
    _agent->ResetPath();
    NpcActions::TurnTowards(*_agent, _lookPoint->GetPosition());
    // Must be true before Idle runs, or its second transition would send him here again.
    _readyToSell = true;
    _fsm->SetState(State::Idle);
}

// ---- Questions

bool Seller::SellCargo::IsEmpty() const { return cargo->IsInit() && cargo->FillSlots() == 0; }

bool Seller::CanMovement() const { return !_shop->IsSelling() && _agent->IsEnabled(); }
bool Seller::IsReadyToWork() const { return CanMovement() && _shop->IsOpened() && _agent->IsOnMesh(); }
bool Seller::IsBackpackHasSpace() const { return _backpackCargo->FillSlots() < _capacity; }
bool Seller::HasResources() const { return _backpackCargo->FillSlots() > 0; }
bool Seller::HasNothingToDo() const { return !HasResources() && !HasErrand(); }

/// Asks whether a pile needs goods that he can fetch. An empty pile without a source must not keep him from his
/// counter.
bool Seller::HasErrand() const
{
    // The pile needs at least two more free slots than he has units: two when he is empty-handed,
    // five when he carries three. A pile with a single slot therefore never calls him.
    return IsBackpackHasSpace() && std::ranges::any_of(_availableCargos, [this](const SellCargo& pile) {
               return pile.CanBeRefilled() && pile.cargo->GetFreeSlotsCount() > _backpackCargo->FillSlots() + 1;
           });
}

/// A pickup is gone once it is back in its pool, or flies to somebody else.
bool Seller::HasCurrentTarget() const
{
    const Ref source = _target ? Target().selectTarget->GetTarget() : nullptr;
    if (!source || !source->Owner().IsActiveInHierarchy()) return false;
    const auto* const pickup = dynamic_cast<const PickUpResource*>(source.Get());
    return !pickup || pickup->Claimant() == this || ResourceSearchExtension::CanBeTaken(*pickup);
}

bool Seller::HasArrivedFor(FarmType work) const
{
    return Target().farmType == work && AgentExtensions::IsReached(*_agent);
}

void Seller::Check()
{
    const auto tell = [](bool answer) { Log::Info(answer ? "True" : "False"); };
    Log::Info(std::to_string(std::ranges::count_if(_availableCargos, &SellCargo::CanBeRefilled)));
    // Throws when no pile is connected.
    tell(_availableCargos.at(0).HasAvailableTargets());
    tell(_availableCargos.at(0).IsEmpty());
    tell(std::ranges::any_of(_availableCargos, &SellCargo::IsEmpty));
    tell(HasNothingToDo());
}

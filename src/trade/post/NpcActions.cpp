/*
 * Drives a customer's walk, queueing and purchase, and the strikes of somebody who mines. The
 * steps poll their state every frame, while the end of a sale and the strikes of the tool arrive
 * as events. The queue decides where a customer stands, and the shop decides when he may buy. The
 * queueing and mining steps remove their event handlers when they end, so a later sale or strike
 * does not reach them.
 */
#include "trade/post/NpcActions.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/space/Flat.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "trade/post/Buyer.hpp"
#include "trade/post/ShopBase.hpp"

static constexpr float customerSetsOutTime = 0.1f; ///< seconds before which he has not arrived anywhere

Tween NpcActions::TurnTowards(NavigationAgent& agent, Vector3 point)
{
    constexpr float seconds = 0.25f;
    const Vector3 direction = Flat(point - agent.Owner().GetPosition()).Normalized();
    // The flattened direction has no length, so there is nothing to turn to. Returning here also
    // leaves turnsToMovement untouched.
    if (direction == Vector3::zero) return {};
    agent.turnsToMovement = false;
    return Tween::Rotation(agent.Owner(), Quaternion::Look(direction), seconds)
        .EndWith(agent)
        .OnEnd([agent = Ref(&agent)] {
            if (agent) agent->turnsToMovement = true;
        });
}

// ---- Walking

void NpcActions::MoveToNode::OnEnable()
{
    _navMeshAgent = &aiData().Get<NavigationAgent>();
    _animator = &aiData().Get<Animator>();
    _navMeshAgent->SetEnabled(true);
    _navMeshAgent->SetDestination(target->GetPosition());
    if (!aiData().Get<Buyer>().UsingBuyAnim()) _animator->CrossFade("movement-tree", fadeTime);
}

void NpcActions::MoveToNode::Update(float)
{
    constexpr float nearEnough = 0.5f; // metres
    _animator->SetFloat("velocity", _navMeshAgent->GetVelocity().Length());
    // A short distance ends the walk only after 0.1 s, so a reading taken just after the start
    // does not count as arrival.
    if (runTime() > customerSetsOutTime && _navMeshAgent->GetRemainingDistance() < nearEnough) Complete();
}

// ---- Buying

void NpcActions::EnterShopQueueNode::OnEnable()
{
    _navMeshAgent = &aiData().Get<NavigationAgent>();
    _animator = &aiData().Get<Animator>();
    _buyer = &aiData().Get<Buyer>();
    _navMeshAgent->SetEnabled(true);
    _animator->CrossFade("movement-tree", fadeTime);
    // His place is taken when he sets out, not when he reaches the stall.
    _shop->ShopQueue().EnterQueue(*_buyer);
}

void NpcActions::EnterShopQueueNode::Update(float)
{
    constexpr float greetingTime = 1; // seconds
    _animator->SetFloat("velocity", _navMeshAgent->GetVelocity().Length());
    if (!WalkToPlaceInLine()) return;
    FaceSeller();
    // _buying keeps StartTrade from running again on the next frames, because he stays first in
    // line until the node is disabled.
    if (_buying || runTime() <= greetingTime || !_shop->ShopQueue().IsNpcFirstInQueue(*_buyer)) return;
    if (_shop->IsOpened() && _shop->IsFree() && !_shop->IsEmpty() && !_shop->IsFullOfCash()) Buy();
}

/// Returns true once he stands there.
bool NpcActions::EnterShopQueueNode::WalkToPlaceInLine()
{
    constexpr float outOfLine = 0.25f, there = 0.1f; // metres
    const Vector3 place = _shop->ShopQueue().GetPointInQueue(*_buyer).GetPosition();
    // The place changes when the line moves up. He gets a new destination only beyond 0.25 m, so
    // standing 0.15 m off keeps the present path.
    if (Distance(_buyer->Owner().GetPosition(), place) > outOfLine) _navMeshAgent->SetDestination(place);
    if (_navMeshAgent->GetRemainingDistance() < there) return runTime() > customerSetsOutTime;
    _turn.Kill();
    _stay = false;
    return false;
}

void NpcActions::EnterShopQueueNode::FaceSeller()
{
    // _stay lets one turn start per arrival; without it each frame would start another.
    if (!std::exchange(_stay, true)) _turn = TurnTowards(*_navMeshAgent, _shop->SellerPosition());
}

void NpcActions::EnterShopQueueNode::Buy()
{
    _turn.Kill();
    _turn = TurnTowards(*_navMeshAgent, _shop->SellerPosition()); // the seller may have been away when he came
    _buying = true;
    const int coins = _shop->StartTrade();
    _buyer->ShowProcessBuy(_shop->SpriteBuyResource(), coins, _shop->SellTime());
    // The sale ends at the earliest half a second after StartTrade, so subscribing after it misses
    // nothing.
    _shop->onTradeIsFinished.Add(this, &EnterShopQueueNode::OnTradeIsFinished);
}

void NpcActions::EnterShopQueueNode::OnTradeIsFinished()
{
    constexpr float smileTime = 1; // seconds
    _buyer->ShowEmotion(smileTime);
    Complete();
}

void NpcActions::EnterShopQueueNode::OnDisable()
{
    _turn.Kill();
    _navMeshAgent->SetEnabled(false);
    --_navMeshAgent->priority; // who leaves has the right of way, or he and the next would step aside for ever
    _shop->onTradeIsFinished.Remove(this, &EnterShopQueueNode::OnTradeIsFinished);
    // Only the first in line can buy, so after a sale this removes him and lets the next one move
    // up.
    _shop->ShopQueue().ExitQueue();
    if (_shop->UseBuyAnimation()) _buyer->EnableBuyAnimation(true);
}

// ---- Mining

void NpcActions::BuyerMineResourceAction::Awake(Ref<IDiNode> node)
{
    _agent = node->Get<NavigationAgent>();
    _view = node->Get<INpcView>();
    _animator = node->Get<Animator>();
}

void NpcActions::BuyerMineResourceAction::Enter()
{
    _targetResource = _parameters.resourcesFunc();
    // Reset because the same action is entered for one node after another.
    _mineEndTime = 0;
    if (_targetResource) _turn = TurnTowards(*_agent, _targetResource->Owner().GetPosition());
    _view->onVoxelExtraction.Add(this, &BuyerMineResourceAction::Hit);
    ShowTool(true);
    _animator->CrossFade(_parameters.mineAnimationKey, fadeTime, 0, -fadeTime);
}

void NpcActions::BuyerMineResourceAction::Update()
{
    // Stays 0 while the node stands. Once it is felled or gone the frame times add up, and the
    // seller's state machine uses the sum to leave mining.
    if (!_targetResource || _targetResource->IsFelled()) _mineEndTime += Time::Delta();
}

void NpcActions::BuyerMineResourceAction::Hit()
{
    // The node can vanish between two strikes.
    if (!_targetResource) return;
    _view->PlayHitFx(*_targetResource);
    _targetResource->Extract(_parameters.damageFunc(), [this](const ExtractableResource::DropData& drop) {
        if (drop.Resource) _parameters.onDrop(*drop.Resource, drop.Count);
    });
}

void NpcActions::BuyerMineResourceAction::Exit()
{
    _turn.Kill();
    _view->onVoxelExtraction.Remove(this, &BuyerMineResourceAction::Hit);
    ShowTool(false);
    _animator->CrossFade(_parameters.movementAnimationKey, fadeTime, 0, -fadeTime);
}

void NpcActions::BuyerMineResourceAction::ShowTool(bool isShown) const
{
    if (const Ref tool = _view->GetTool(INpcView::Tool::defaultTool)) tool->SetActive(isShown);
}

/*
 * Decides in each frame whether the mining tool bids for its turn among the player's tools. The
 * bid is only a tag that is added to or removed from `PriorityTools`. The mining itself belongs to
 * `ExtractionBehaviour`, which `Activate` and `Deactivate` switch on and off.
 */
#include "player/mining/PlayerExtractionComponent.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/mining/ExtractionBehaviour.hpp"
#include "player/mining/Player_ResourceTrigger.hpp"
#include "player/tools/PriorityTools.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(PlayerExtractionComponent) { OPERATIONS(SetInteractRange); }

void PlayerExtractionComponent::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    _gameplayAttributes = node.Get<GameplayAttributes>();
    _resourceTrigger = node.Get<Player_ResourceTrigger>();
    _behaviour = node.Get<ExtractionBehaviour>();
    _priorityTools = node.GetExternal<PriorityTools>();
    _input = &User::GetInput();
}

void PlayerExtractionComponent::OnFrame()
{
    // `FindMelee` gathers its candidates afresh, so a node that was used up since the last frame
    // no longer holds the tool out.
    const bool hasTarget = _resourceTrigger->FindMelee() != nullptr;
    // The reasons to put the tool away are tested first, so they win even when there is new work.
    if (!hasTarget || !_input->IsJoystickReleased() || _gameplayAttributes->HasTag(GameplayTag::StopExtraction))
        _priorityTools->Remove(Tag());
    else if (_priorityTools->IsCanAdd(Index()))
        _priorityTools->Add(Tag());
    else if (_behaviour->HasNewWork())
        _priorityTools->Remove(Tag()); // for one frame, and he begins anew
}

// No frame check runs while this is disabled, so the tag has to be given back here.
void PlayerExtractionComponent::OnDisabled() { _priorityTools->Remove(Tag()); }

void PlayerExtractionComponent::SetInteractRange(float metres) { _behaviour->SetInteractRange(metres); }
void PlayerExtractionComponent::Activate() { _behaviour->SetEnabled(true); }
void PlayerExtractionComponent::Deactivate() { _behaviour->SetEnabled(false); }
Ref<EquipmentItem> PlayerExtractionComponent::GetEquipmentItem() const { return _behaviour->GetEquipmentItem(); }

/*
 * Lets a character find, claim, use and leave spots, holding one at a time. `ClaimSmartObject`
 * sets `_claimedObject`, and `StartAction` requires that claim, starts the spot's action and
 * listens for its end. Completion, interruption and unclaiming lead to `ClearActiveObject`, which
 * drops the pointer and the listeners. On waking, a claim from the saved record is taken up again,
 * at once or when its spot joins the collection.
 */
#include "spots/CharacterSmartActionSystem.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/IDiNode.hpp"
#include "save/SaveableExtension.hpp"
#include "spots/Nearby.hpp"
#include "spots/SmartActionObject.hpp"

DESCRIBE(CharacterSmartActionSystem) { FIELDS(_unclaimOnDisable, _actorRoot, _actorTag); }
DESCRIBE(CharacterSmartActionSystem::SaveData) { FIELDS(ClaimedObjectID, IsActionRunning); }

void CharacterSmartActionSystem::OnWake()
{
    // Set before anything is restored, since `StartAction` dereferences it and may be reached from
    // this method.
    _node = Owner().GetComponentInParent<IDiNode>();
    if (!SaveableExtension::LoadData(*this, _loadedData) || _loadedData.ClaimedObjectID.empty()) return;
    SmartActionObjectCollection& spots = SmartActionObjectCollection::Get();
    if (SmartActionObject* const spot = spots.FindObjectByID(_loadedData.ClaimedObjectID))
        OnObjectAdd(*spot);
    else
        spots.OnObjectAdd.Add(this, &CharacterSmartActionSystem::OnObjectAdd);
}

void CharacterSmartActionSystem::OnObjectAdd(SmartActionObject& spot)
{
    // The collection reports other spots as well; they are passed over until the recorded one
    // comes.
    if (spot.UniqueID() != _loadedData.ClaimedObjectID) return;
    if (ClaimSmartObject(spot)) {
        _isLoadedObjectClaimed = true;
        if (_loadedData.IsActionRunning) StartAction(spot, nullptr, true);
    }
    // Set even if the claim fails: the record is used up, and `Save` no longer writes it back.
    _isLoaded = true;
}

void CharacterSmartActionSystem::OnDisabled()
{
    SmartActionObjectCollection::Get().OnObjectAdd.Remove(this, &CharacterSmartActionSystem::OnObjectAdd);
    if (_unclaimOnDisable) LeaveSpot();
}

void CharacterSmartActionSystem::LeaveSpot()
{
    if (!_claimedObject) return;
    // Somebody else may have taken the spot over.
    if (_claimedObject->Actor() == ActorRoot()) _claimedObject->InteruptAction(true);
    // If the interruption has already cleared the pointer through `OnInterupt`, this finds nothing
    // and returns false.
    UnclaimCurrentObject();
}

std::string CharacterSmartActionSystem::Save()
{
    // The spot of the loaded record may still wake.
    if (!_claimedObject) return WriteRecord(_isLoaded ? SaveData{} : _loadedData);
    // A spot that is claimed but not yet in use is not kept: the record is then written empty, as
    // if there were no claim.
    const bool isKept =
        _claimedObject->Actor() == ActorRoot() && _claimedObject->IsCanBeSaved() && _claimedObject->IsRunning();
    return WriteRecord(isKept ? SaveData{_claimedObject->UniqueID(), true} : SaveData{});
}

// ---- Using a spot

SmartActionObject* CharacterSmartActionSystem::FindSmartActionObject(float radius, std::string_view filterGoTag,
                                                                     LayerMask filterMask,
                                                                     const SmartObjectTags* filterObjectTags,
                                                                     bool findClamed) const
{
    return Nearby(Owner().GetPosition(), radius, filterMask, filterGoTag)
        .Find<SmartActionObject>([&](const SmartActionObject& spot) {
            // With `findClamed` the check of availability is dropped, while the actor's tag and
            // the object tags still count.
            return findClamed ? spot.IsFiltersPassed(_actorTag, filterObjectTags)
                              : spot.IsAvailableAndFiltersPassed(_actorTag, filterObjectTags);
        });
}

bool CharacterSmartActionSystem::ClaimSmartObject(SmartActionObject& obj)
{
    // While a spot is held, no other is even asked, and claiming the same one again fails too. The
    // old claim has to be given up first.
    if (_claimedObject || !obj.ClaimObject(*_actorRoot, _actorTag)) return false;
    _claimedObject = &obj;
    return true;
}

bool CharacterSmartActionSystem::StartAction(SmartActionObject& obj, SmartActionObjectBehaviour* customBehaviour,
                                             bool isLoaded)
{
    if (_claimedObject != &obj) return false;
    if (!obj.StartAction(*_actorRoot, _actorTag, *_node, customBehaviour, isLoaded)) {
        // A refused start also costs the claim, so the caller must claim again before another try.
        UnclaimCurrentObject();
        return false;
    }
    // The listeners are added only below, so a completion during the start would go unheard; this
    // check gives the spot up instead. The result is still true, although nothing is claimed any
    // more.
    if (obj.IsComplete()) {
        Log::Error("Abort smart object because is already complete " + obj.Owner().name, this);
        UnclaimCurrentObject();
        return true;
    }
    obj.OnComplete.Add(this, &CharacterSmartActionSystem::UnclaimCurrentObjectVoid);
    obj.OnInterupt.Add(this, &CharacterSmartActionSystem::ClearActiveObject);
    return true;
}

void CharacterSmartActionSystem::InteruptCurrentAction()
{
    // If the spot answers false, the claim and the listeners stay as they are.
    if (_claimedObject && _claimedObject->Actor() == ActorRoot() && _claimedObject->InteruptAction())
        ClearActiveObject();
}

bool CharacterSmartActionSystem::UnclaimCurrentObject()
{
    if (!_claimedObject) return false;
    _claimedObject->UnclaimObject(ActorRoot().Get());
    ClearActiveObject();
    return true;
}

void CharacterSmartActionSystem::ClearActiveObject()
{
    // The pointer is emptied first, so a further call finds nothing to clear and returns.
    const auto spot = std::exchange(_claimedObject, nullptr);
    if (!spot) return;
    spot->OnComplete.Remove(this, &CharacterSmartActionSystem::UnclaimCurrentObjectVoid);
    spot->OnInterupt.Remove(this, &CharacterSmartActionSystem::ClearActiveObject);
    _isLoadedObjectClaimed = false;
}

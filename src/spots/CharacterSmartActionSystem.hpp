#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "spots/SmartObjectTag.hpp"

class IDiNode;
class SmartActionObject;
class SmartActionObjectBehaviour;

/// Lets an actor find, claim and use spots (see `SmartActionObject`), one at a time. When the action ends, the spot is
/// free again.
class CharacterSmartActionSystem final : public Component, public ISaveable {
public:
    DESCRIBED(CharacterSmartActionSystem);
    struct SaveData {
        std::string ClaimedObjectID; ///< id of the spot at which the actor goes on after a restart; empty = none
        bool IsActionRunning = false;
        DESCRIBED(SaveData);
    };

    /// Any fitting spot within the radius, not always the nearest. `filterObjectTags`: the kinds that fit; null = all,
    /// an empty list = none.
    SmartActionObject* FindSmartActionObject(float radius, std::string_view filterGoTag, LayerMask filterMask,
                                             const SmartObjectTags* filterObjectTags, bool findClamed = false) const;
    bool ClaimSmartObject(SmartActionObject& obj);
    /// Begins the action of a claimed spot. If the spot refuses, the claim ends.
    bool StartAction(SmartActionObject& obj, SmartActionObjectBehaviour* customBehaviour = nullptr,
                     bool isLoaded = false);
    /// Interrupts the current action. Some spots don't allow that: then the action goes on.
    void InteruptCurrentAction();
    bool UnclaimCurrentObject();
    void UnclaimCurrentObjectVoid() { UnclaimCurrentObject(); }
    /// The actor forgets his spot. The spot stays claimed, and its action goes on.
    void ClearActiveObject();

    SmartActionActorTag ActorTag() const { return _actorTag; }
    Ref<SceneObject> ActorRoot() const { return _actorRoot; }
    Ref<SmartActionObject> ClaimedObject() const { return _claimedObject; }
    /// True once the spot that the actor had in the save has woken.
    bool IsLoaded() const { return _isLoaded; }
    /// Whether he still holds that spot.
    bool IsLoadedObjectClaimed() const { return _isLoadedObjectClaimed; }

    std::string Save() override;

protected:
    void OnWake() override;
    void OnDisabled() override;
    void OnDestroyed() override { LeaveSpot(); }

private:
    void LeaveSpot();
    void OnObjectAdd(SmartActionObject& spot);

    bool _unclaimOnDisable = true; ///< false: while he is switched off, his spot stays his
    Ref<SceneObject> _actorRoot;
    SmartActionActorTag _actorTag = SmartActionActorTag::Player;

    Ref<SmartActionObject> _claimedObject;
    Ref<IDiNode> _node;
    SaveData _loadedData;
    bool _isLoaded = false, _isLoadedObjectClaimed = false;
};

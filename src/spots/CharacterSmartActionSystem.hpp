#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "spots/SmartObjectTag.hpp"

class IDiNode;
class SmartActionObject;
class SmartActionObjectBehaviour;

/// Through it an actor finds, claims and uses spots, one at a time. When the action ends he holds nothing.
class CharacterSmartActionSystem final : public Component, public ISaveable {
public:
    DESCRIBED(CharacterSmartActionSystem);
    struct SaveData {
        std::string ClaimedObjectID; ///< empty = he is in no action that is saved
        bool IsActionRunning = false;
        DESCRIBED(SaveData);
    };

    /// The first spot that the query tells, not the nearest. No tags = of any kind; an empty list = none.
    SmartActionObject* FindSmartActionObject(float radius, std::string_view filterGoTag, LayerMask filterMask,
                                             const SmartObjectTags* filterObjectTags, bool findClamed = false) const;
    bool ClaimSmartObject(SmartActionObject& obj);
    /// Begins the action of a spot. When the spot refuses, he lets it go.
    bool StartAction(SmartActionObject& obj, SmartActionObjectBehaviour* customBehaviour = nullptr,
                     bool isLoaded = false);
    /// Interrupts without force: some actions go on.
    void InteruptCurrentAction();
    bool UnclaimCurrentObject();
    void UnclaimCurrentObjectVoid() { UnclaimCurrentObject(); }
    /// Only forgets the spot, and tells it nothing.
    void ClearActiveObject();

    SmartActionActorTag ActorTag() const { return _actorTag; }
    SceneObject* ActorRoot() const { return _actorRoot.Get(); }
    SmartActionObject* ClaimedObject() const { return _claimedObject.Get(); }
    /// Whether the spot of his record has been found.
    bool IsLoaded() const { return _isLoaded; }
    /// Whether he still holds the spot of his record.
    bool IsLoadedObjectClaimed() const { return _isLoadedObjectClaimed; }

    std::string Save() override;

protected:
    void OnWake() override;
    void OnDisabled() override;

private:
    void OnObjectAdd(SmartActionObject& spot);

    bool _unclaimOnDisable = true;
    Ref<SceneObject> _actorRoot;
    SmartActionActorTag _actorTag = SmartActionActorTag::Player;

    Ref<SmartActionObject> _claimedObject;
    Ref<IDiNode> _node;
    SaveData _loadedData;
    bool _isLoaded = false, _isLoadedObjectClaimed = false;
};

/*
 * Compares the body's speed with a small threshold in each frame, and touches the attributes only
 * when the answer changes.
 */
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"

/// Holds the tag `CharacterIsMoving` while its character moves.
class Character_MovementTags final : public Component {
public:
    DESCRIBED(Character_MovementTags);

protected:
    void OnWake() override
    {
        const IDiNode& node = IDiNode::Of(Owner());
        _movementModule = node.Get<MovementEngine>();
        _gameplayAttributes = node.Get<GameplayAttributes>();
    }
    void OnFrame() override
    {
        constexpr float slowest = 0.01f; // metres a second
        const bool isMoving = _movementModule->GetRigidbodySpeed() > slowest;
        // Stores the new state and compares the old one with it. Speeds of 0, 0.5, 0.6 and 0 thus
        // lead to one `AddTag` and one `RemoveTag`.
        if (std::exchange(_hasVelocity, isMoving) == isMoving) return;
        if (isMoving)
            _gameplayAttributes->AddTag(GameplayTag::CharacterIsMoving);
        else
            _gameplayAttributes->RemoveTag(GameplayTag::CharacterIsMoving);
    }

private:
    Ref<MovementEngine> _movementModule;
    Ref<GameplayAttributes> _gameplayAttributes;
    // Starts as false because no tag has been added yet, so the first change can only be an
    // `AddTag`.
    bool _hasVelocity = false;
};
DESCRIBE(Character_MovementTags) {}

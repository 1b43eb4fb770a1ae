#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/states/Condition.hpp"

/// Lets a character's state machine go on while he holds all these tags.
class HasTags final : public Kernel::Condition {
public:
    DESCRIBED(HasTags);
    void Awake(Ref<IDiNode> node) override { _attrs = node->Get<GameplayAttributes>(); }

protected:
    bool Decide() override { return _attrs->HasTags(_tags); }

private:
    GameplayTags _tags;

    Ref<GameplayAttributes> _attrs;
};
DESCRIBE(HasTags) { FIELDS(_tags); }

#include "crafting/workshop/UICraftTable.hpp"
#include "quests/actions/GameAction.hpp"
#include "ui/UIManager.hpp"

/// Closes the workshop's window after the step is passed.
class CloseCraftTable final : public GameAction {
public:
    DESCRIBED(CloseCraftTable);

    void FireAction() override
    {
        if (const Ref table = UIManager::GetModule<UICraftTable>())
            Tween::Call(*table, _delay, [table] { table->Hide(); }).Unscaled();
    }

private:
    float _delay = 0; ///< unscaled seconds
};
DESCRIBE(CloseCraftTable) { FIELDS(_delay); }

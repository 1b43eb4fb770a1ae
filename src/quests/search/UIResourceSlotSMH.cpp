#include "kernel/services/DiNodeExternal.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

/// Shows the player where he gets the item of a tile.
class UIResourceSlotSMH final : public Component {
public:
    DESCRIBED(UIResourceSlotSMH);
    SceneEvent<> onSMH; ///< raised when the camera shows him a source

    void Find()
    {
        if (_findResources && _findResources->FindAndFocusResource({_slot->Info().item.Get()})) onSMH();
    }

protected:
    void OnWake() override { _findResources = DiNodeExternal::Get<Player_FindResources>(); }

private:
    Ref<UIResourceSlot> _slot;

    Ref<Player_FindResources> _findResources;
};
DESCRIBE(UIResourceSlotSMH)
{
    FIELDS(onSMH, _slot);
    OPERATIONS(Find);
}

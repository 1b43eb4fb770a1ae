/*
 * Keeps a set of tiles in step with a list of infos. `UpdateSlots` looks up each key among the
 * tiles it holds, copies the template where none is found, and then fills the tile either way.
 */
#include "ui/widgets/UIResourceSlots.hpp"
#include "engine/canvas/layout/GridLayout.hpp"
#include <algorithm>

DESCRIBE(UIResourceSlots)
{
    FIELDS(_slotTemplate, _gridLayout);
    OPERATIONS(Clear);
}

void UIResourceSlots::UpdateSlots(const std::vector<UIResourceSlot::UIResourceSlotInfo>& infos,
                                  std::optional<Vector2> gridSpacing, bool needClear)
{
    if (gridSpacing) _gridLayout->SetSpacing(*gridSpacing);
    if (needClear) Clear();
    for (const UIResourceSlot::UIResourceSlotInfo& info : infos) {
        UIResourceSlot* slot = nullptr;
        if (!IsHasSlotFromKey(info.key, slot)) {
            slot = _slotTemplate->Owner().Copy(&Owner()).GetComponent<UIResourceSlot>();
            _slots.push_back(slot);
        }
        // This also stores the key in a new tile, so a key that comes twice in `infos` finds the
        // same tile the second time, and the later info wins.
        slot->SetInfo(info, true);
    }
}

void UIResourceSlots::Clear()
{
    _slots.clear();
    // Removes all children of this object, not just the tiles in `_slots`.
    Owner().DestroyChildrenNow();
}

bool UIResourceSlots::IsHasSlotFromKey(const std::string& key, UIResourceSlot*& slot) const
{
    const auto found = std::find_if(_slots.begin(), _slots.end(), [&key](const Ref<UIResourceSlot>& held) {
        // An empty reference is passed over, since it has no key to read.
        return held && held->Info().key == key;
    });
    slot = found == _slots.end() ? nullptr : found->Get();
    return slot != nullptr;
}

int UIResourceSlots::SlotsCount() const
{
    return int(std::count_if(_slots.begin(), _slots.end(),
                             [](const Ref<UIResourceSlot>& slot) { return slot && slot->Owner().IsActive(); }));
}

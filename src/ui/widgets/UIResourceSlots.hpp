#pragma once
#include "ui/widgets/UIResourceSlot.hpp"
#include <optional>

class GridLayout;

/// A grid of tiles that is told what to show and keeps its tiles as long as their keys come again.
class UIResourceSlots final : public Component {
public:
    DESCRIBED(UIResourceSlots);

    /// Tiles of other keys stay as they are, unless `needClear` makes all of them anew.
    void UpdateSlots(const std::vector<UIResourceSlot::UIResourceSlotInfo>& infos,
                     std::optional<Vector2> gridSpacing = {}, bool needClear = false);
    void Clear(); ///< whatever stands in the grid
    bool IsHasSlotFromKey(const std::string& key, UIResourceSlot*& slot) const;
    int SlotsCount() const; ///< without those that are switched off

private:
    Ref<UIResourceSlot> _slotTemplate;
    Ref<GridLayout> _gridLayout;

    std::vector<Ref<UIResourceSlot>> _slots;
};

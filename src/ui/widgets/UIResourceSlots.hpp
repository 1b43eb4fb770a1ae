#pragma once
#include "ui/widgets/UIResourceSlot.hpp"
#include <optional>

class GridLayout;

/// A grid of tiles, one for each key. Showing a key again only updates its tile.
class UIResourceSlots final : public Component {
public:
    DESCRIBED(UIResourceSlots);

    /// Makes or updates a tile for each of `infos`. All other tiles stay, unless `needClear` removes them first.
    void UpdateSlots(const std::vector<UIResourceSlot::UIResourceSlotInfo>& infos,
                     std::optional<Vector2> gridSpacing = {}, bool needClear = false);
    void Clear();
    bool IsHasSlotFromKey(const std::string& key, UIResourceSlot*& slot) const;
    int SlotsCount() const; ///< counts only tiles that are switched on

private:
    Ref<UIResourceSlot> _slotTemplate;
    Ref<GridLayout> _gridLayout;

    std::vector<Ref<UIResourceSlot>> _slots;
};

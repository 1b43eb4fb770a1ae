#pragma once
#include "engine/object/Component.hpp"
#include <optional>

class CommonItem;
class UIResourceList;
class UIResourceListSortingConfig;

/// Keeps the rows of the `UIResourceList` in order. When the list is too long to be seen at once, a row whose amount
/// changes is pinned at the top for a while. Rows that were pinned before it stay above it.
class UIResourceListSorting final : public Component {
public:
    DESCRIBED(UIResourceListSorting);
    static constexpr int order = 1; ///< wakes after the list has made its rows

    /// Pins the rows of these items. If a row is pinned already, its time starts again. `overrideTime`: seconds; -1 =
    /// until `ResetToPriority`.
    void UpdateSorting(const std::vector<CommonItem*>& items, std::optional<float> overrideTime = {});
    /// Releases the rows of these items.
    void ResetToPriority(const std::vector<CommonItem*>& items);

protected:
    void OnWake() override;
    void OnFirstFrame() override { Sort(); }
    void OnFrame() override;

private:
    struct Pin {
        Ref<CommonItem> item;
        float secondsLeft; ///< -1 = stays until `ResetToPriority`
    };
    void PinItem(CommonItem* item, float seconds);
    void Release(const CommonItem* item);
    void Sort();
    std::size_t GetRank(const CommonItem* item) const;

    float _timePriority = 3; ///< seconds that a row stays pinned; below 0 = for good
    Ref<UIResourceList> _uiResourceList;
    Ref<UIResourceListSortingConfig> _config;

    std::vector<Pin> _priorityOrders; ///< the pinned rows, from the top down
};

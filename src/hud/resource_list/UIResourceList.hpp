#pragma once
#include "engine/object/Component.hpp"

class CharacterInventoryCollection;
class CommonItem;
class Element;
class InventoryElement;
class Mask;
class UIResourceListSortingConfig;
class UIResourceSlotPanel;
struct ChangeArgs;

/// What the player carries: a row for each item. `UIResourceListSorting` puts them in order.
class UIResourceList final : public Component {
public:
    DESCRIBED(UIResourceList);
    enum class ScrollType : int { ToFirst, ToElement };
    Event<CommonItem*> onUpdate; ///< passes the item whose amount has changed; none if it is no `CommonItem`

    Ref<Element> Pivot() const { return _pivot; } ///< the icons of new items fly to this point
    /// All rows, in the order in which they were made.
    const std::vector<Ref<UIResourceSlotPanel>>& Panels() const { return _panels; }
    UIResourceSlotPanel* FindPanel(const CommonItem* item) const;
    int CountSlots() const { return int(_panels.size()); }
    int CountShowSlots() const; ///< how many are in view at once; more on a screen held upright
    /// Called by the scroll view when the list moves: lets the edges fade while more rows lie below.
    void OnScrollUpdateSoftness();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void OnSlotChanged(const ChangeArgs& change);
    void AddPanel(InventoryElement* element);
    void ScrollAfterChange(const CommonItem* item);

    bool _scrollOnUpdate = true;
    Ref<UIResourceListSortingConfig> _sortingConfig;
    ScrollType _scrollType = ScrollType::ToFirst;
    int _smoothMask = 50;    ///< units over which the edges fade
    int _countShowSlots = 5; ///< how many rows are in view at once on a wide screen
    float _slotSize = 45;    ///< units for each of them; with some more than a row takes, a part of the next one shows
    Ref<Element> _panelsParent;
    Ref<UIResourceSlotPanel> _panelTemplate;
    Ref<Mask> _panelRectMask;
    Ref<Element> _scrollRectTransform; ///< the rows are only seen inside this element; the list sets its height
    Ref<Element> _pivot;

    Ref<CharacterInventoryCollection> _collection;
    std::vector<Ref<UIResourceSlotPanel>> _panels;
};
ENUM_NAMES(UIResourceList::ScrollType, ToFirst, ToElement)

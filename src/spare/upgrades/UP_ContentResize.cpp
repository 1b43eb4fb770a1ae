/*
 * A content update of the panel leads, 0.01 unscaled seconds later, to a resize of the entries in
 * `_datas`. An entry counts the active children of the price or lock container, multiplies that by
 * the size of one slot and fits its background as a column or a row. The first resize records the
 * layout it finds as the start, and later ones measure against that record. A reset puts the
 * recorded layout back and forgets it, so the next resize records anew.
 */
#include "engine/canvas/Element.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include <algorithm>

/// Fits a panel's background and button to the number of its slots, where no layout does that.
class UP_ContentResize final : public Component {
public:
    DESCRIBED(UP_ContentResize);
    class ResizeData {
    public:
        DESCRIBED(ResizeData);
        void Resize(std::optional<int> overrideCount, const UpgradePanel& panel);
        void ResetData();

    private:
        void FitColumn(float slotHeight, int count);
        void FitRow(float slotWidth, int count);
        void Restore();

        UpgradePanel::Status status = UpgradePanel::Status::Default; ///< `Default`: to the price; else to the locks
        Ref<Element> back;
        Ref<Element> button; ///< may be missing

        struct Start {
            Vector2 position, size, buttonPosition;
        };
        // Empty until the first `Resize` and again after `ResetData`. The fitting methods and
        // `Restore` read it unchecked, so they may run only while it is set.
        std::optional<Start> _start;
    };

    void Resize(std::optional<int> count, const UpgradePanel& panel)
    {
        for (ResizeData& data : _datas) data.Resize(count, panel);
    }
    void ResizeDefault() { Resize({}, *_upgradePanel); }
    void ResetData()
    {
        for (ResizeData& data : _datas) data.ResetData();
    }

protected:
    void OnWake() override
    {
        ResetData();
        // The children are counted when the wait ends, not at the event, so slots switched on or
        // off in between are taken into account.
        _upgradePanel->onUpdateContent.Add(
            this, [this] { Tween::Call(*this, 0.01f, [this] { ResizeDefault(); }).Unscaled(); });
    }

private:
    std::vector<ResizeData> _datas;
    Ref<UpgradePanel> _upgradePanel;
};

DESCRIBE(UP_ContentResize::ResizeData) { FIELDS(status, back, button); }
DESCRIBE(UP_ContentResize)
{
    FIELDS(_datas, _upgradePanel);
    OPERATIONS(ResizeDefault, ResetData);
}

void UP_ContentResize::ResizeData::Resize(std::optional<int> overrideCount, const UpgradePanel& panel)
{
    // Recorded once only: a second recording would take an already stretched background for the
    // start.
    if (!_start)
        _start = {back->GetAnchoredPosition(), back->GetSize(), button ? button->GetAnchoredPosition() : Vector2()};
    const bool isPrice = status == UpgradePanel::Status::Default;
    const SceneObject& container = isPrice ? *panel.RequiredResource()->Content() : *panel.LockContent();
    const UP_ResourceSlot& slot = isPrice ? *panel.RequiredResource()->Slot() : *panel.LockSlot();
    // A given count wins even if it is 0.
    const int count = overrideCount.value_or(std::ranges::count_if(container.GetChildren(), &SceneObject::IsActive));

    if (slot.GetSide() == UP_ResourceSlot::Side::Vertical)
        FitColumn(slot.Size().y, count);
    else
        FitRow(slot.Size().x, count);
    // Comes after the fitting, since the button copies the width that the background has by then.
    if (button) button->SetSize({back->GetSize().x, button->GetSize().y});
}

void UP_ContentResize::ResizeData::FitColumn(float slotHeight, int count)
{
    const float height = slotHeight * float(count);
    // With a start height of 200 and slots of 80, two slots need 160 and the start layout returns.
    // Four need 320: the background moves to (200 - 320) / 2 = -60 and the button to 80 - 320 =
    // -240.
    if (height <= _start->size.y) return Restore();
    back->SetSize({back->GetSize().x, height});
    back->SetAnchoredPosition({back->GetAnchoredPosition().x, (_start->size.y - height) / 2});
    if (button) button->SetAnchoredPosition({button->GetAnchoredPosition().x, slotHeight - height});
}

void UP_ContentResize::ResizeData::FitRow(float slotWidth, int count)
{
    constexpr float marginOfOne = 50, leastWidth = 100;
    back->SetAnchoredPosition(_start->position);
    // The margin counts only below two slots. At a slot width of 80, one slot gives 80 + 50 = 130
    // and three give 240, while none gives 50, which is raised to 100.
    back->SetSize({std::max(slotWidth * float(count) + (count < 2 ? marginOfOne : 0), leastWidth), back->GetSize().y});
}

void UP_ContentResize::ResizeData::Restore()
{
    back->SetSize(_start->size);
    back->SetAnchoredPosition(_start->position);
    if (button) button->SetAnchoredPosition(_start->buttonPosition);
}

void UP_ContentResize::ResizeData::ResetData()
{
    if (_start) Restore();
    _start.reset();
}

#include "engine/canvas/Group.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/panel/requirements/UiQuestPanel_CounterPanel_Slot.hpp"

/// The row below the quest panel that counts down the items which a step still needs. Where it asks for several things,
/// such as a pump and its pipes, they come one after another.
class UiQuestPanel_CounterPanel final : public Component {
public:
    DESCRIBED(UiQuestPanel_CounterPanel);

protected:
    void OnWake() override;

private:
    using Slot = UiQuestPanel_CounterPanel_Slot;
    static constexpr float fadeTime = 0.15f;

    void StartCounter();
    void OnShow(QuestResourcesRequirment& group);
    void OnHide();
    void OnPreComplete();
    void SetRequiredResources(QuestResourcesRequirment& group);
    void UpdateContent();

    Ref<SceneObject> _slotsParent; ///< items for which it has no slot are not shown
    Ref<Group> _canvasGroup;       ///< stands on a child: this object stays on, to hear the panel
    Ref<UIQuestInfo> _questInfo;

    std::vector<Ref<Slot>> _slots;
    Ref<QuestResourcesRequirment> _openingObjectGroup;
};
DESCRIBE(UiQuestPanel_CounterPanel) { FIELDS(_slotsParent, _canvasGroup, _questInfo); }

void UiQuestPanel_CounterPanel::OnWake()
{
    for (Slot* slot : _slotsParent->GetComponentsInChildren<Slot>(SceneObject::Search::All)) _slots.push_back(slot);
    _questInfo->OnShow.Add(this, &UiQuestPanel_CounterPanel::StartCounter);
    _questInfo->onScreenClose.Add(this, &UiQuestPanel_CounterPanel::OnHide);
}

void UiQuestPanel_CounterPanel::StartCounter()
{
    using Group = QuestResourcesRequirment;
    auto* group = _questInfo->FindRequirement<Group>(
        [](const Group& each) { return !each.IsComplete() && each.requiredResources().GetSlotsCount() > 0; });
    // One that is still empty fills when its place is found.
    if (!group) group = _questInfo->FindRequirement<Group>([](const Group& each) { return !each.IsComplete(); });
    group ? OnShow(*group) : OnHide();
}

void UiQuestPanel_CounterPanel::OnShow(QuestResourcesRequirment& group)
{
    _canvasGroup->Owner().SetActive(true);
    Require<Element>().SetInLayout(true);
    Tween::KillAllOf(*_canvasGroup);
    Tween::Alpha(*_canvasGroup, 1, fadeTime).From(0);
    SetRequiredResources(group);
}

void UiQuestPanel_CounterPanel::OnHide()
{
    Require<Element>().SetInLayout(false);
    Tween::KillAllOf(*_canvasGroup);
    Tween::Alpha(*_canvasGroup, 0, fadeTime).OnComplete([group = _canvasGroup] { group->Owner().SetActive(false); });
}

void UiQuestPanel_CounterPanel::OnPreComplete()
{
    OnHide();
    Tween::Call(*this, fadeTime, [this] {
        if (_questInfo->IsShowed()) StartCounter(); // else it starts with the panel
    });
}

void UiQuestPanel_CounterPanel::SetRequiredResources(QuestResourcesRequirment& group)
{
    if (_openingObjectGroup) {
        _openingObjectGroup->onRemainedChanged.Remove(this, &UiQuestPanel_CounterPanel::UpdateContent);
        _openingObjectGroup->onPreComplete.Remove(this, &UiQuestPanel_CounterPanel::OnPreComplete);
        _openingObjectGroup->onUpdateNeeded.Remove(this, &UiQuestPanel_CounterPanel::StartCounter);
    }
    _openingObjectGroup = &group;
    group.onRemainedChanged.Add(this, &UiQuestPanel_CounterPanel::UpdateContent);
    group.onPreComplete.Add(this, &UiQuestPanel_CounterPanel::OnPreComplete);
    group.onUpdateNeeded.Add(this, &UiQuestPanel_CounterPanel::StartCounter);

    for (const auto& slot : _slots) slot->OnReset();
    UpdateContent();
}

void UiQuestPanel_CounterPanel::UpdateContent()
{
    const auto& required = _openingObjectGroup->requiredResources().GetSlots();
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        _slots[i]->Owner().SetActive(i < required.size());
        if (i >= required.size()) continue;
        const int remaining = _openingObjectGroup->remainedResources().GetElementsCount(required[i]->element);
        _slots[i]->UpdateContent(std::max(0, remaining), std::max(0, required[i]->amount), *required[i]->element);
    }
}

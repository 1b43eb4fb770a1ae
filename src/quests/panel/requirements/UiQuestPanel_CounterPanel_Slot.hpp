#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

class Button;
class Image;
class InventoryElement;
class QuestPanelSlotClickCommand;
class Text;

/// One item in the quest panel's counter row: how many are still missing. A tap shows where to get them.
class UiQuestPanel_CounterPanel_Slot final : public Component {
public:
    DESCRIBED(UiQuestPanel_CounterPanel_Slot);
    /// Forgets all that the slot has shown, and switches it off.
    void OnReset();
    void UpdateContent(int remaining, int required, InventoryElement& item);

protected:
    void OnWake() override;

private:
    static constexpr float restScale = 1.2f;

    void ShowItem(InventoryElement& item);
    void ShowRequired(int required) const;
    void ShowRemaining(int remaining);
    void PlayComplete() const;
    void PlayIncomplete() const;
    void TintLabel(Color color) const;

    std::shared_ptr<QuestPanelSlotClickCommand> _clickCommand;
    bool _showCompleteMarker = false; ///< when there are enough: true = shows a tick, false = turns the label green
    bool _bounceOnComplete = false;
    bool _showOnlyRequiredCount = false; ///< always shows how many are needed, and does not count down
    Ref<Text> _label;
    Ref<Image> _resourceIcon, _counterCompleteMarker;
    Ref<SceneObject> _searchIcon;
    Ref<Button> _button;

    Ref<InventoryElement> _item;
    std::optional<int> _cacheRemainedCount; ///< the count that was shown last
    std::optional<Color> _labelBaseColor;   ///< the label's colour as authored
    Tween _tween;                           ///< the bounce at a new count
};

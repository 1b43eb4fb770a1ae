/*
 * Lists one row per preset and hands the edited rates back to the config. `Show` builds the rows
 * anew from the config's presets; `Save` lets each row read its text fields before it passes that
 * row's preset on.
 */
#include "ui/UIElement.hpp"
#include "ui/haptics/TapticDebugSlot.hpp"

/// The window in which a developer tunes the vibrations on the device.
class TapticDebugPopup final : public UIElement {
public:
    DESCRIBED(TapticDebugPopup);

    void Show() override
    {
        UIElement::Show();
        // The old rows are destroyed next, so `Save` must not find them here any more.
        _slots.clear();
        _content->DestroyChildrenNow();
        for (const TapticPreset& preset : _config->Presets()) {
            _slots.push_back(_slotTemplate->Owner().Copy(_content.Get()).GetComponent<TapticDebugSlot>());
            _slots.back()->Init(preset);
        }
    }
    void Hide() override
    {
        UIElement::Hide();
        Owner().SetActive(false);
    }
    void Save()
    {
        for (const Ref<TapticDebugSlot>& slot : _slots) {
            slot->OnValueChange();
            _config->SetPresets({slot->Preset()});
        }
    }

private:
    Ref<TapticConfig> _config;
    Ref<TapticDebugSlot> _slotTemplate;
    Ref<SceneObject> _content; ///< holds the rows

    std::vector<Ref<TapticDebugSlot>> _slots;
};
DESCRIBE(TapticDebugPopup)
{
    FIELDS(_config, _slotTemplate, _content);
    OPERATIONS(Save);
}

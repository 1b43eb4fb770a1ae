#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class ButtonAccessController;
class ConditionModule;
class UP_ResourceSlot;

/// A window in the world that lists conditions, with a button that works once all are met. It opens when the player
/// comes near, and needs a collider on the same object for that. Call `UpdateSlots` when a condition may have changed.
class UIConditionModule final : public Component {
public:
    DESCRIBED(UIConditionModule);
    Event<> OnShow;

    void Init();
    void UpdateSlots();
    void Show();
    void Hide();
    /// To be called when the button has done its work: closes the window for good.
    void Upgrade();

    bool IsDone() const { return _isDone; }
    bool IsHide() const { return _isHide; }
    float DistanceActivate() const { return _distanceActivate; }

protected:
    void OnFirstFrame() override;

private:
    bool _disableCountPanels = false;
    float _distanceActivate = 2; ///< metres from the player at which the window opens
    Ref<ConditionModule> _conditionModule;
    Ref<SceneObject> _content; ///< parent of the slots
    Ref<UP_ResourceSlot> _slotTemplate;
    Ref<ButtonAccessController> _button;
    float _scale = 1; ///< the window's scale while it is open

    bool _isInit = false, _isDone = false, _isHide = false;
    std::vector<Ref<UP_ResourceSlot>> _slots;
    Tween _scaling;
};

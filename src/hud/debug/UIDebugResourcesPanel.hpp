#pragma once
#include "engine/object/Component.hpp"

class DropDown;
class TextField;
class UIDebugResourceSlot;

/// The developer's list of all goods: a tap adds or removes one kind.
class UIDebugResourcesPanel final : public Component {
public:
    DESCRIBED(UIDebugResourcesPanel);
    void ClosePanel() { Owner().SetActive(false); }
    /// How many pieces a tap adds: 100 while "X100" is chosen. 0 = a tap removes all pieces.
    int GetTakeResourceMultiplier() const;

protected:
    void OnFirstFrame() override;

private:
    void InitItems();
    void UpdateFind(const std::string& findValue);

    Ref<DropDown> _takeResourceDropdown;
    Ref<TextField> _findField; ///< finds goods by a part of their name, typed in small letters
    Ref<SceneObject> _contentParent;
    Ref<UIDebugResourceSlot> _templateSlot;
};

#pragma once
#include "engine/object/SceneObject.hpp"

class Image;
class Text;
class UpgradeRecipe;

/// One of the two faces of an upgrade panel: the offer, or the bar of a level under way. Each has its widgets for a
/// level on sale, for a locked one, and for when all are bought.
class UpgradePanelState {
public:
    DESCRIBED(UpgradePanelState);
    enum class State : int { Expanded, Collapsed };
    enum class StateEnable : int { None, Show, Hide };

    /// Every widget may be missing, and several statuses may share one.
    struct StateStatus {
        enum class Status : int { Default, Lock, MaxLevel };

        Status status = Status::Default;
        bool isDisable = false;             ///< it shows nothing
        bool addLabelLevelRange = false;    ///< the next level reads "2/5"
        Ref<UpgradeRecipe> syncLevelRecipe; ///< its levels count into that total
        /// With both, the label is that text, with the name for "(\d+)" and "2/5" for "(\f+)".
        std::string addLabelText, localizationAddLabelText;
        bool useCustomLevelText = false; ///< these two stand for "lvl " and its key
        std::string currentLevelPrefixText, localizationCurrentLevelText;
        Ref<SceneObject> parent;
        Ref<Image> icon, backIcon;
        Ref<SceneObject> oneLine, twoLine; ///< the label without and with levels
        Ref<Image> arrowImage;
        Ref<Text> currentLevelText, nextLevelText, lvlText;
        std::vector<Ref<SceneObject>> infos; ///< go when a timer runs
        std::vector<Ref<Text>> labelText;
        DESCRIBED(StateStatus);
    };
    using Status = StateStatus::Status;

    explicit UpgradePanelState(State state = State::Expanded);

    State state;
    Ref<SceneObject> stateParent; ///< grows and shrinks with it

    Status CurrentStatus() const { return _currentStatus; }
    StateEnable GetStateEnable() const { return _stateEnable; }
    void SetStatus(Status status);
    const StateStatus& GetStateStatus(Status status) const;
    const StateStatus& GetCurrentStateStatus() const { return GetStateStatus(_currentStatus); }
    /// Hides the widgets of all statuses until the next `SetStatus`.
    void HideStatuses() { ShowOnly(nullptr); }

private:
    void ShowOnly(SceneObject* shown);

    StateStatus _defaultStatus, _lockStatus, _maxStatus;
    StateEnable _stateEnable = StateEnable::None; ///< `Show`: it is entered without any change to be seen
    Status _currentStatus = Status::Default;
};
ENUM_NAMES(UpgradePanelState::State, Expanded, Collapsed)
ENUM_NAMES(UpgradePanelState::StateEnable, None, Show, Hide)
ENUM_NAMES(UpgradePanelState::Status, Default, Lock, MaxLevel)

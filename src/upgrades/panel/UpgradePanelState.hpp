#pragma once
#include "engine/object/SceneObject.hpp"

class Image;
class Text;
class UpgradeRecipe;

/// One of the two faces of an upgrade panel: the offer, or the bar of a level under way. Each has widgets for three
/// cases: a level on sale, a locked level, all levels bought.
class UpgradePanelState {
public:
    DESCRIBED(UpgradePanelState);
    enum class State : int { Expanded, Collapsed };
    enum class StateEnable : int { None, Show, Hide };

    /// The widgets for one of the three cases. Each widget may be missing, and may serve several cases.
    struct StateStatus {
        enum class Status : int { Default, Lock, MaxLevel };

        Status status = Status::Default;
        bool isDisable = false;             ///< shows nothing in this status
        bool addLabelLevelRange = false;    ///< shows the next level as "2/5"
        Ref<UpgradeRecipe> syncLevelRecipe; ///< its levels count towards the total, the "5" in "2/5"
        /// If both texts are set, the label shows the translation for the key `localizationAddLabelText`. In that
        /// translation, "(\d+)" stands for the name, and "(\f+)" for levels such as "2/5".
        std::string addLabelText, localizationAddLabelText;
        /// Shows the first of the next two texts in place of "lvl "; the second is the key of its translation.
        bool useCustomLevelText = false;
        std::string currentLevelPrefixText, localizationCurrentLevelText;
        Ref<SceneObject> parent;
        Ref<Image> icon, backIcon;
        Ref<SceneObject> oneLine, twoLine; ///< `oneLine` has only the label, `twoLine` also the levels
        Ref<Image> arrowImage;
        Ref<Text> currentLevelText, nextLevelText, lvlText;
        std::vector<Ref<SceneObject>> infos; ///< hidden while a timer runs
        std::vector<Ref<Text>> labelText;
        DESCRIBED(StateStatus);
    };
    using Status = StateStatus::Status;

    explicit UpgradePanelState(State state = State::Expanded);

    State state;
    Ref<SceneObject> stateParent; ///< grows when this face appears, and shrinks when it goes

    Status CurrentStatus() const { return _currentStatus; }
    bool IsAlwaysShown() const { return _stateEnable == StateEnable::Show; }
    void SetStatus(Status status);
    const StateStatus& GetStateStatus(Status status) const;
    const StateStatus& GetCurrentStateStatus() const { return GetStateStatus(_currentStatus); }
    /// Hides the widgets of all statuses until the next `SetStatus`.
    void HideStatuses() { ShowOnly(nullptr); }

private:
    void ShowOnly(SceneObject* shown);

    StateStatus _defaultStatus, _lockStatus, _maxStatus;
    StateEnable _stateEnable = StateEnable::None; ///< `Show`: this face stays while the other one is shown
    Status _currentStatus = Status::Default;
};
ENUM_NAMES(UpgradePanelState::State, Expanded, Collapsed)
ENUM_NAMES(UpgradePanelState::StateEnable, None, Show, Hide)
ENUM_NAMES(UpgradePanelState::Status, Default, Lock, MaxLevel)

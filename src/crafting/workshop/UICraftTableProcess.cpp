/*
 * Shows on a sign what the workshop is doing. Events of the workshop and its places lead to
 * `UpdateState`, which turns the counts of crafts into candidate states and lets `SetState` keep
 * the one with the lowest priority number. Two things hold this back: `_frozen`, which blocks
 * `SetState`, and `_countsAtStart`, which stops `UpdateState` until a count differs. Opening the
 * window clears both.
 */
#include "config/tables/CellText.hpp"
#include "crafting/signs/CraftSignSound.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/UIManager.hpp"

/// The sign over the workshop. A scene may freeze it in one state, until the player opens the window.
class UICraftTableProcess final : public CraftSign, public ISaveable {
public:
    DESCRIBED(UICraftTableProcess);
    static constexpr int order = 1; ///< the workshop has loaded by its first frame

    struct SaveData {
        bool isInstantState = false;
        State instantState = State::Afk;
        DESCRIBED(SaveData);
    };

    void UpdateState() override
    {
        // Each update starts the contest afresh; otherwise a look with a low number would not give
        // way to one with a higher number.
        _priorityId = noPriority;
        if (!_uiCraftTable || _countsAtStart == CountCrafts()) return;
        // An empty optional equals no counts, so after the first change the start state does not
        // come back, even if the counts do.
        _countsAtStart.reset();
        for (const State state : GetStates(CountCrafts())) SetState(state);
    }

    void SetState(State state)
    {
        const StateData* const look = _frozen.isInstantState ? nullptr : FindLook(state);
        // A lower number wins and a tie goes to the later state: after priority 2, a 3 is ignored,
        // while a 2 or a 1 replaces it.
        if (!look || (_priorityId >= 0 && look->priorityId > _priorityId)) return;
        ApplyLook(*look);
        _priorityId = look->priorityId;
        _uiCraftTableProcessSound->PlaySound(state);
        onChangeState(state);
        if (_enableLogs) Log::Error("state = " + CellText::Write(state));
    }

    /// Shows this state and freezes.
    void SetInstantState(State state)
    {
        SetState(state);
        // Set after `SetState`, which does nothing while frozen.
        _frozen = {true, state};
    }
    void ReleaseInstantState()
    {
        _frozen = {};
        _countsAtStart.reset();
    }

    // `_uiCraftTable` is looked up only after `_frozen` has been loaded, so until then no record
    // of mere defaults is written.
    std::string Save() override { return _isSave && _uiCraftTable ? WriteRecord(_frozen) : ""; }
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override
    {
        CraftSign::OnWake();
        if (_isSave) SaveableExtension::SetKey(*this, "ui_craft_table_process");
    }

    // Before the first frame `_uiCraftTable` is not set yet, so this only resets the priority.
    void OnEnabled() override { UpdateState(); }

    void OnFirstFrame() override
    {
        if (_isSave) SaveableExtension::LoadData(*this, _frozen);
        // Applied directly, since `SetState` refuses while frozen; hence no sound and no
        // `onChangeState`.
        if (const auto* const look = _frozen.isInstantState ? FindLook(_frozen.instantState) : nullptr)
            ApplyLook(*look);
        _uiCraftTable = UIManager::GetModule<UICraftTable>();
        if (_uiCraftTable) Listen(*_uiCraftTable);
        if (!_setStateOnStart) return UpdateState();
        SetState(_stateOnStart);
        if (_uiCraftTable) _countsAtStart = CountCrafts();
    }

private:
    static constexpr int noPriority = -1;

    Counts CountCrafts() const
    {
        const UICraftTable& table = *_uiCraftTable;
        return {table.CountProcessCraft(), table.CountCompleteCraft(), table.CountEmptyCraft(),
                int(table.RecipeSlots().size())};
    }

    void Listen(UICraftTable& table)
    {
        constexpr auto update = &UICraftTableProcess::UpdateState;
        // Added ahead of `update`, which cannot change the sign while it is still frozen.
        table.onShow.Add(this, &UICraftTableProcess::ReleaseInstantState);
        for (Event<>* change : {&table.onShow, &table.onShowEnd, &table.onHide, &table.onClick})
            change->Add(this, update);
        table.onUnlock.Add(this, update);
        for (const auto& slot : table.RecipeSlots()) {
            for (auto* change : {&slot->onStart, &slot->onEnd, &slot->onComplete, &slot->onSkip})
                change->Add(this, update);
            slot->onGet.Add(this, update);
        }
    }

    bool _isSave = false;          ///< it stays frozen across a restart
    bool _setStateOnStart = false; ///< shows `_stateOnStart` until the crafts change or the window opens
    State _stateOnStart = State::Afk;
    bool _enableLogs = false;
    Ref<UICraftTableProcessSound> _uiCraftTableProcessSound;

    Ref<UICraftTable> _uiCraftTable;
    int _priorityId = noPriority;         ///< the priority of the look that this update has applied last
    std::optional<Counts> _countsAtStart; ///< set while it still shows `_stateOnStart`
    SaveData _frozen;
};
DESCRIBE(UICraftTableProcess::SaveData) { FIELDS(isInstantState, instantState); }
DESCRIBE(UICraftTableProcess)
{
    FIELDS(_isSave, _setStateOnStart, _stateOnStart, _enableLogs, _uiCraftTableProcessSound);
    OPERATIONS(SetState, SetInstantState, ReleaseInstantState);
}

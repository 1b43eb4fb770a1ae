#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class CraftTableSlot;
class UICraftTable;

/// Keeps the workshop going while its window is switched off: sets it up, saves it, and unlocks its recipes. It stands
/// on an object that is never switched off, and is found through `DiNodeExternal`.
class CraftTableInit final : public Component, public ISaveable {
public:
    DESCRIBED(CraftTableInit);

    struct SaveDataSlot {
        std::string key; ///< name of the recipe
        bool isUnlock = false, isOneCraft = false;
        int countCraft = 0;
        bool showNewMarker = false;
        int timer = -1;
        DESCRIBED(SaveDataSlot);
    };
    struct SaveDataRecipeSlot {
        bool isCraft = false, isPause = false;
        std::string recipe;
        float remainingTime = 0, allTime = 0; ///< seconds, without fractions
        std::string timestamp;                ///< when the game was saved
        std::string timestampTimerString = {};
        int secondsSkipped = 0, gemsConsumedForSkip = 0;
        DESCRIBED(SaveDataRecipeSlot);
    };
    struct SaveDataNew {
        std::vector<SaveDataSlot> dataSlots;
        std::vector<SaveDataRecipeSlot> dataRecipeSlots;
        DESCRIBED(SaveDataNew);
    };

    Event<> onLoad; ///< raised in the first frame, even without a record
    bool IsLoad() const { return _isLoad; }

    std::string Save() override;
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override;
    void OnFirstFrame() override { Load(); }
    void OnFrame() override;

private:
    void Load();
    void LoadRecipes(const std::vector<SaveDataSlot>& rows) const;
    void LoadCrafts(const std::vector<SaveDataRecipeSlot>& rows) const;
    CraftTableSlot* FindEntry(const SaveDataRecipeSlot& row, std::size_t index) const;

    Ref<UICraftTable> _uiCraftTable;

    bool _isLoad = false;
};

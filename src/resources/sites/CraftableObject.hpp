#pragma once
#include "engine/object/Component.hpp"
#include "resources/sites/ICraftable.hpp"
#include "save/ISaveable.hpp"

/// A build site: a place in the world that is complete when the player has brought what its recipe needs.
class CraftableObject final : public Component, public ICraftable, public ISaveable {
public:
    DESCRIBED(CraftableObject);
    struct SaveStruct {
        std::vector<CraftRecipe::SaveRange> range;
        bool done = false;
        bool IsSound() const;
        DESCRIBED(SaveStruct);
    };
    Event<float> onProgressChanged; ///< raised before `onResourcesChanged`
    Event<> onRemainedChanged;      ///< raised after `onResourcesChanged`
    Event<> onCraftCompleted;       ///< also raised when a save restores the site as complete

    const CraftRecipe& recipe() const { return _recipe; }
    /// Starts the site again, with this recipe.
    void SetRecipe(const CraftRecipe& recipe);
    void SetInteractable(bool value) { _interactable = value; }
    /// Completes the site, whatever is missing, and without `onCraftCompleted`.
    void SetComplete();

    int GetRequiredResourcesNonAlloc(std::vector<RequiredResourceInfo>& list) const override;
    void AddResource(const CommonItem& resource, int count) override { _recipe.AddResource(resource, count); }
    SceneObject& GetResourceEnterPoint() const override { return _enterPoint ? *_enterPoint : Owner(); }
    Vector3 GetOffsetEnterPoint() const override { return {}; }
    bool IsCraftComplete() const override { return _isCraftComplete; }
    bool Interactable() const override { return _interactable; }

    float Progress() const { return _recipe.GetRecipeProgress(); }
    /// Whether it was completed in an earlier run of the game.
    bool IsCompleteWithSaves() const { return _isCompleteWithSaves; }

    std::string Save() override;
    void LoadData();
    /// Makes the site load as complete, whatever its record says. To be called before it wakes.
    void OverrideSaveAsComplete() { _loadsAsComplete = true; }

protected:
    void OnWake() override;

private:
    void OnResourceChanged(const RequiredResourceInfo& info);
    void OnCraftComplete();
    void Close();

    // Authored
    bool _interactable = true;  ///< false: the player pours nothing into it
    bool _needLoadSaves = true; ///< false: the site is empty again at each start and after each trip
    bool _disableAtComplete = true;
    bool _debug = false; ///< logs at each save whether the site is complete
    CraftRecipe _recipe;
    Ref<SceneObject> _enterPoint; ///< where poured items fly to; none = the site itself

    bool _isCraftComplete = false;
    bool _isCompleteWithSaves = false;
    bool _loadsAsComplete = false;
};

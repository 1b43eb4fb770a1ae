/*
 * Stores the arguments of `SetTutorial` together with the active flag, and calls it again in the
 * first frame after a restart. The step reached is not stored, as `Play` works it out from the
 * crafts under way.
 */
#include "crafting/workshop/CraftTableTutorialService.hpp"
#include "engine/data/Assets.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Lets the tutorial beside it outlast a restart.
class CraftTableTutorialSave final : public Component, public ISaveable {
public:
    DESCRIBED(CraftTableTutorialSave);

    struct SaveData {
        bool isTutorial = false, hasFreeSkip = false;
        CraftTableTutorialService::TypeTutorial typeTutorial{};
        std::string recipeName;
        DESCRIBED(SaveData);
    };

    std::string Save() override
    {
        const CraftTableTutorialService& tutorial = Require<CraftTableTutorialService>();
        return WriteRecord(SaveData{tutorial.IsTutorial(), tutorial.HasFreeSkip(), tutorial.GetTypeTutorial(),
                                    tutorial.Recipe() ? tutorial.Recipe()->name : ""});
    }
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override { SaveableExtension::SetKey(*this, "ui_craft_table_tutorial"); }

    void OnFirstFrame() override
    {
        SaveData saved;
        // A tutorial that had ended was saved with `isTutorial` false, and is not started again.
        if (!SaveableExtension::LoadData(*this, saved) || !saved.isTutorial) return;
        // This also arms the gift of ingredients again, so the next opening tops up what is
        // lacking, unless the craft already runs.
        Require<CraftTableTutorialService>().SetTutorial(Assets::Find<UpgradeRecipe>(saved.recipeName),
                                                         saved.hasFreeSkip, saved.typeTutorial);
    }
};
DESCRIBE(CraftTableTutorialSave::SaveData) { FIELDS(isTutorial, hasFreeSkip, typeTutorial, recipeName); }
DESCRIBE(CraftTableTutorialSave) {}

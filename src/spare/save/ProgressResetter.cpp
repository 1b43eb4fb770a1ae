/*
 * Compares the version that `AppVersion` reports with the running one and, if they differ, has the
 * scene's save service reset the game save.
 */
#include "engine/data/GameFile.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveService.hpp"
#include "save/scenes/AppVersion.hpp"
#include <algorithm>

/// Lets its scene begin anew after an update of the game, at each start until the new version has saved.
class ProgressResetter final : public Component {
public:
    DESCRIBED(ProgressResetter);
    // Places this component ahead of the save service in the waking order.
    static constexpr int order = SaveService::order - 10;

    void ResetWorldProgress()
    {
        const std::string previous = AppVersion::app_version();
        const std::string& running = GameFile::Get().version;
        // Any difference counts, so going back to an older version resets too.
        if (previous == running) return;
        // The list names versions the player comes from, not those he arrives at: with "1.2" in
        // it, the step from 1.2 to 1.3 keeps the progress.
        if (std::ranges::find(ExceptVersions, previous) != ExceptVersions.end())
            return Log::Info("Не сбрасываем прогресс уровня потому что прошлая версия в списке исключений");
        auto* const service = Scenes::FindComponent<SaveService>();
        if (!service) return Log::Error("The scene has no save service", this);
        Log::Warning("game updated from previous version: " + previous + " to " + running +
                     ", reset world and upgrades progress");
        service->ResetGameSave();
    }

protected:
    void OnWake() override
    {
        // The flag guards only the automatic reset; calling `ResetWorldProgress` as an operation
        // ignores it.
        if (!resetCurrentWorldProgress) return;
        Log::Info("!!!! Сбрасывание прогресса всего уровня при накате на новую версию включено");
        ResetWorldProgress();
    }

private:
    bool resetCurrentWorldProgress = false;
    std::vector<std::string> ExceptVersions; ///< whose saves stay
};
DESCRIBE(ProgressResetter)
{
    FIELDS(resetCurrentWorldProgress, ExceptVersions);
    OPERATIONS(ResetWorldProgress);
}

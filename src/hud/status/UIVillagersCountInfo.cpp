/*
 * Keeps a label in step with the number of villagers who have arrived and, if wanted, the
 * village's capacity. The village is fetched on waking; while enabled, the component listens to
 * both of its events, and each one rewrites the whole text. In the scenes of `_disableOnScenes`
 * the first frame hides the content.
 */
#include "engine/canvas/Text.hpp"
#include "engine/data/Scenes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/scenes/SceneReference.hpp"
#include "ui/motion/TweeningExtensions.hpp"
#include "villagers/village/VillageManager.hpp"

/// Shows how many villagers have arrived: "1". Or also for how many there is room: "1/4".
class UIVillagersCountInfo final : public Component {
public:
    DESCRIBED(UIVillagersCountInfo);
    void SetEnable(bool isShown) { _content->SetActive(isShown); }

protected:
    // `OnEnabled` uses `_village` at once, so it has to be set by then.
    void OnWake() override { _village = DiNodeExternal::Get<VillageManager>(); }

    void OnEnabled() override
    {
        _village->OnArrivedCountChanged.Add(this, &UIVillagersCountInfo::UpdateText);
        _village->OnMaxCapacityChanged.Add(this, &UIVillagersCountInfo::UpdateText);
        // Changes made while the component was disabled were not heard, so the text catches up
        // here.
        UpdateText();
    }

    void OnFirstFrame() override
    {
        // A reference gives a path, which is turned into a name before it is compared. The loop
        // only hides; it does not show the content again in other scenes.
        for (const SceneReference& scene : _disableOnScenes)
            if (SceneLoadUtility::FormatPathToName(scene.ScenePath()) == Scenes::GetActive()) SetEnable(false);
    }

    void OnDisabled() override
    {
        _village->OnArrivedCountChanged.Remove(this, &UIVillagersCountInfo::UpdateText);
        _village->OnMaxCapacityChanged.Remove(this, &UIVillagersCountInfo::UpdateText);
    }

private:
    void UpdateText()
    {
        constexpr float bounceScale = 1.37f, bounceTime = 0.2f;
        const std::string arrived = std::to_string(_village->ArrivedVillagersCount());
        _countText->SetText(_showOnlyHasVillagers ? arrived : arrived + "/" + std::to_string(_village->Capacity()));
        // The bounce plays at each call in this mode, so also on enabling and when only the
        // capacity has changed and the number is the same.
        if (_showOnlyHasVillagers) TweeningExtensions::DOBounce(_countText->Owner(), bounceScale, 1, bounceTime);
    }

    bool _showOnlyHasVillagers = false; ///< shows only how many have arrived, not for how many there is room
    Ref<Text> _countText;
    // What `SetEnable` shows and hides.
    Ref<SceneObject> _content;
    std::vector<SceneReference> _disableOnScenes;

    Ref<VillageManager> _village;
};
DESCRIBE(UIVillagersCountInfo)
{
    FIELDS(_showOnlyHasVillagers, _countText, _content, _disableOnScenes);
    OPERATIONS(SetEnable);
}

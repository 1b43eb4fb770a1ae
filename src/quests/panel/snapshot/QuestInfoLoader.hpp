#pragma once
#include "engine/object/Component.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include <optional>

/// Shows the current quest step of the home scene on the quest panel of another scene, such as an expedition. If the
/// step's conditions can be rebuilt there, what the player does there counts. As a component, it does so whenever it is
/// enabled. Without a saved step nothing happens.
class QuestInfoLoader final : public Component {
public:
    DESCRIBED(QuestInfoLoader);

    /// Rebuilds the step's conditions below `parent`, and puts a copy of the template `quest` beside them. If no
    /// condition can be rebuilt here, the hint button shows `smhPoint`. All three arguments may be null.
    static void Load(SceneObject* parent, const SceneObject* quest, SceneObject* smhPoint);
    /// Like `Load`, but if no condition can be rebuilt, the hint button calls `onSmhClick` for as long as `parent`
    /// exists. `loadOnlyAsRead`: only shows the step, without rebuilding its conditions. Returns the saved step.
    static std::optional<QuestSaveData> TryLoadWithCustomSMH(SceneObject& parent, const SceneObject* quest,
                                                             std::function<void()> onSmhClick, bool loadOnlyAsRead);

protected:
    void OnEnabled() override { Load(nullptr, nullptr, nullptr); }

private:
    class Loaded;
};

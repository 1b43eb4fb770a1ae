#pragma once
#include "engine/object/Component.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include <optional>

/// Shows the home scene's current step in the quest panel of another scene, and goes on counting it where its
/// conditions can travel. As a component it loads whenever it is enabled. Without a saved step nothing happens.
class QuestInfoLoader final : public Component {
public:
    DESCRIBED(QuestInfoLoader);

    /// Conditions that travel come to stand under `parent`, with a copy of the template `quest`. Where none do, the
    /// hint shows `smhPoint`. Each may be none.
    static void Load(SceneObject* parent, const SceneObject* quest, SceneObject* smhPoint);
    /// Loads with a hint of the caller's, which ends with `parent`. `loadOnlyAsRead`: no condition travels. Gives what
    /// was saved.
    static std::optional<QuestSaveData> TryLoadWithCustomSMH(SceneObject& parent, const SceneObject* quest,
                                                             std::function<void()> onSmhClick, bool loadOnlyAsRead);

protected:
    void OnEnabled() override { Load(nullptr, nullptr, nullptr); }

private:
    class Loaded;
};

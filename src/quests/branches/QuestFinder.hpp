#pragma once

#include "engine/object/Component.hpp"

class Condition;
class GameAction;

/// Finds the steps below its object that have certain kinds of conditions or actions, such as those with texts.
class QuestFinder final : public Component {
public:
    DESCRIBED(QuestFinder);

    /// The kinds to look for, each given as an example object.
    using Conditions = std::vector<std::shared_ptr<Condition>>;
    using Actions = std::vector<std::shared_ptr<GameAction>>;

    struct PresetElement {
        Ref<SceneObject> go;
        std::vector<Ref<Condition>> conditions; ///< all conditions of the step, not only those looked for
        std::vector<Ref<GameAction>> gameActions;
    };
    struct Preset {
        std::string nameKey; ///< name of the kind that was looked for
        std::vector<PresetElement> elements;
    };

    /// Returns the steps, grouped by kind. A step with both a condition and an action that are looked for is listed
    /// under both. An empty argument = the kinds that the scene has set here. Finds nothing if one of the two lists
    /// stays empty.
    std::vector<Preset> Find(const Conditions& overrideConditionType = {},
                             const Actions& overrideGameActionType = {}) const;

private:
    static PresetElement Read(SceneObject& step);

    Conditions _conditionType;
    Actions _gameActionType;
};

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

    /// Groups the steps by kind. A step is listed at most twice: under a kind of condition, and under a kind of action.
    /// An empty argument stands for this component's own list. If that is empty, too, nothing is found.
    std::vector<Preset> Find(const Conditions& overrideConditionType = {},
                             const Actions& overrideGameActionType = {}) const;

private:
    static PresetElement Read(SceneObject& step);

    Conditions _conditionType;
    Actions _gameActionType;
};

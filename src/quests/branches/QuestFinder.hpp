#pragma once

#include "engine/object/Component.hpp"

class Condition;
class GameAction;

/// Lists the steps below it that hold certain kinds of conditions and actions, such as those with texts.
class QuestFinder final : public Component {
public:
    DESCRIBED(QuestFinder);

    /// One of each kind to look for.
    using Conditions = std::vector<std::shared_ptr<Condition>>;
    using Actions = std::vector<std::shared_ptr<GameAction>>;

    struct PresetElement {
        Ref<SceneObject> go;
        std::vector<Ref<Condition>> conditions; ///< all of that step, like its actions
        std::vector<Ref<GameAction>> gameActions;
    };
    struct Preset {
        std::string nameKey; ///< the kind
        std::vector<PresetElement> elements;
    };

    /// A step stands under the first kind of condition that it holds, and under the first kind of action. Empty lists
    /// stand for the authored ones; when one of those is empty, too, it finds nothing.
    std::vector<Preset> Find(const Conditions& overrideConditionType = {},
                             const Actions& overrideGameActionType = {}) const;

private:
    static PresetElement Read(SceneObject& step);

    Conditions _conditionType;
    Actions _gameActionType;
};

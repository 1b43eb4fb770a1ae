#pragma once
#include "engine/object/Component.hpp"
#include "quests/actions/GameAction.hpp"

/// Holds a list of actions; the classes derived from it say when they run. If one action fails, the others still run.
class GameActionRunner : public Component {
public:
    DESCRIBED(GameActionRunner);

    void FireActions();
    /// Replaces the actions. To be called before the runner wakes.
    void AddActions(std::vector<std::shared_ptr<GameAction>> actions) { _events = std::move(actions); }
    /// All actions that are a `T`, which may be a class or an interface.
    template <class T = GameAction> std::vector<T*> GetActions() const
    {
        std::vector<T*> found;
        for (const auto& action : _events)
            if (T* const fitting = dynamic_cast<T*>(action.get())) found.push_back(fitting);
        return found;
    }

protected:
    /// Calls the function `operation` of each action in turn, and passes this component's object as the owner.
    void CallActions(void (GameAction::*operation)(SceneObject&));
    /// Fires only the actions whose `EndsWithStep` is this.
    void FireOnly(bool endsWithStep);

private:
    void ForEach(const std::function<void(GameAction&)>& call);

    std::vector<std::shared_ptr<GameAction>> _events;
};

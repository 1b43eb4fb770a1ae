#pragma once
#include "engine/object/Component.hpp"
#include "quests/actions/GameAction.hpp"

/// Holds a list of actions; the classes below it say when they run. One that fails does not silence the others.
class GameActionRunner : public Component {
public:
    DESCRIBED(GameActionRunner);

    void FireActions();
    /// Replaces the actions, before it wakes.
    void AddActions(std::vector<std::shared_ptr<GameAction>> actions) { _events = std::move(actions); }
    /// T: class or interface.
    template <class T = GameAction> std::vector<T*> GetActions() const
    {
        std::vector<T*> found;
        for (const auto& action : _events)
            if (T* const fitting = dynamic_cast<T*>(action.get())) found.push_back(fitting);
        return found;
    }

protected:
    /// Calls an operation of each action in turn, with this object as the owner.
    void CallActions(void (GameAction::*operation)(SceneObject&));

private:
    void ForEach(const std::function<void(GameAction&)>& call);

    std::vector<std::shared_ptr<GameAction>> _events;
};

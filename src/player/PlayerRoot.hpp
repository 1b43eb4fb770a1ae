#pragma once
#include "items/attributes/GameplayAttributes.hpp"

class PlayerConfig;

/// Marks the player's object, so that the whole game can find him. Also says which attributes he has.
class PlayerRoot final : public Component, public GameplayAttributes::IAtributesInit {
public:
    DESCRIBED(PlayerRoot);
    static constexpr int order = -1;

    /// His object; none in a scene without him.
    static Ref<SceneObject> Find();
    /// A component on his object or below it, switched on or off; none in a scene without him.
    template <class T> static Ref<T> FindPart()
    {
        const Ref<SceneObject> player = Find();
        return player ? player->GetComponentInChildren<T>(SceneObject::Search::All) : nullptr;
    }
    /// The one that is nearest to him, or the first in a scene without him; none if there are none.
    static SceneObject* FindNearest(const std::vector<SceneObject*>& objects);

    /// Creates his attributes. His speeds start with the values of his `MovementEngine`, his reach with those of the
    /// `PlayerConfig`.
    void Init(GameplayAttributes& attributes) override;

protected:
    void OnWake() override;

private:
    Ref<PlayerConfig> _playerConfig;
};

/*
 * Sets the stage for tests with the real player: builds a floor, puts him on it, and reads his
 * hand and his animator.
 */
#include "player/PlayerAtWork.hpp"
#include "engine/animation/Animator.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

void PlayerAtWork::GoUp()
{
    game.Run(0.1);
    // The box is 2 high with its centre 1 below the object, so its top lies exactly at `floor`. It
    // has to exist before he is put there, or he would fall.
    game.Add(
            R"({ "layer": "Ground", "components": [ { "BoxCollider": { "_size": [40, 2, 40], "_center": [0, -1, 0] } } ] })")
        .SetPosition({0, floor, 0});
    Put({0, 0});
    game.Run(0.6);
}

void PlayerAtWork::Put(Vector2 place, float heading)
{
    Player().SetPosition({place.x, floor, place.y});
    Player().SetRotation(Quaternion::Euler({0, heading, 0}));
}

SceneObject& PlayerAtWork::Place(const std::string& name, Vector2 place, const std::string& more)
{
    // A place on the floor is x and z, so the vector's y becomes the third coordinate.
    const std::string position =
        std::to_string(place.x) + ", " + std::to_string(floor) + ", " + std::to_string(place.y);
    return game.Add(R"({ "id": "it", "template": ")" + name + R"(", "position": [)" + position + "]" +
                    (more.empty() ? "" : ", ") + more + " }");
}

SceneObject& PlayerAtWork::Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }

std::string PlayerAtWork::Held()
{
    const auto slot = His<CharacterEquipment>().GetSlot(EquipmentItemType::Tool);
    return slot ? slot->element->name : "";
}

std::string_view PlayerAtWork::Doing(int layer)
{
    const Animator& animator = His<Animator>();
    return (animator.IsInTransition(layer) ? animator.GetNextState(layer) : animator.GetCurrentState(layer)).name;
}

#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "spots/Room.hpp"

/// Beside a collider of the player: tells rooms that he is inside.
class Player_RoomInteract final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_RoomInteract);

    void OnTriggerEnter(Collider& other) override
    {
        if (Room* const room = AsRoom(other)) room->SetTriggersCountToRenderers(1);
    }
    void OnTriggerStay(Collider& other) override
    {
        if (Room* const room = AsRoom(other)) room->UpdateStay();
    }
    void OnTriggerExit(Collider& other) override
    {
        if (Room* const room = AsRoom(other)) room->SetTriggersCountToRenderers(-1);
    }

private:
    static Room* AsRoom(const Collider& other)
    {
        return other.Owner().tag == "Room" ? other.GetComponent<Room>() : nullptr;
    }
};
DESCRIBE(Player_RoomInteract) {}

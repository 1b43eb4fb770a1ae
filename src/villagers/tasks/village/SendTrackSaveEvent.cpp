/*
 * Sends the rescue event once per run and succeeds at once, without waiting for any result from
 * the service.
 */
#include "analytics/CustomEventsService.hpp"
#include "engine/behaviour/Task.hpp"

/// Reports a rescue to the analytics.
class SendTrackSaveEvent final : public ActionTask<> {
public:
    DESCRIBED(SendTrackSaveEvent);

protected:
    void OnExecute() override
    {
        CustomEventsService::Track_Rescue_Npc();
        EndAction(true);
    }
};
DESCRIBE(SendTrackSaveEvent) {}

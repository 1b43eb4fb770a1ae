/*
 * Leaves the whole work to the queue system in one call, then succeeds without asking whether he
 * stood in any line.
 */
#include "engine/behaviour/Task.hpp"
#include "villagers/walking/CharacterAgentsQueueSystem.hpp"

/// Leaves every line in which he stands.
class ExitFromAllQueue final : public ActionTask<> {
public:
    DESCRIBED(ExitFromAllQueue);

protected:
    void OnExecute() override
    {
        QueueSystem->ExitFromAllQueue();
        EndAction(true);
    }

private:
    Required<Ref<CharacterAgentsQueueSystem>> QueueSystem;
};
DESCRIBE(ExitFromAllQueue) { FIELDS(QueueSystem); }

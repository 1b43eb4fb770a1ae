#include "engine/behaviour/Task.hpp"
#include "villagers/walking/CharacterAgentsQueueSystem.hpp"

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

#include "engine/behaviour/Task.hpp"
#include "villagers/village/BikeQueue.hpp"

/// Asks whether people may come to the bike.
class IsBikeQueueActivate final : public ConditionTask<> {
public:
    DESCRIBED(IsBikeQueueActivate);

protected:
    bool OnCheck() override { return bikeQueue && bikeQueue->IsActivate(); }

private:
    Required<Ref<BikeQueue>> bikeQueue;
};
DESCRIBE(IsBikeQueueActivate) { FIELDS(bikeQueue); }

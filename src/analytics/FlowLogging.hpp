#pragma once

#include "engine/object/Component.hpp"
#include "sdk/MoravixSdk.hpp"

/// Base class of the components that report to analytics what the player gains and loses. `DiNodeExternal` finds each
/// of these components by its class. Changes before the component's first frame are not reported.
class FlowLogging : public Component {
public:
    DESCRIBED(FlowLogging);

    /// `source`: where in the world the player is, such as "Dry Port_3".
    void SetDefaultSource(const std::string& source);

protected:
    using Flow = MoravixSdk::Flow;

    /// Such as "main_world_water_pump" for the place "Water Pump".
    std::string GetSource(const std::string& place) const;
    static std::string NameOf(Flow flow) { return flow == Flow::Income ? "income" : "outcome"; }

    bool _showLogs = false;

private:
    std::string _defaultSource = "main_world";
};

/// Waits until the player has gained or lost nothing more of the same thing at the same place for 3 s, or until the
/// scene ends. Then reports the sum.
class BatchedFlowLogging : public FlowLogging {
public:
    DESCRIBED(BatchedFlowLogging);

protected:
    struct Batch {
        std::string subject;
        Flow flow;
        std::string place;
        int start; ///< how much the player had before
        int count;
        double dueTime = 0;
    };

    /// Adds a single change.
    void Add(Batch change);
    virtual void Report(const Batch& batch, const std::string& source) const = 0;

    void OnFrame() override;
    void OnDestroyed() override;

private:
    template <class Match> void SendWhere(const Match& match);

    std::vector<Batch> _batches;
};

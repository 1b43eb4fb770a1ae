#pragma once

#include "engine/object/Component.hpp"
#include "sdk/MoravixSdk.hpp"

/// Base class of the components that report to analytics what the player gains and loses. Each is found through
/// `DiNodeExternal`.
class FlowLogging : public Component {
public:
    DESCRIBED(FlowLogging);

    /// `source`: where in the world the player is, such as "Dry Port_3".
    void SetDefaultSource(const std::string& source);

protected:
    using Flow = MoravixSdk::Flow;

    /// The name of a place in reports, such as "main_world_water_pump" for "Water Pump".
    std::string GetSource(const std::string& place) const;
    static std::string NameOf(Flow flow) { return flow == Flow::Income ? "income" : "outcome"; }

    bool _showLogs = false;

private:
    std::string _defaultSource = "main_world";
};

/// Adds up the gains and losses of one item at one place. Reports the sum once nothing has changed for 3 s, or when the
/// scene ends.
class BatchedFlowLogging : public FlowLogging {
public:
    DESCRIBED(BatchedFlowLogging);

protected:
    struct Batch {
        std::string subject;
        Flow flow;
        std::string place;
        int start; ///< how much the player had before the first change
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

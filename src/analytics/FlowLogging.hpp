#pragma once

#include "engine/object/Component.hpp"
#include "sdk/MoravixSdk.hpp"

/// What the three reporters of the player's gains and losses share. The locator knows each. Changes before their first
/// frame are not reported.
class FlowLogging : public Component {
public:
    DESCRIBED(FlowLogging);

    /// Where in the world he is, such as "Dry Port_3".
    void SetDefaultSource(const std::string& source);

protected:
    using Flow = MoravixSdk::Flow;

    /// "main_world_water_pump" for the place "Water Pump"
    std::string GetSource(const std::string& place) const;
    static std::string NameOf(Flow flow) { return flow == Flow::Income ? "income" : "outcome"; }

    bool _showLogs = false;

private:
    std::string _defaultSource = "main_world";
};

/// A reporter that sums up a stream of changes: those of one thing, in one direction and at one place make one report,
/// 3 s after the last of them or when the scene ends.
class BatchedFlowLogging : public FlowLogging {
public:
    DESCRIBED(BatchedFlowLogging);

protected:
    struct Batch {
        std::string subject;
        Flow flow;
        std::string place;
        int start; ///< what he had before it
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

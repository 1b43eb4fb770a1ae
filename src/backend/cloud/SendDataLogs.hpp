#pragma once
#include "engine/object/Describe.hpp"

/// The size of each batch that has gone up, for developers.
struct SendDataLogs {
    std::vector<int> sendCount, sendSizeBytes;
    DESCRIBED(SendDataLogs);

    void Load();
    void Save() const;

    // 0 before the first
    int MaxSendedChangesCount() const;
    int MinSendedChangesCount() const;
    double AverageSendedObjectsCount() const;
    int MaxSendedSizeBytes() const;
    int MinSendedSizeBytes() const;
    double AgerageSendedSizeBytes() const;
};

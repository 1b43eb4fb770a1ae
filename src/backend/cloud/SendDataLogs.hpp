#pragma once
#include "engine/object/Describe.hpp"

/// The sizes of all uploaded batches, for developers.
struct SendDataLogs {
    std::vector<int> sendCount, sendSizeBytes;
    DESCRIBED(SendDataLogs);

    void Load();
    void Save() const;

    // 0 before the first batch
    int MaxSendedChangesCount() const;
    int MinSendedChangesCount() const;
    double AverageSendedObjectsCount() const;
    int MaxSendedSizeBytes() const;
    int MinSendedSizeBytes() const;
    double AgerageSendedSizeBytes() const;
};

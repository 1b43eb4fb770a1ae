/*
 * Keeps two lists of batch figures as one record in the save's external data, and works out the
 * largest, smallest and mean value of either list on demand.
 */
#include "backend/cloud/SendDataLogs.hpp"
#include "save/SaveService.hpp"
#include <algorithm>
#include <numeric>

DESCRIBE(SendDataLogs) { FIELDS(sendCount, sendSizeBytes); }

static constexpr std::string_view sendLogsKey = "kvn_storage_send_data_logs";

void SendDataLogs::Load() { SaveService::GetExternalSaveData(sendLogsKey, *this); }
void SendDataLogs::Save() const { SaveService::SetExternalSaveData(sendLogsKey, *this); }

// `std::ranges::max` needs at least one element, so an empty list has to be answered first.
static int LargestOf(const std::vector<int>& sizes) { return sizes.empty() ? 0 : std::ranges::max(sizes); }
static int SmallestOf(const std::vector<int>& sizes) { return sizes.empty() ? 0 : std::ranges::min(sizes); }
// The start value 0.0 makes the sum a double, which avoids int overflow and keeps the fraction: 1
// and 2 give 1.5.
static double AverageOf(const std::vector<int>& sizes)
{
    return sizes.empty() ? 0 : std::accumulate(sizes.begin(), sizes.end(), 0.0) / double(sizes.size());
}

int SendDataLogs::MaxSendedChangesCount() const { return LargestOf(sendCount); }
int SendDataLogs::MinSendedChangesCount() const { return SmallestOf(sendCount); }
double SendDataLogs::AverageSendedObjectsCount() const { return AverageOf(sendCount); }
int SendDataLogs::MaxSendedSizeBytes() const { return LargestOf(sendSizeBytes); }
int SendDataLogs::MinSendedSizeBytes() const { return SmallestOf(sendSizeBytes); }
double SendDataLogs::AgerageSendedSizeBytes() const { return AverageOf(sendSizeBytes); }

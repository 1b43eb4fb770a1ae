#pragma once
#include "sdk/backend/JsonFields.hpp"

/// Tells the publisher's analytics, and writes the same to the log behind `logStart`.
void TrackBackendEvent(const std::string& name, const std::string& logStart, const Json& extra);

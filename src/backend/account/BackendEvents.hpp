#pragma once
#include "sdk/backend/JsonFields.hpp"

/// Reports an event to the publisher's analytics, and writes its data to the log after the text `logStart`.
void TrackBackendEvent(const std::string& name, const std::string& logStart, const Json& extra);

#pragma once
#include "engine/object/Event.hpp"
#include <string>

/// Lists the quests under way, which analytics call levels. The developer's panel shows the one that began first.
class LevelEventsService {
public:
    static void TrackLevelStarted(const std::string& tag);
    static void TrackLevelFinished(const std::string& tag);
    static void TrackLevelFailed(const std::string& tag, bool clearQueue);

    static void SaveTags();
    static void LoadQueueAndTags();
    static void ClearQueueAndTags(bool deleteKey);

    /// The number of the level that the developer's panel shows now, from 1.
    static int GlobalLevelEventID();
    static void SetGlobalLevelEventID(int value);

    static inline Event<const std::string&> onDisplay; ///< passes a line of text for the developer's panel
};

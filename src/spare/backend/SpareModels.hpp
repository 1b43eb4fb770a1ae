#pragma once
#include "engine/object/Describe.hpp"

// Records of the publisher's backend that no call of this game sends or receives yet. The members are named as in the
// backend's messages.

struct UpdateAccountResult {
    std::string username, display_name, avatar_url, lang_tag, location, timezone, metadata;
    DESCRIBED(UpdateAccountResult);
};

struct BuildChannelResultModel {
    std::string target;
    int channel_type = 0;
    std::string channel_id;
    DESCRIBED(BuildChannelResultModel);
};

struct ServerInfoModel {
    std::string go;
    DESCRIBED(ServerInfoModel);
};

struct DivisionsModel {
    int number = 0, playersNumber = 0;
    DESCRIBED(DivisionsModel);
};

struct LeagueModel {
    int promoteNumber = 0, rewardTopN = 0;
    std::vector<DivisionsModel> divisions;
    DESCRIBED(LeagueModel);
};

struct ResetModel {
    std::string schedule;
    bool resetScore = false, promotions = false, shuffle = false;
    DESCRIBED(ResetModel);
};

struct LeaderboardModel {
    std::string id, name, start_time, end_time;
    ResetModel reset;
    std::vector<LeagueModel> settings;
    DESCRIBED(LeaderboardModel);
};

struct LeaderboardsResponse {
    std::vector<LeaderboardModel> leaderboards;
    DESCRIBED(LeaderboardsResponse);
};

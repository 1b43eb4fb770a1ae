/*
 * Lists the fields of the backend's records, which nest: a response holds leaderboards, a
 * leaderboard holds its reset rules and leagues, and a league holds its divisions.
 */
#include "spare/backend/SpareModels.hpp"

DESCRIBE(UpdateAccountResult) { FIELDS(username, display_name, avatar_url, lang_tag, location, timezone, metadata); }
DESCRIBE(BuildChannelResultModel) { FIELDS(target, channel_type, channel_id); }
DESCRIBE(ServerInfoModel) { FIELDS(go); }
DESCRIBE(DivisionsModel) { FIELDS(number, playersNumber); }
DESCRIBE(LeagueModel) { FIELDS(promoteNumber, rewardTopN, divisions); }
DESCRIBE(ResetModel) { FIELDS(schedule, resetScore, promotions, shuffle); }
DESCRIBE(LeaderboardModel) { FIELDS(id, name, start_time, end_time, reset, settings); }
DESCRIBE(LeaderboardsResponse) { FIELDS(leaderboards); }

/*
 * Appends query parameters to a target: "/a" becomes "/a?x=1", then "/a?x=1&y=2".
 */
#include "sdk/backend/BackendRequest.hpp"
#include "engine/platform/HttpCall.hpp"

void BackendRequest::AddQuery(std::string_view name, std::string_view value)
{
    target += target.find('?') == target.npos ? '?' : '&';
    target += HttpCall::PercentEncode(name) + '=' + HttpCall::PercentEncode(value);
}

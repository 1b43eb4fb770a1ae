/*
 * Turns the JSON answers of the backend into sessions and stored objects, and throws when a
 * required field is missing or empty.
 */
#include "sdk/backend/BackendRecords.hpp"
#include "sdk/backend/JsonFields.hpp"

BackendSession BackendSession::Decode(const std::string& text)
{
    const Json json = Json::Parse(text);
    const JsonFields fields(json);
    // The order is that of the fields in `BackendSession`. Without "expires_in" the lifetime is 0,
    // so `Run` refreshes before the first call if there is a refresh token.
    const BackendSession session{fields.RequiredText("user_id"), fields.Text("username"), fields.RequiredText("token"),
                                 fields.Text("refresh_token"), fields.Number("expires_in").value_or(0)};
    // The token goes into a header, where the end of a line would begin another one.
    if (std::ranges::any_of(session.AuthToken, [](unsigned char letter) { return letter <= ' ' || letter > '~'; }))
        json.Fail("the token is no single word");
    return session;
}

StorageObjects StorageObjects::Decode(const std::string& text)
{
    const Json json = Json::Parse(text);
    StorageObjects read;
    for (const Json& object : JsonFields(json).Any("objects").Items()) {
        const JsonFields fields(object);
        read.objects.push_back(
            {fields.RequiredText("collection"), fields.RequiredText("key"), fields.Any("value").AsText()});
    }
    return read;
}

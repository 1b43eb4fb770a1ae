#include "engine/platform/HttpCall.hpp"
#include <curl/curl.h>

struct HttpCall::Handles {
    CURLM* const multi = curl_multi_init();
    CURL* const easy = curl_easy_init();
    curl_slist* headers = nullptr;

    ~Handles()
    {
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        curl_multi_cleanup(multi);
        curl_slist_free_all(headers);
    }
};

/// Empty when the address has no such part.
static std::string GetAddressPart(const std::string& address, CURLUPart part)
{
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(parsed.get(), CURLUPART_URL, address.c_str(), 0) == CURLUE_OK)
        curl_url_get(parsed.get(), part, &text, 0);
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text ? text : "";
}

HttpCall::HttpCall(HttpRequest request) : _request(std::move(request))
{
    const std::string scheme = GetAddressPart(_request.address, CURLUPART_SCHEME);
    const std::string host = GetAddressPart(_request.address, CURLUPART_HOST);
    const bool isLoopback = host == "127.0.0.1" || host == "localhost" || host == "[::1]";
    if (scheme == "https" || (scheme == "http" && isLoopback))
        Send(isLoopback);
    else
        _answer.error = "The address is not one of HTTPS";
}

HttpCall::~HttpCall() = default;

static std::size_t KeepHttpBody(char* bytes, std::size_t, std::size_t count, void* body)
{
    constexpr std::size_t most = 16 << 20;
    auto& kept = *static_cast<std::string*>(body);
    if (kept.size() + count > most) return 0;
    kept.append(bytes, count);
    return count;
}

void HttpCall::Send(bool isLoopback)
{
    _handles = std::make_unique<Handles>();
    CURL* const easy = _handles->easy;
    for (const std::string& header : _request.headers)
        _handles->headers = curl_slist_append(_handles->headers, header.c_str());
    curl_easy_setopt(easy, CURLOPT_URL, _request.address.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, _handles->headers);
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, long(_request.mostSeconds));
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, KeepHttpBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &_answer.body);
    if (isLoopback) curl_easy_setopt(easy, CURLOPT_PROXY, "");
    if (_request.method != "GET") {
        curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, _request.method.c_str());
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE, long(_request.body.size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, _request.body.data());
    }
    curl_multi_add_handle(_handles->multi, easy);
}

bool HttpCall::IsDone()
{
    if (!_handles) return true;
    int count = 0;
    curl_multi_perform(_handles->multi, &count);
    if (const CURLMsg* ended = curl_multi_info_read(_handles->multi, &count)) Finish(ended->data.result);
    return !_handles;
}

void HttpCall::Finish(int result)
{
    long status = 0;
    curl_easy_getinfo(_handles->easy, CURLINFO_RESPONSE_CODE, &status);
    _answer.status = int(status);
    if (result != CURLE_OK)
        _answer.error = curl_easy_strerror(CURLcode(result));
    else if (status / 100 != 2)
        _answer.error = "HTTP " + std::to_string(status);
    _handles.reset();
}

std::string HttpCall::PercentEncode(std::string_view text)
{
    if (text.empty()) return {};
    const std::unique_ptr<char, decltype(&curl_free)> encoded(curl_easy_escape(nullptr, text.data(), int(text.size())),
                                                              curl_free);
    return encoded.get();
}

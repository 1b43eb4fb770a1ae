/*
 * Runs one HTTP request through libcurl's multi interface, so that the caller can poll it without
 * blocking. The constructor checks scheme and host, then either starts the transfer in Send or
 * leaves an error in the answer. Each IsDone drives the transfer a step, and once curl reports the
 * end, Finish fills in status and error and frees the handles. Having no handles is the one sign
 * of completion, for a refused address as for a finished transfer.
 */
#include "engine/platform/HttpCall.hpp"
#include <algorithm>
#include <curl/curl.h>
#include <stdexcept>
#include <zlib.h>

struct HttpCall::Handles {
    CURLM* const multi = curl_multi_init();
    CURL* const easy = curl_easy_init();
    curl_slist* headers = nullptr;

    ~Handles()
    {
        // The easy handle has to leave the multi handle before either is cleaned up. The header
        // list goes last, because curl holds only a pointer to it.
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
    // curl allocates the text, so it is freed here once the result has been copied from it. It
    // stays null when the address cannot be parsed or lacks the part.
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text ? text : "";
}

HttpCall::HttpCall(HttpRequest request) : _request(std::move(request))
{
    const std::string scheme = GetAddressPart(_request.address, CURLUPART_SCHEME);
    const std::string host = GetAddressPart(_request.address, CURLUPART_HOST);
    // curl leaves the brackets around an IPv6 host, hence "[::1]".
    const bool isLoopback = host == "127.0.0.1" || host == "localhost" || host == "[::1]";
    if (scheme == "https" || (scheme == "http" && (isLoopback || _request.mayBePlain)))
        Send(isLoopback);
    else
        _answer.error = "The address is not one of HTTPS";
}

// Defined here, where Handles is a complete type, as the unique_ptr needs it to destroy one.
HttpCall::~HttpCall() = default;

static std::size_t KeepHttpBody(char* bytes, std::size_t, std::size_t count, void* body)
{
    constexpr std::size_t most = 16 << 20;
    auto& kept = *static_cast<std::string*>(body);
    // Taking fewer bytes than offered makes curl abort with a write error, which Finish does not
    // count as a lost connection. The bytes come here already unpacked, so a small packed answer
    // cannot grow past the limit of 16,777,216 bytes.
    if (kept.size() + count > most) return 0;
    kept.append(bytes, count);
    return count;
}

static std::string PackHttpBody(std::string& body)
{
    // Adding 16 to zlib's window bits, 15 + 16 = 31, selects a gzip header and trailer instead of
    // zlib's own.
    constexpr int gzipWindow = MAX_WBITS + 16, usualMemory = 8;
    z_stream stream{};
    if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, gzipWindow, usualMemory, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::runtime_error("The request cannot be packed");
    // With room for the worst case, a single deflate call can finish the stream; total_out then
    // gives the length to keep.
    std::string packed(deflateBound(&stream, body.size()), '\0');
    stream.next_in = reinterpret_cast<Bytef*>(body.data());
    stream.avail_in = uInt(body.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

void HttpCall::Send(bool isLoopback)
{
    // Packing comes first, because curl is given the size and address of the final body below.
    if (_request.isPacked && !_request.body.empty()) {
        _request.body = PackHttpBody(_request.body);
        _request.headers.push_back("Content-Encoding: gzip");
    }
    _handles = std::make_unique<Handles>();
    CURL* const easy = _handles->easy;
    for (const std::string& header : _request.headers)
        _handles->headers = curl_slist_append(_handles->headers, header.c_str());
    curl_easy_setopt(easy, CURLOPT_URL, _request.address.c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, _handles->headers);
    curl_easy_setopt(easy, CURLOPT_TIMEOUT, long(_request.mostSeconds));
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Otherwise curl would resolve "/../" and "/./" in the path before sending it.
    curl_easy_setopt(easy, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, KeepHttpBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &_answer.body);
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L); // or the end would wait for a name that is being looked up
    if (_request.isPacked) curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "gzip");
    if (!_request.certificateFile.empty()) {
        curl_easy_setopt(easy, CURLOPT_CAINFO, _request.certificateFile.c_str());
        // Without this, curl could also accept certificates from its default folder, beside those
        // in the file.
        curl_easy_setopt(easy, CURLOPT_CAPATH, nullptr);
    }
    // An empty proxy also overrides one set in the environment, so calls to this computer go there
    // directly.
    if (isLoopback) curl_easy_setopt(easy, CURLOPT_PROXY, "");
    if (_request.method != "GET") {
        curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, _request.method.c_str());
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE, long(_request.body.size()));
        // curl does not copy the body, so it must stay unchanged until the transfer ends. The
        // handles are declared after the request and the answer, and so are destroyed before them.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, _request.body.data());
    }
    curl_multi_add_handle(_handles->multi, easy);
}

bool HttpCall::IsDone()
{
    if (!_handles) return true;
    int count = 0;
    curl_multi_perform(_handles->multi, &count);
    // The multi handle has one transfer, so one message is all there can be. Its result is passed
    // by value, as Finish destroys the handles that own the message.
    if (const CURLMsg* ended = curl_multi_info_read(_handles->multi, &count)) Finish(ended->data.result);
    return !_handles;
}

void HttpCall::Finish(int result)
{
    static constexpr CURLcode losses[] = {CURLE_COULDNT_RESOLVE_PROXY,
                                          CURLE_COULDNT_RESOLVE_HOST,
                                          CURLE_COULDNT_CONNECT,
                                          CURLE_SSL_CONNECT_ERROR,
                                          CURLE_OPERATION_TIMEDOUT,
                                          CURLE_SEND_ERROR,
                                          CURLE_RECV_ERROR,
                                          CURLE_GOT_NOTHING,
                                          CURLE_PARTIAL_FILE,
                                          CURLE_HTTP2,
                                          CURLE_HTTP2_STREAM};
    _answer.isConnectionLost = std::ranges::count(losses, CURLcode(result)) > 0;
    long status = 0;
    curl_easy_getinfo(_handles->easy, CURLINFO_RESPONSE_CODE, &status);
    _answer.status = int(status);
    // A transfer that worked may still carry a refusal: 404 / 100 is 4 and gives "HTTP 404", while
    // 204 / 100 is 2 and leaves the error empty.
    if (result != CURLE_OK)
        _answer.error = curl_easy_strerror(CURLcode(result));
    else if (status / 100 != 2)
        _answer.error = "HTTP " + std::to_string(status);
    // Comes last, since the status is read from the easy handle; from here on IsDone returns true.
    _handles.reset();
}

std::string HttpCall::PercentEncode(std::string_view text)
{
    // For a length of 0 curl would call strlen, and a view need not end with a zero.
    if (text.empty()) return {};
    const std::unique_ptr<char, decltype(&curl_free)> encoded(curl_easy_escape(nullptr, text.data(), int(text.size())),
                                                              curl_free);
    return encoded.get();
}

std::string HttpCall::PercentDecode(std::string_view text)
{
    if (text.empty()) return {};
    int length = 0;
    const std::unique_ptr<char, decltype(&curl_free)> decoded(
        curl_easy_unescape(nullptr, text.data(), int(text.size()), &length), curl_free);
    // The length is passed on because decoded text may contain a zero byte, from "%00".
    return std::string(decoded.get(), length);
}

#pragma once
#include <memory>
#include <string>
#include <vector>

struct HttpRequest {
    std::string method = "GET";
    std::string address;              ///< "https://…"; "http://" only for this computer
    std::vector<std::string> headers; ///< each is written as "Name: value"
    std::string body;
    int mostSeconds = 30;          ///< 0 = no limit: the caller decides when to give up
    bool isPacked = false;         ///< packs the body with gzip, and accepts a packed answer
    bool mayBePlain = false;       ///< allows "http://" to any host, for a server that a developer has set
    std::string certificateFile{}; ///< certificates to trust; empty = those that the system trusts
};

struct HttpAnswer {
    int status = 0; ///< 0 = no answer came
    std::string body;
    std::string error;             ///< empty when the request has succeeded
    bool isConnectionLost = false; ///< the connection broke or was never made: another try may succeed
};

/// One request under way. Destroying this object ends the request. The server's certificate is always checked, no
/// redirect is followed, and an answer has at most 16 MB, unpacked.
class HttpCall {
public:
    explicit HttpCall(HttpRequest request);
    ~HttpCall();

    /// Continues the request without waiting, so call this in every frame until it returns true.
    bool IsDone();
    const HttpAnswer& Answer() const { return _answer; }

    /// Writes a text so that it can be one part of an address.
    static std::string PercentEncode(std::string_view text);
    static std::string PercentDecode(std::string_view text);

private:
    struct Handles;
    void Send(bool isLoopback);
    void Finish(int result);

    HttpRequest _request;
    HttpAnswer _answer;
    std::unique_ptr<Handles> _handles; ///< none when the request has ended
};

#pragma once
#include <memory>
#include <string>
#include <vector>

struct HttpRequest {
    std::string method = "GET";
    std::string address;              ///< "https://…"; "http://" only for this computer
    std::vector<std::string> headers; ///< "Name: value"
    std::string body;
    int mostSeconds = 30;          ///< 0 = the caller keeps the time
    bool isPacked = false;         ///< with gzip, both ways
    bool mayBePlain = false;       ///< "http://" to any host: for one that a developer has named
    std::string certificateFile{}; ///< whom to trust; empty = those whom the system trusts
};

struct HttpAnswer {
    int status = 0; ///< 0 = none came
    std::string body;
    std::string error;             ///< empty when the status is one of success
    bool isConnectionLost = false; ///< or no connection was made: another try may do better
};

/// One request under way. It needs no thread and ends with this object. The server's certificate is always checked,
/// no redirect is followed, and an answer has at most 16 MB, unpacked.
class HttpCall {
public:
    explicit HttpCall(HttpRequest request);
    ~HttpCall();

    /// Does what can be done without waiting; ask in every frame.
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
    std::unique_ptr<Handles> _handles; ///< none once it is done
};

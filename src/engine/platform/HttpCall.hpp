#pragma once
#include <memory>
#include <string>
#include <vector>

struct HttpRequest {
    std::string method = "GET";
    std::string address;              ///< "https://…"; "http://" only for this computer
    std::vector<std::string> headers; ///< "Name: value"
    std::string body;
    int mostSeconds = 30;
};

struct HttpAnswer {
    int status = 0; ///< 0 = none came
    std::string body;
    std::string error; ///< empty when the status is one of success
};

/// One request under way. It needs no thread and ends with this object. The server's certificate is always checked,
/// and no redirect is followed.
class HttpCall {
public:
    explicit HttpCall(HttpRequest request);
    ~HttpCall();

    /// Does what can be done without waiting; ask in every frame.
    bool IsDone();
    const HttpAnswer& Answer() const { return _answer; }

    /// For one part of an address.
    static std::string PercentEncode(std::string_view text);

private:
    struct Handles;
    void Send(bool isLoopback);
    void Finish(int result);

    HttpRequest _request;
    HttpAnswer _answer;
    std::unique_ptr<Handles> _handles; ///< none once it is done
};

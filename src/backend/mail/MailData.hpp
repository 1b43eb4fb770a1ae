#pragma once
#include "engine/data/Json.hpp"
#include <memory>
#include <optional>

// `FromJson` throws JsonError; what is missing reads as empty.

struct MailMetadata {
    bool showAtStart = false; ///< once, right after the game has loaded
    static MailMetadata FromJson(const Json& json);
};

struct MailAttachments {
    std::optional<std::vector<std::pair<std::string, int>>> resources; ///< names of items and their counts
    static MailAttachments FromJson(const Json& json);
};

/// One letter. Its source, the mailbox and the windows all look at the same one.
struct MailData {
    std::string id; ///< unique within its source
    std::string title, description;
    MailMetadata metadata;
    MailAttachments attachments;
    double date = 0;       ///< seconds since 1970
    bool fetch = false;    ///< of a built-in one: it is released to the mailbox
    bool isShowed = false; ///< at a start
    bool clamied = false, read = false;

    bool WaitsToBeShown() const { return metadata.showAtStart && !isShowed; }
    static MailData FromJson(const Json& json);
};

using SharedMail = std::shared_ptr<MailData>;
using MailList = std::vector<SharedMail>;

#pragma once
#include "engine/data/Json.hpp"
#include <memory>
#include <optional>

// `FromJson` throws JsonError; missing members stay empty.

struct MailMetadata {
    bool showAtStart = false; ///< opens the letter by itself, once, when the game has loaded
    static MailMetadata FromJson(const Json& json);
};

struct MailAttachments {
    std::optional<std::vector<std::pair<std::string, int>>> resources; ///< names of items and their counts
    static MailAttachments FromJson(const Json& json);
};

/// One letter. Its source, the mailbox and the windows share the same object.
struct MailData {
    std::string id; ///< unique within its source
    std::string title, description;
    MailMetadata metadata;
    MailAttachments attachments;
    double date = 0; ///< seconds since 1970
    /// Only for letters that come with the game: false keeps the letter out of the mailbox.
    bool fetch = false;
    bool isShowed = false; ///< whether the letter has already opened by itself
    bool clamied = false, read = false;

    bool WaitsToBeShown() const { return metadata.showAtStart && !isShowed; }
    static MailData FromJson(const Json& json);
};

using SharedMail = std::shared_ptr<MailData>;
using MailList = std::vector<SharedMail>;

/*
 * Keeps the cloud state as entries of the save itself, with the marks in one text that grows at
 * its end.
 */
#include "backend/cloud/CloudNotes.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "sdk/backend/Digest.hpp"

void CloudNotes::Set(std::string_view note, std::string text)
{
    // Without a loaded save the note is dropped.
    if (auto* const document = SaveService::GlobalSave())
        document->Save.ExternalSaves().saveDatas[note] = std::move(text);
}

void CloudNotes::RenewMark() { Set(Mark, Digest::MakeSecret()); }

void CloudNotes::AddMark()
{
    constexpr std::size_t longest = 4000; // from then on the newest serves again, until a batch gets through
    const std::string marks = SaveServicePrefs::GetString(Mark);
    // At 33 characters a mark, a note that started empty stops growing at 122 marks.
    if (marks.size() < longest) Set(Mark, marks + ' ' + Digest::MakeSecret());
}

void CloudNotes::ForgetOldMarks()
{
    constexpr std::size_t kept = 5 * (1 + 32); // five marks, each behind a space
    const std::string marks = SaveServicePrefs::GetString(Mark);
    // Seven marks make 231 characters; the first 66 go.
    if (marks.size() > kept) Set(Mark, marks.substr(marks.size() - kept));
}

std::string CloudNotes::NewestMark()
{
    const std::string marks = SaveServicePrefs::GetString(Mark);
    // Without a space, `npos` + 1 wraps to 0 and the whole text is the mark.
    return marks.substr(marks.rfind(' ') + 1);
}

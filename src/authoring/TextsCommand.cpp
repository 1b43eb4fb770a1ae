/*
 * Checks the game's texts and tells all faults at once. It first prints the report of
 * `LocalizationKeyFinder` on all scenes, templates and quest branches. Then it gathers keys that
 * the English texts lack, from labels and from the raw content files, and compares each language
 * with English, its letters with the font and the text folders with the known languages. The
 * faults are collected as lines and thrown together at the end.
 */
#include "authoring/Commands.hpp"
#include "authoring/LocalizationKeyFinder.hpp"
#include "engine/canvas/text/Fonts.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/platform/Log.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "sdk/MoravixLanguage.hpp"
#include <ostream>

using Letters = std::set<std::string>;

/// Returns all letters that the texts of a language use.
static Letters LocalizationFindChars(std::string_view language)
{
    Letters letters;
    const Json texts = ContentFile::ReadAll("texts/" + std::string(language));
    for (const auto& member : texts.Members()) {
        const std::string& text = member.value.AsText();
        for (std::size_t begin = 0, end; begin < text.size(); begin = end) {
            // Bytes of the form 10xxxxxx continue a letter in UTF-8, so `end` moves on to the next
            // lead byte. "é" is C3 A9: A9 & C0 is 80, so both bytes are taken as one letter.
            for (end = begin + 1; end < text.size() && (text[end] & 0xC0) == 0x80;) ++end;
            if (text[begin] != '\n') letters.insert(text.substr(begin, end - begin));
        }
    }
    return letters;
}

/// Lists the letters that the font lacks, once for each of its weights.
static std::string FindBrokenChars(const Letters& letters)
{
    Fonts& fonts = Engine::Get().Shared<Fonts>();
    std::string broken;
    for (const std::string& letter : letters)
        for (const bool isBold : {false, true}) {
            // Index 0 is the glyph that a font keeps for letters it doesn't have.
            if (fonts.Shape(letter, isBold).front().index != 0) continue;
            Log::Error("Символ '" + letter + "' не поддерживается шрифтом и может отображаться как квадратик.");
            broken += letter;
        }
    return broken;
}

/// Notes the keys that these texts lack. Not only labels name one, but also records, such as that of an item.
static void NoteLackingKeys(std::string_view member, const Json& value, const Json& texts,
                            std::set<std::string>& lacking)
{
    // The first letter is left out of the search so that names with "localizationKey" and with
    // "LocalizationKey" both match, whatever stands before or after.
    const bool isKey = value.Is(Json::Kind::Text) && member.find("ocalizationKey") != member.npos;
    if (isKey && !value.AsText().empty() && !texts.Find(value.AsText())) lacking.insert(value.AsText());
    // Items have no names of their own and keep that of the list, so in "localizationKeys": ["a",
    // "b"] both texts are checked.
    if (value.Is(Json::Kind::List))
        for (const Json& item : value.Items()) NoteLackingKeys(member, item, texts, lacking);
    // Inside an object the inner names count instead, and the outer one is dropped.
    if (value.Is(Json::Kind::Object))
        for (const auto& [name, inner] : value.Members()) NoteLackingKeys(name, inner, texts, lacking);
}

/// Lists the keys of the English texts that those of this language lack. One without any text has yet to come.
static std::string FindLackingKeys(std::string_view language)
{
    const Json english = ContentFile::ReadAll("texts/English");
    const Json texts = ContentFile::ReadAll("texts/" + std::string(language));
    std::string lacking;
    if (texts.Members().empty()) return lacking;
    // A key whose translation is empty counts as lacking too.
    for (const auto& member : english.Members())
        if (const Json* text = texts.Find(member.key); !text || text->AsText().empty()) lacking += " " + member.key;
    return lacking;
}

/// Tells of folders that no language reads, as they are named after none.
static std::string FindOddFolders()
{
    std::set<std::string> folders;
    // A path such as texts/English/menu.json gives "English"; the set keeps each folder once,
    // however many files it has.
    for (const std::string& path : ContentFile::FindAll("texts"))
        folders.insert(std::filesystem::path(path).parent_path().filename());
    std::string languages, odd;
    for (const EnumName& language : NamesOf(MoravixLanguage{})) {
        // What is left after all known languages are struck out is named after none.
        folders.erase(std::string(language.name));
        languages += " " + std::string(language.name);
    }
    for (const std::string& folder : folders) odd += " " + folder;
    return odd.empty() ? odd : odd + "; there are" + languages;
}

void Commands::CheckTexts(std::ostream& out)
{
    // `tops` and the finder keep plain pointers into the scenes, so the scenes must live until the
    // report has been made.
    std::vector<std::shared_ptr<PreparedScene>> scenes;
    std::vector<const SceneObject*> tops;
    for (int number = 0; number < Scenes::Count(); ++number)
        for (const auto& top : scenes.emplace_back(Scenes::Prepare(Scenes::GetName(number)))->Objects())
            tops.push_back(&*top);
    for (const std::string& name : Templates::GetNames()) // many windows stand in no scene until they open
        tops.push_back(Templates::Find(name));

    LocalizationKeyFinder finder;
    finder.FindLocalizationComponents(tops, LocalizationKeyFinder::All, Assets::FindAll<ConditionsGenerationConfig>());
    // Printed before the checks, so the designer has the report even if the command then fails.
    out << finder.Report();

    std::string faults;
    // A check without a finding passes an empty text and leaves no line, so `faults` stays empty
    // if all is well.
    const auto note = [&faults](const std::string& what, const std::string& lacking) {
        if (!lacking.empty()) faults += (faults.empty() ? "" : "\n") + what + lacking;
    };
    // A set, since a key may turn up both at labels and in records and should be named only once.
    std::set<std::string> unknown;
    for (const auto& entry : finder.NewKeys()) unknown.insert(entry.key);
    const Json english = ContentFile::ReadAll("texts/English");
    // The raw files are searched as well, because the finder sees only labels and quests. The
    // outermost value gets an empty name, so it is never taken for a key itself.
    for (const char* folder : {"assets", "includes", "scenes", "templates"})
        for (const std::string& path : ContentFile::FindAll(folder))
            ContentFile(path).Read([&](const Json& json) { NoteLackingKeys("", json, english, unknown); });
    std::string lacking, broken;
    for (const std::string& key : unknown) lacking += " " + key;
    note("The English texts lack", lacking);
    for (const EnumName& language : NamesOf(MoravixLanguage{})) {
        note("The " + std::string(language.name) + " texts lack", FindLackingKeys(language.name));
        // Letters are gathered language by language, so one that two languages use appears again
        // for the second.
        broken += FindBrokenChars(LocalizationFindChars(language.name));
    }
    note("The font lacks letters: ", broken);
    note("No language is named", FindOddFolders());
    if (!faults.empty()) throw std::runtime_error(faults);
}

/*
 * Keeps at most one page of the book in existence, copied from its template, and stores its index
 * in the save preferences whenever a page is made.
 */
#include "hud/debug/book/UiDebugBook.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "ui/UIElementLoader.hpp"

DESCRIBE(UiDebugBook)
{
    FIELDS(_pages, _dropdown, _pageParent);
    OPERATIONS(CloseBook);
}

static constexpr std::string_view bookPageKey = "ui_debug_book_page_id";

void UiDebugBook::OnWake()
{
    for (const auto& page : _pages) _dropdown->AddOption(page->name);
    _dropdown->onValueChanged.Add(this, &UiDebugBook::CreatePage);
}

void UiDebugBook::OnEnabled()
{
    const int saved = SaveServicePrefs::GetInt(bookPageKey);
    // An index saved when there were more pages, such as 5 in a book that now has 4, falls back to
    // the first page.
    _dropdown->ShowValue(saved >= 0 && saved < int(_pages.size()) ? saved : 0);
    // Called directly, so that the page appears without relying on an event from `ShowValue`.
    CreatePage(_dropdown->GetValue());
}

void UiDebugBook::CreatePage(int id)
{
    SaveServicePrefs::SetInt(bookPageKey, id);
    if (_instancedPage) _instancedPage->DestroyNow();
    _instancedPage = &_pages.at(id)->Copy(_pageParent.Get());
}

void UiDebugBook::CloseBook() { DiNodeExternal::Get<UIElementLoader>()->Unload<UiDebugBook>(); }

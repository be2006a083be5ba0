/*
 * Shows two saves with their figures and reports which one the player selects. The properties fill
 * both option views, whose buttons raise a plain Selected event. The window turns that into its
 * own Selected, which carries the matching entry of its properties, so the presenter learns which
 * save is meant without asking the views.
 */
#include "account/popups/save_progress_popup.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<SaveProgressPopupOptionView> SaveProgressPopupOptionViewRegistered;
const RegisterComponent<SaveProgressPopup> SaveProgressPopupRegistered;
}

void SaveProgressPopupOptionView::Describe(Fields<SaveProgressPopupOptionView>& fields)
{
    fields("lastPlayedTime", &SaveProgressPopupOptionView::_lastPlayedTime);
    fields("level", &SaveProgressPopupOptionView::_level);
    fields("coins", &SaveProgressPopupOptionView::_coins);
    fields("stars", &SaveProgressPopupOptionView::_stars);
    fields("selectButton", &SaveProgressPopupOptionView::_selectButton);
}

void SaveProgressPopupOptionView::Awake()
{
    // Added once in Awake, not with the window's listeners: the button is this view's own part,
    // while the window adds and removes itself on Selected.
    _selectButton->Clicked.Add(this, [this] { Selected.Raise(); });
}

void SaveProgressPopupOptionView::Init(const SaveProgressPopupOptionViewProperties& properties)
{
    _lastPlayedTime->SetText(properties.LastPlayedTime.Format("dd/MM/yyyy\nHH:mm:ss"));
    _level->SetText(fmt::format("Level {}", properties.UserLevel));
    _coins->SetText(WithThousands(properties.UserCoins));
    _stars->SetText(std::to_string(properties.UserStars));
}

void SaveProgressPopup::Describe(Fields<SaveProgressPopup>& fields)
{
    fields.Of<BaseWindow>();
    fields("local", &SaveProgressPopup::_local)("remote", &SaveProgressPopup::_remote);
}

void SaveProgressPopup::AddListeners()
{
    BaseWindow::AddListeners();
    using Properties = SaveProgressPopupProperties;
    // Raises a reference to the entry inside the properties, not to a copy. The presenter compares
    // addresses to tell local from remote, so a copy with equal values would not do.
    _local->Selected.Add(
        this, [this] { Selected.Raise(WindowProperties<Properties>()->LocalSaveProgressPopupOptionViewProperties); });
    _remote->Selected.Add(
        this, [this] { Selected.Raise(WindowProperties<Properties>()->RemoteSaveProgressPopupOptionViewProperties); });
}

void SaveProgressPopup::RemoveListeners()
{
    if (_local)
        _local->Selected.Remove(this);
    if (_remote)
        _remote->Selected.Remove(this);
    BaseWindow::RemoveListeners();
}

void SaveProgressPopup::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    auto* properties = WindowProperties<SaveProgressPopupProperties>();
    // Without properties both views keep the texts they had.
    if (!properties)
        return;
    _local->Init(properties->LocalSaveProgressPopupOptionViewProperties);
    _remote->Init(properties->RemoteSaveProgressPopupOptionViewProperties);
}
}

/*
 * Shows the misses left as toggles in the top panel. Opening makes the toggles from the current
 * count; after that the model's Changed event calls ShowLeft, which switches them without making
 * new ones. The count must be full when the panel opens, or there are too few toggles.
 */
#include "round/generate_rows/remained_missed_matches_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<RemainedMissedMatchesPanelView> RemainedMissedMatchesPanelViewRegistered;
}

void RemainedMissedMatchesPanelView::Describe(Fields<RemainedMissedMatchesPanelView>& fields)
{
    fields("togglesRoot", &RemainedMissedMatchesPanelView::_togglesRoot);
    fields("toggleTemplate", &RemainedMissedMatchesPanelView::_toggleTemplate);
    fields.Of<BasePanel>();
}

void RemainedMissedMatchesPanelView::CreateToggles(int count)
{
    for (int i = 0; i < count; i++)
        _toggles.emplace_back(_toggleTemplate.Create(_togglesRoot.Get()))->SetOn(true);
}

void RemainedMissedMatchesPanelView::ShowLeft(int count)
{
    // With three toggles and a count of 2 the first two are on and the third is off; 0 turns all
    // off.
    for (int i = 0; i < std::ssize(_toggles); i++)
        _toggles[i]->SetOn(count >= i + 1);
}

void RemainedMissedMatchesPanelPresenter::OnOpened()
{
    _topPanel.AddToMiddle(View()->Object());
    View()->CreateToggles(_model.MissedMatchesCountLeft.Value());
    ShowLeft();
    BasePanelPresenter::OnOpened();
}

void RemainedMissedMatchesPanelPresenter::SubscribeToView()
{
    BasePanelPresenter::SubscribeToView();
    _model.MissedMatchesCountLeft.Changed.Add(this, &RemainedMissedMatchesPanelPresenter::ShowLeft);
}

void RemainedMissedMatchesPanelPresenter::UnsubscribeFromView()
{
    _model.MissedMatchesCountLeft.Changed.Remove(this, &RemainedMissedMatchesPanelPresenter::ShowLeft);
    BasePanelPresenter::UnsubscribeFromView();
}

void RemainedMissedMatchesPanelPresenter::ShowLeft()
{
    // Without a view a change of the count is passed over.
    if (auto view = View())
        view->ShowLeft(_model.MissedMatchesCountLeft.Value());
}
}

/*
 * Builds one card per configured room and keeps its state in step with the room model. OpenAsync
 * opens the panel, adds and fills the cards, then scrolls to the active room; later progress only
 * refills them. Cards and rooms are matched by index, so _areaViews has to keep the order of
 * RoomsConfigs.
 */
#include "rooms/areas/areas_presenter.h"

#include "engine/scene/template.h"
#include "engine/widgets/layout.h"

namespace velmora
{
Task<> AreasPresenter::OpenAsync(CancellationToken token, Ref<SceneObject> container)
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
    {
        // The panel may still be opening, with no cards to scroll to yet.
        if (!_areaViews.empty())
            MoveToCurrentRoom();
        co_return;
    }
    co_await InstantiateAndOpenPanelAsync(nullptr, nullptr, std::move(token));
    // In its place before a card can fail: else it would lie over the whole lobby.
    if (container)
        View()->Object().SetParent(container.Get(), false);
    auto& cards = View()->Areas().Content();
    cards.SetActive(false);
    AddCards();
    FillCards();
    cards.SetActive(true);
    // Removed first, so that opening again doesn't subscribe twice.
    _model.TasksProgressUpdated.Remove(this);
    _model.TasksProgressUpdated.Add(this, &AreasPresenter::FillCards);
    MoveToCurrentRoom();
}

void AreasPresenter::Dispose()
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
        ClosePanelImmediately();
}

void AreasPresenter::AddCards()
{
    _areaViews.clear();
    for (auto& room : _config.RoomsConfigs())
    {
        auto& name = room.IsProductionReady ? _config.AreaView() : _config.ComingSoonAreaView();
        auto& card = Instantiate(name, &View()->Areas().Content()).Require<AreaView>();
        card.ViewButtonClicked.Add(this, [this](int area) { ViewButtonClicked(area); });
        card.ShowProgressButtonClicked.Add(this, [this] { ShowProgressButtonClicked(); });
        _areaViews.emplace_back(card);
    }
}

void AreasPresenter::FillCards()
{
    int active = _model.ActiveRoomIndex();
    for (int i = 0; i < std::ssize(_areaViews); i++)
    {
        auto& room = _config.RoomsConfigs()[i];
        if (!_areaViews[i])
            continue;
        // With room 2 active and unfinished, 0 and 1 are completed, 2 is current and 3 is locked;
        // once 2 is finished, it shows as completed too.
        if (i > active)
            _areaViews[i]->Init(room, 0, AreaView::Locked);
        else if (i == active && !_model.IsRoomFinished())
            _areaViews[i]->Init(room, _model.CompletedTasksCount(), AreaView::Current);
        else
            _areaViews[i]->Init(room, static_cast<int>(room.Tasks.size()), AreaView::Completed);
    }
}

void AreasPresenter::MoveToCurrentRoom()
{
    // Laid out first, as scrolling needs the cards' positions.
    LayOut(View()->Areas().Content());
    View()->Areas().ScrollTo(_areaViews.at(_model.ActiveRoomIndex())->Object());
}
}

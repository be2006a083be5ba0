#pragma once

#include "level/lead_up/i_lead_up_controller.h"
#include "level/lead_up/lead_up_model.h"
#include "round/lead_up/lead_up_navigator.h"
#include "round/lead_up/lead_up_pop_zone_controller.h"
#include "round/lead_up/lead_up_presenter.h"

namespace velmora
{
// Leads a character from below the bubbles to the top row: after every shot it goes as far up as free cells let it.
class LeadUpController : public ILeadUpController, public ILevelInitializable
{
public:
    // So far below the lowest bubbles a way may lead.
    static constexpr int TryFindPathBelowOtherBubblesDistance = 30;

    LeadUpController(const BubbleViewsRepository& views, const IBubbleDynamicUtils& positions, LeadUpModel& model,
                     LeadUpNavigator& navigator, LeadUpPopZoneController& popZone, ILeadUpPresenter& presenter)
        : _views(views)
        , _positions(positions)
        , _model(model)
        , _navigator(navigator)
        , _popZone(popZone)
        , _presenter(presenter)
        , _grid([this](Vec2Int position) { return IsCoordinatePassable(position); })
    {
    }

    Event<> StartMoving;
    Event<> FinishMoving; // also when nothing moved

    void InitializeLevel() override;
    Task<> ExecuteAsync(GridItemIdList fallingIds) override;
    bool IsCoordinatePassable(Vec2Int position) const;
    bool BetterPathExists();

private:
    // Rows that were added above the first.
    Vec2Int OutOfBounds() const { return {0, std::max(0, -_views.GetMinGridY())}; }
    // From under a bubble that has come to rest where the character is.
    std::vector<Vec2Int> FindWayOut();
    Task<> TryMoveToTop(std::vector<Vec2Int> pathToTop, GridItemIdList fallingIds);
    void SetPosition(Vec2Int position);

    const BubbleViewsRepository& _views;
    const IBubbleDynamicUtils& _positions;
    LeadUpModel& _model;
    LeadUpNavigator& _navigator;
    LeadUpPopZoneController& _popZone;
    ILeadUpPresenter& _presenter;
    GameFieldGrid _grid;
    Vec2Int _position;
};
}

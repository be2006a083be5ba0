/*
 * Moves the character through a list of grid cells while its skeleton goes from a flying start to
 * flying idle and then to idle. PlayVictoryAnimation may be called while MoveTo is suspended; the
 * flag it sets keeps MoveTo from replacing the victory animation when it resumes.
 */
#include "round/lead_up/lead_up_view.h"

#include "engine/tweens/tweens.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr float WaypointDuration = 0.2f;
constexpr float LongestFlight = 1.2f;

const RegisterComponent<LeadUpView> LeadUpViewRegistered;
}

void LeadUpView::Describe(Fields<LeadUpView>& fields)
{
    fields("character", &LeadUpView::_character);
    fields("flyStartAnimationName", &LeadUpView::_flyStartAnimationName);
    fields("idleAnimationName", &LeadUpView::_idleAnimationName);
    fields("flyingIdleAnimationName", &LeadUpView::_flyingIdleAnimationName);
    fields("victoryAnimationName", &LeadUpView::_victoryAnimationName);
}

Task<> LeadUpView::MoveTo(std::vector<Vec2Int> pathToTop)
{
    if (pathToTop.empty())
        co_return;
    co_await _character->PlayAsync(_flyStartAnimationName, 0, false, Token());
    if (!_isCelebrating)
        _character->SetAnimation(0, _flyingIdleAnimationName, true);
    std::vector<Vec2> places;
    for (Vec2Int cell : pathToTop)
        places.push_back(_positions->LocalPositionFromGridCoordinates(cell));
    // Each cell adds 0.2 s up to 1.2 s: 3 cells take 0.6 s, while 6 and 10 cells both take 1.2 s,
    // so longer paths are flown faster.
    float seconds = std::min(static_cast<float>(places.size()) * WaypointDuration, LongestFlight);
    co_await MoveAlong(Object(), std::move(places), seconds, PathKind::CatmullRom, Space::Local)
        .Ease(Ease::Linear)
        .AsTask(Token());
    if (!_isCelebrating)
        _character->SetAnimation(0, _idleAnimationName, true);
}

void LeadUpView::PlayVictoryAnimation()
{
    // Nothing clears this again. A later MoveTo still plays the flying start and moves the object,
    // but sets neither idle animation.
    _isCelebrating = true;
    _character->SetAnimation(0, _victoryAnimationName, true);
}
}

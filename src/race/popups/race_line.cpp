/*
 * Moves a boat along its lane from the progress the player last saw to the current one. The
 * presenter turns progress into levels passed since the start level and into a part of the way,
 * which the view turns into a position between its start and finish objects. The constructor shows
 * the old state; SetProgress plays the change and records it as seen.
 */
#include "race/popups/race_line.h"

#include "engine/tasks/waits.h"
#include "live_events/rivals/player_row.h"

namespace velmora
{
namespace
{
const RegisterComponent<RaceLineView> RaceLineViewRegistered;
}

void RaceLineView::Describe(Fields<RaceLineView>& fields)
{
    fields("nameLabel", &RaceLineView::_nameLabel)("place", &RaceLineView::_place);
    fields("placeImage", &RaceLineView::_placeImage)("placeText", &RaceLineView::_placeText);
    fields("placeEffect", &RaceLineView::_placeEffect)("placeSprites", &RaceLineView::_placeSprites);
    fields("boat", &RaceLineView::_boat)("start", &RaceLineView::_start)("finish", &RaceLineView::_finish);
    fields("levelsPassed", &RaceLineView::_levelsPassed)("countingEffect", &RaceLineView::_countingEffect);
    fields("moveEffect", &RaceLineView::_moveEffect)("finishEffect", &RaceLineView::_finishEffect);
}

void RaceLineView::SetName(const std::string& name)
{
    _nameLabel->SetText(NameInList(name));
}

void RaceLineView::SetRank(int rank)
{
    // The rank starts at -1, so rank 0 gets through on the first call; a repeated rank doesn't
    // replay the effect.
    if (std::exchange(_rank, rank) == rank)
        return;
    _placeText->SetText(std::to_string(rank + 1));
    // With three sprites, ranks 0, 1 and 2 have their own, and rank 4 gets index 2.
    _placeImage->SetSprite(Sprite(_placeSprites.at(std::min<std::size_t>(rank, _placeSprites.size() - 1))));
    _placeEffect->Play();
}

float RaceLineView::PlaceOf(float part) const
{
    float start = _start->LocalPosition().x;
    // From -200 to 300, a part of 0.25 gives -200 + 500 * 0.25 = -75; parts above 1 stay at the
    // finish.
    return start + (_finish->LocalPosition().x - start) * std::clamp(part, 0.0f, 1.0f);
}

void RaceLineView::LateUpdate()
{
    Vec2 place = _nameLabel->Object().LocalPosition();
    // The absolute value keeps the distance the same however often the side changes.
    float aside = std::abs(place.x);
    _nameLabel->Object().SetLocalPosition({_boat->LocalPosition().x < PlaceOf(0.5f) ? aside : -aside, place.y});
}

void RaceLineView::PutBoat(float part)
{
    _boat->SetLocalPosition({PlaceOf(part), _boat->LocalPosition().y});
}

Task<> RaceLineView::MoveBoatAsync(float from, float to)
{
    float height = _boat->LocalPosition().y;
    _moveEffect->SetFrom({PlaceOf(from), height});
    _moveEffect->SetTo({PlaceOf(to), height});
    return _moveEffect->PlayAsync(Token());
}

void RaceLineView::SetLevelsPassed(int from, int to)
{
    _levelsPassed->Object().SetActive(to != 0);
    _levelsPassed->SetText(std::to_string(to));
    if (from == to || to == 0)
        return;
    _countingEffect->SetFrom(from);
    _countingEffect->SetTo(to);
    _countingEffect->Play();
}

Task<> RaceLineView::CelebrateAsync()
{
    return _finishEffect->PlayAsync(Token());
}

RaceLinePresenter::RaceLinePresenter(RaceLineView& view, std::shared_ptr<IRaceCompetitor> competitor, int startLevel,
                                     int levelsToBeat)
    : _view(view)
    , _competitor(std::move(competitor))
    , _startLevel(startLevel)
    , _levelsToBeat(levelsToBeat)
{
    int seen = LevelsPassed(_competitor->LastSeenProgress());
    _view->SetName(_competitor->Name());
    _view->SetLevelsPassed(seen, seen);
    // From level 40 with 20 to beat, progress 45 is 5 levels passed, a quarter of the way.
    _view->PutBoat(PartOf(_competitor->LastSeenProgress()));
}

Task<> RaceLinePresenter::SetProgress()
{
    int from = _competitor->LastSeenProgress();
    int to = _competitor->Progress();
    bool wasSeenAtFinish = _competitor->Finished();
    // The counting isn't awaited, so it runs alongside the boat.
    _view->SetLevelsPassed(LevelsPassed(from), LevelsPassed(to));
    if (from != to)
        co_await _view->MoveBoatAsync(PartOf(from), PartOf(to));
    if (LevelsPassed(to) >= _levelsToBeat && !wasSeenAtFinish)
        co_await _view->CelebrateAsync();
    // Stored last: if an effect throws, the change stays unseen and is played again next time.
    // Progress made during the slide still counts as news, as the value read at the start is
    // stored.
    _competitor->SetLastSeenProgress(to);
}
}

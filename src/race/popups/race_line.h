#pragma once

#include "animation/effect.h"
#include "animation/tweens/text_label_counting_effect.h"
#include "animation/tweens/transformation_effects.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "race/competition/race_competitor.h"

#include <memory>

namespace velmora
{
// A lane of the race: a boat on its way from the start to the finish, whose it is, and their place.
class RaceLineView : public Component
{
public:
    static void Describe(Fields<RaceLineView>& fields);

    // 0: the first place.
    Event<int> RankClick;

    // "Me" for who has no name.
    void SetName(const std::string& name);
    void SetRank(int rank);
    // Part of the way, from 0 at the start to 1 at the finish.
    void PutBoat(float part);
    Task<> MoveBoatAsync(float from, float to);
    // On the sail; none while it is 0. They count up.
    void SetLevelsPassed(int from, int to);
    // The boat crosses the line.
    Task<> CelebrateAsync();
    int Rank() const { return _rank; }
    Vec2 TooltipPosition() const { return _place->Object().Position(); }

protected:
    void Awake() override { _place->Clicked.Add(this, &RaceLineView::OnPlaceClicked); }
    // The name keeps to the half of the lane that the boat isn't on.
    void LateUpdate() override;

private:
    void OnPlaceClicked() { RankClick(_rank); }
    float PlaceOf(float part) const;

    Ref<Label> _nameLabel;
    Ref<Button> _place;
    Ref<Image> _placeImage;
    Ref<Label> _placeText;
    Ref<Effect> _placeEffect;
    std::vector<std::string> _placeSprites; // the last one for all behind
    Ref<SceneObject> _boat;
    Ref<SceneObject> _start;
    Ref<SceneObject> _finish;
    Ref<Label> _levelsPassed;
    Ref<TextLabelCountingEffect> _countingEffect;
    Ref<MoveEffect> _moveEffect;
    Ref<Effect> _finishEffect;
    int _rank = -1;
};

// Shows one of the five in their lane, first where the player last saw them.
class RaceLinePresenter
{
public:
    RaceLinePresenter(RaceLineView& view, std::shared_ptr<IRaceCompetitor> competitor, int startLevel,
                      int levelsToBeat);

    void SetRank() { _view->SetRank(_competitor->Rank()); }
    // They aren't where the player last saw them.
    bool HasNews() const { return _competitor->Progress() != _competitor->LastSeenProgress(); }
    // Slides on to where they are now. Then the player has seen it.
    Task<> SetProgress();

private:
    // None for who was never seen.
    int LevelsPassed(int progress) const { return std::max(progress - _startLevel, 0); }
    float PartOf(int progress) const { return static_cast<float>(LevelsPassed(progress)) / _levelsToBeat; }

    Ref<RaceLineView> _view;
    std::shared_ptr<IRaceCompetitor> _competitor;
    int _startLevel;
    int _levelsToBeat;
};
}

/*
 * Adds the tournament parts to a level's container: the entry fee, the score tracker, the title,
 * the quit window and the lessons. It does so only in a tournament's level, with the feature on
 * and an active level set; otherwise it binds nothing.
 */
#include "engine/scene/scene_manager.h"
#include "level/features/features_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "tournaments/level/tournament_lessons.h"
#include "tournaments/level/tournament_title.h"
#include "tournaments/level/tournaments_level_quit_window.h"
#include "tournaments/level/tournaments_score_tracker.h"

namespace velmora
{
namespace
{
// Brings into a tournament's level what makes it count, and what explains it.
class TournamentsLevelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        // Checked from left to right, so the level models aren't even resolved while the feature
        // is off.
        if (!container.Resolve<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tournaments) ||
            container.Resolve<LevelsModel>().LevelType != LevelType::Tournaments ||
            container.Resolve<TournamentActiveLevelModel>().IsEmpty())
            return;
        // Whoever loses here gets no easier levels of their own.
        container.Bind<InMemoryPlayerPrefsRepository>().As<IPlayerPrefsRepository>().OnlyFor<FailedLevelsModel>();
        // Works on the in-memory store bound above, so losses in this level aren't written to the
        // lasting one.
        container.Bind<FailedLevelsModel>();

        container.Bind<TournamentEntryFee>();
        container.Bind<TournamentsScoreTracker>();
        container.Bind<TournamentTitle>().As<ILevelInitializable>();
        container.Bind<TournamentsLevelQuitWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();

        // A store that is already bound is kept, and the lessons then use its record.
        container.Bind<TutorialsStateStorage>().As<ITutorialsStateStorage>().IfFree();
        container.Bind<TournamentsFtueModel>();
        container.Bind<PresentTimeLimitedLevelTutorialController>();
        // Only some levels bring new rows.
        if (container.Has<GenerateRowsModel>())
            container.Bind<PresentRowGeneratorTutorialController>();
    }
};
const RegisterNamed<IInstaller, TournamentsLevelInstaller> TournamentsLevelInstallerRegistered;
}
}

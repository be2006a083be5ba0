/*
 * Turns the fail conditions in a level's file into container bindings. The analyzer is bound
 * first, then each payload brings its own condition, and for the row limit and the clock also the
 * panel that shows it. Where a condition has settings, its payload is handed on with the binding.
 */
#include "engine/container/async_initializable.h"
#include "engine/scene/scene_manager.h"
#include "level/records/levels_model.h"
#include "round/fail_conditions/level_fail_condition_analyzer.h"
#include "round/fail_conditions/level_resume.h"
#include "round/fail_conditions/max_rows_indicator.h"
#include "round/fail_conditions/out_of_shots_fail_condition.h"
#include "round/fail_conditions/rows_count_exceeded_level_fail_condition.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/fail_conditions/time_span_level_fail_panel.h"
#include "round/sink/sink_installer.h"

namespace velmora
{
namespace
{
// Brings into a level what it can be lost by, as its file says.
class LevelFailConditionInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<LevelFailConditionAnalyzer>();
        for (auto& payload : container.Resolve<LevelsModel>().LevelFailConditionPayloads)
            switch (payload.LevelFailConditionType)
            {
            case LevelFailConditionType::SinkLevel:
                SinkInstaller().InstallBindings(container);
                break;
            case LevelFailConditionType::OutOfShots:
                // A level with a GenerateRowsConfig does not get this condition, even if its file
                // lists it.
                if (!container.Resolve<BubbleLevelVo>().GenerateRowsConfig)
                    container.Bind<OutOfShotsFailCondition>().As<ILevelFailCondition>();
                break;
            case LevelFailConditionType::RowsCountExceeded:
                // Condition and indicator get the same payload, so the line on the field and the
                // check agree on the number of rows.
                container.Bind<RowsCountExceededLevelFailCondition>().As<ILevelFailCondition>().With(payload);
                container.Bind<MaxRowsIndicatorPresenter>().As<IAsyncInitializable>().AsSelf().With(payload);
                break;
            case LevelFailConditionType::TimeSpan:
                // The condition, the panel, the controllers and the pauser all take this model in
                // their constructors, so a level without this payload has none of them.
                container.Bind<TimeSpanLevelFailModel>().With(payload);
                container.Bind<TimeSpanLevelFailPanelPresenter>().As<IAsyncInitializable>().AsSelf();
                container.Bind<TimeSpanLevelFailCondition>().As<ILevelFailCondition>();
                container.Bind<TimeSpanLevelFailController>();
                container.Bind<LevelClockPauser>();
                InstallResume(container);
                break;
            default:
                // A type without a case stops the installation, rather than leaving the level
                // silently without one of its ways to lose.
                throw std::invalid_argument("Fail condition is not supported LevelFailConditionType = \"" +
                                            std::string(EnumName(payload.LevelFailConditionType)) + "\"");
            }
    }

private:
    // ResumeController adds up the time away in ResumeModel; ResumeWindowController reads from it
    // how long the level still waits.
    static void InstallResume(Container& container)
    {
        container.Bind<ResumeModel>();
        // Bound under the interface so that LevelClockPauser finds it among its windows, and as
        // itself because ResumeWindowController asks for the class.
        container.Bind<ResumeWindowPresenter>().As<IUIFrameWindowPresenter>().AsSelf();
        container.Bind<ResumeController>();
        container.Bind<ResumeWindowController>();
    }
};
const RegisterNamed<IInstaller, LevelFailConditionInstaller> LevelFailConditionInstallerRegistered;
}
}

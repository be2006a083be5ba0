/*
 * Declares the listener that fills the jar after a won level. It keeps references only, so the
 * model, the configs and the level record must outlive it.
 */
#pragma once

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/levels_model.h"
#include "offers/piggy_bank/piggy_bank_config.h"
#include "offers/piggy_bank/piggy_bank_model.h"

namespace velmora
{
// Puts a share of what a won level gives into the player's jar.
class PiggyBankLevelController : public IInitializable
{
public:
    PiggyBankLevelController(PiggyBankModel& model, const PiggyBankConfigService& config, const LevelsModel& record)
        : _model(model)
        , _config(config)
        , _record(record)
    {
    }
    void Initialize() override;

private:
    void OnLevelSuccess(const Message& message);

    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    // Must already hold the finished level's coin reward when the message arrives.
    const LevelsModel& _record;
};
}

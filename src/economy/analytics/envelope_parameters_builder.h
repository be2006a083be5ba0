/*
 * One builder gathers the player, the sessions, the owned goods and the build into the parameters
 * it is given. It holds no data of its own, and Build is const, so calls do not influence each
 * other.
 */
#pragma once

#include "account/session_model.h"
#include "account/user_model.h"
#include "analytics/send_analytics_controller.h"
#include "economy/analytics/build_and_machine_report.h"
#include "economy/analytics/owned_goods_report.h"
#include "foundation/features/feature_switches.h"

namespace velmora
{
// What every record tells: who plays and what they have, in which scene, with which build and on which machine.
class EnvelopeParametersBuilder : public IEnvelopeParametersBuilder
{
public:
    EnvelopeParametersBuilder(const IUserModel& userModel, const ISessionModel& sessionModel,
                              const IFeatureSwitches& features, const OwnedGoodsReport& ownedGoods,
                              const BuildAndMachineReport& buildAndMachine)
        : _userModel(userModel)
        , _sessionModel(sessionModel)
        , _features(features)
        , _ownedGoods(ownedGoods)
        , _buildAndMachine(buildAndMachine)
    {
    }
    void Build(AnalyticsEventParametersBuilder& parameters) const override;

private:
    // All are references, so what they refer to must outlive this builder.
    const IUserModel& _userModel;
    const ISessionModel& _sessionModel;
    const IFeatureSwitches& _features;
    const OwnedGoodsReport& _ownedGoods;
    const BuildAndMachineReport& _buildAndMachine;
};
}

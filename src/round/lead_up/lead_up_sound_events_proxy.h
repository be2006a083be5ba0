/*
 * Plays a configured sound through the FX mixer group at two moments: when the controller raises
 * StartMoving and when the presenter raises VictoryCelebrating. Both handlers are attached in
 * Initialize, so an event raised before that call stays silent. The names are read from the config
 * at each event, not copied when the object is built.
 */
#pragma once

#include "foundation/sound/play_sound.h"
#include "round/lead_up/lead_up_controller.h"

namespace velmora
{
// assets/settings/level/lead_up_sounds.json
struct LeadUpSoundConfig
{
    std::string FlyUpSoundName;
    std::string VictorySoundName;

    static void Describe(Fields<LeadUpSoundConfig>& fields)
    {
        fields("flyUpSoundName", &LeadUpSoundConfig::FlyUpSoundName);
        fields("victorySoundName", &LeadUpSoundConfig::VictorySoundName);
    }
};

// The character is heard as it flies up, and when it is glad.
class LeadUpSoundEventsProxy : public IInitializable
{
public:
    LeadUpSoundEventsProxy(const LeadUpSoundConfig& sounds, LeadUpController& controller, SignalBus& signalBus,
                           ILeadUpPresenter& presenter)
        : _sounds(sounds)
        , _controller(controller)
        , _signalBus(signalBus)
        , _presenter(presenter)
    {
    }
    void Initialize() override
    {
        _controller.StartMoving.Add(this, &LeadUpSoundEventsProxy::OnStartMoving);
        _presenter.VictoryCelebrating.Add(this, &LeadUpSoundEventsProxy::OnVictoryCelebrating);
    }

private:
    void OnStartMoving() { PlaySound(_signalBus, _sounds.FlyUpSoundName, MixerGroups::FX); }
    void OnVictoryCelebrating() { PlaySound(_signalBus, _sounds.VictorySoundName, MixerGroups::FX); }

    // These four are kept by reference, so whatever they refer to has to outlive this object.
    const LeadUpSoundConfig& _sounds;
    LeadUpController& _controller;
    SignalBus& _signalBus;
    ILeadUpPresenter& _presenter;
};
}

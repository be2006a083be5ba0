#include "services/ads/ad_network.h"

#include "engine/base/enum_names.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace services
{
using namespace engine;

namespace
{
constexpr std::size_t AnswersKept = 20;

std::int64_t MillisecondsSince(double start)
{
    return std::llround((Time::RealNow - start) * 1000);
}
}

void AdNetworkSettings::Unit::Describe(Fields<Unit>& fields)
{
    fields("kind", &Unit::kind)("network", &Unit::network)("revenue", &Unit::revenue);
    fields("fill", &Unit::fill)("seconds", &Unit::seconds);
}

void AdNetworkSettings::Describe(Fields<AdNetworkSettings>& fields)
{
    fields("units", &AdNetworkSettings::units)("creatives", &AdNetworkSettings::creatives);
}

AdNetwork::AdNetwork(const AdNetworkSettings& settings)
    : _creatives(settings.creatives)
    , _thread([this](std::stop_token stop) { SendAnswers(std::move(stop)); })
{
    for (auto& [id, unit] : settings.units)
        _units[id].settings = unit;
}

AdNetwork::~AdNetwork() = default;

void AdNetwork::Initialize(const std::string&, const std::string&)
{
    _isInitialized = true;
}

void AdNetwork::Listen(AdKind kind, Listener listener)
{
    std::scoped_lock lock(_mutex);
    _listeners[kind] = listener ? std::make_shared<Listener>(std::move(listener)) : nullptr;
}

// ---- Loading

void AdNetwork::Load(AdKind kind, const std::string& unitId)
{
    Forget(LoadAsync(kind, unitId));
}

Task<> AdNetwork::LoadAsync(AdKind kind, std::string unitId)
{
    double start = Time::RealNow;
    auto unit = _units.find(unitId);
    double seconds = unit == _units.end() || switches.isOffline ? 0.1 : unit->second.settings.seconds;
    co_await Delay(seconds, {}, TimeKind::Real);
    co_await switches.WaitAsync();

    auto error = TryFill(kind, unitId);
    if (!error.code.empty())
    {
        error.latencyMilliseconds = MillisecondsSince(start);
        co_return Answer(kind, {AdAnswer::What::LoadFailed, unitId, {}, error});
    }
    auto& creative = _creatives[_nextCreative++ % _creatives.size()];
    auto& settings = unit->second.settings;
    ServedAd ad{.networkName = settings.network,
                .networkPlacement = unitId + "/1",
                .creativeId = creative.id,
                .revenue = settings.revenue,
                .revenuePrecision = "exact",
                .latencyMilliseconds = MillisecondsSince(start)};
    _ready[unitId] = {kind, ad, creative};
    Answer(kind, {AdAnswer::What::Loaded, unitId, ad});
}

// What keeps this request from bringing an ad.
AdError AdNetwork::TryFill(AdKind kind, const std::string& unitId)
{
    if (switches.isOffline)
        return {.code = AdError::NoNetwork, .message = "There is no connection"};
    if (switches.fails || !_isInitialized || _creatives.empty())
        return {.code = AdError::Unspecified, .message = "The network answers with an error"};
    auto unit = _units.find(unitId);
    if (unit == _units.end() || unit->second.settings.kind != kind)
        return {.code = AdError::Unspecified, .message = "There is no such ad unit"};
    float& luck = unit->second.luck;
    luck += unit->second.settings.fill;
    if (luck < 1)
        return {.code = AdError::NoFill,
                .message = "Nobody has an ad now",
                .mediatedNetworkCode = 204,
                .mediatedNetworkMessage = "No fill",
                .loadFailureInfo = unit->second.settings.network};
    luck -= 1;
    return {};
}

// ---- Full screen

void AdNetwork::Show(const std::string& unitId, const std::string& placement, CancellationToken token)
{
    auto ready = _ready.extract(unitId);
    if (!ready)
        throw std::logic_error("No ad of the unit " + unitId + " is ready");
    ready.mapped().ad.placement = placement;
    Forget(ShowAsync(unitId, std::move(ready.mapped()), std::move(token)));
}

Task<> AdNetwork::ShowAsync(std::string unitId, Ready ready, CancellationToken token)
{
    auto answer = [&, kind = ready.kind](AdAnswer::What what, AdError error = {})
    { Answer(kind, {what, unitId, ready.ad, std::move(error)}); };
    bool isDisplayed = false;
    try
    {
        if (!_screen || std::exchange(_isShowing, true))
            throw std::runtime_error("The screen isn't free");
        Disposable ending([this] { _isShowing = false; });
        auto hold = _screen->HoldTouches();
        co_await switches.WaitAsync(std::move(token));
        if (switches.fails)
            throw std::runtime_error("The ad is broken");
        auto playing = _screen->PlayAsync(ready.creative, ready.kind == AdKind::Rewarded,
                                          [&] { answer(AdAnswer::What::RewardReceived); });
        isDisplayed = !playing.IsDone();
        if (isDisplayed)
        {
            answer(AdAnswer::What::Displayed);
            answer(AdAnswer::What::RevenuePaid);
        }
        co_await playing;
    }
    catch (const std::exception& error)
    {
        if (!isDisplayed)
            co_return answer(AdAnswer::What::DisplayFailed, {.code = AdError::DisplayFailed, .message = error.what()});
    }
    answer(AdAnswer::What::Hidden);
}

// ---- Views

void AdNetwork::ShowView(const std::string& unitId, const std::string& placement)
{
    auto ready = _ready.find(unitId);
    if (ready == _ready.end() || !_screen)
        throw std::logic_error("No view of the unit " + unitId + " is ready");
    auto& [kind, ad, creative] = ready->second;
    bool isNew = std::exchange(ad.placement, placement) != placement;
    _screen->ShowView(kind, creative);
    if (isNew)
        Answer(kind, {AdAnswer::What::RevenuePaid, unitId, ad});
}

void AdNetwork::DestroyView(const std::string& unitId)
{
    auto ready = _ready.extract(unitId);
    if (ready && _screen)
        _screen->HideView(ready.mapped().kind);
}

// ---- Answers

void AdNetwork::Answer(AdKind kind, AdAnswer answer)
{
    _latest.insert(_latest.begin(), fmt::format("{} {} {}", answer.unitId, EnumName(answer.what), answer.error.code));
    _latest.resize(std::min(_latest.size(), AnswersKept));
    std::scoped_lock lock(_mutex);
    _answers.emplace_back(kind, std::move(answer));
    _hasAnswers.notify_one();
}

void AdNetwork::SendAnswers(std::stop_token stop)
{
    std::unique_lock lock(_mutex);
    while (_hasAnswers.wait(lock, stop, [this] { return !_answers.empty(); }))
        for (auto& [kind, answer] : std::exchange(_answers, {}))
            if (auto listener = _listeners[kind])
            {
                lock.unlock();
                (*listener)(answer);
                lock.lock();
            }
}
}

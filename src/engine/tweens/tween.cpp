/*
 * Owns the list of started tweens and carries it through the frames. Start puts a tween on the
 * list, Update steps those that are free, and the ended or taken ones are dropped after the walk.
 * The methods of Tween write settings to the state that all its copies share, so they can be
 * chained. AsTask ties the end of a tween to a task and a token.
 */
#include "engine/tweens/tween.h"

#include "engine/base/log.h"
#include "engine/tweens/tween_state.h"

namespace engine
{
namespace
{
using detail::TweenState;

std::vector<std::shared_ptr<TweenState>> Running;
// While this is set, a callback that kills or completes tweens leaves the list's length alone,
// since Update is walking it by index.
bool IsUpdating = false;

// Ending one may start others, so none goes while the list is walked.
void RemoveEnded()
{
    // Those that go are held here until the list is whole again, because destroying one may run
    // code that comes back to it. The rest keep their order: from A, B, C with B ended, A and C
    // stay. A tween taken by a sequence goes too; the sequence holds it.
    std::vector<std::shared_ptr<TweenState>> ended;
    std::size_t kept = 0;
    for (auto& tween : Running)
        if (tween->IsFree())
            std::swap(Running[kept++], tween);
    ended.assign(std::make_move_iterator(Running.begin() + kept), std::make_move_iterator(Running.end()));
    Running.resize(kept);
}

template <class Action>
void ForAll(Action action)
{
    // Works on a copy, as an action may start tweens and so move the list. Each is checked again,
    // since an earlier action may have ended it.
    auto tweens = Running;
    for (auto& tween : tweens)
        if (tween->IsFree())
            action(*tween);
    if (!IsUpdating)
        RemoveEnded();
}

// How a wait goes on that was called off.
Task<> WaitForTween(std::shared_ptr<TweenState> tween, CancellationToken token, OnCancel onCancel)
{
    auto registration = token.Register(
        [tween, onCancel]
        {
            if (onCancel == OnCancel::Complete || onCancel == OnCancel::CompleteAndGoOn)
                tween->Complete();
            else
                tween->Kill();
        });
    // The token's callback ends the tween, and that brings the wait back here. With Complete the
    // tween has jumped to its end and the wait still throws; with CompleteAndGoOn it returns
    // normally.
    co_await tween->WaitForEnd();
    // Also when somebody else, who heard of it first, has ended the tween.
    if (token.IsCancelled() && (onCancel == OnCancel::Stop || onCancel == OnCancel::Complete))
        throw OperationCancelled();
}
}

Tween detail::Start(std::shared_ptr<TweenState> tween)
{
    tween->SetClock(TimeKind::Game);
    Running.push_back(tween);
    return Tween(std::move(tween));
}

// ---- One

Tween::Tween(std::shared_ptr<TweenState> state)
    : _state(std::move(state))
{
}

Tween Tween::Ease(engine::Ease ease) const
{
    _state->ease = ease;
    // A curve goes before an ease, so one set earlier would hide this ease.
    _state->curve = {};
    return *this;
}

Tween Tween::Ease(Curve curve) const
{
    _state->curve = std::move(curve);
    return *this;
}

Tween Tween::Delay(float seconds) const
{
    _state->delay = seconds;
    return *this;
}

Tween Tween::Loops(int count, Loop kind) const
{
    // Zero loops would give a length of 0, so they count as one. Any negative count is endless.
    _state->loops = count == 0 ? 1 : count;
    _state->loop = kind;
    return *this;
}

Tween Tween::Relative() const
{
    _state->isRelative = true;
    return *this;
}

Tween Tween::Snapped() const
{
    _state->isSnapped = true;
    return *this;
}

Tween Tween::RealTime() const
{
    // The two clocks differ, so this also takes the starting time anew from the real one.
    _state->SetClock(TimeKind::Real);
    return *this;
}

Tween Tween::OnComplete(std::move_only_function<void()> callback) const
{
    _state->onComplete = std::move(callback);
    return *this;
}

bool Tween::IsRunning() const
{
    return _state && _state->IsRunning();
}

float Tween::Seconds() const
{
    return _state ? static_cast<float>(_state->FullSeconds()) : 0;
}

void Tween::Complete() const
{
    // The copy keeps the state alive to the end of the call, even if a callback overwrites this
    // very Tween.
    if (auto state = _state)
        state->Complete();
}

void Tween::Kill() const
{
    if (auto state = _state)
        state->Kill();
}

void Tween::Rewind() const
{
    if (auto state = _state)
        state->Rewind();
}

Task<> Tween::AsTask(CancellationToken token, OnCancel onCancel) const
{
    return _state ? WaitForTween(_state, std::move(token), onCancel) : DoneTask();
}

// ---- All

void Tweens::Update()
{
    IsUpdating = true;
    // Those that are started meanwhile begin with the next frame.
    for (std::size_t i = 0, end = Running.size(); i < end; i++)
    {
        // Refers to the tween, not to its place in the list, so it holds when a callback starts
        // others and the list moves.
        TweenState& tween = *Running[i];
        if (!tween.IsFree())
            continue;
        try
        {
            tween.Step();
        }
        catch (...)
        {
            LogError("A tween failed: {}", Describe(std::current_exception()));
            // One that throws is ended alone; the others still get their step in this frame.
            tween.Kill();
        }
    }
    IsUpdating = false;
    RemoveEnded();
}

void Tweens::Kill(const TweenOwner& owner)
{
    ForAll(
        [&](TweenState& tween)
        {
            // Tweens inside a sequence aren't free and are passed over, so there the owner of the
            // sequence decides.
            if (tween.owner == owner)
                tween.Kill();
        });
}

void Tweens::Complete(const TweenOwner& owner)
{
    ForAll(
        [&](TweenState& tween)
        {
            if (tween.owner == owner)
                tween.Complete();
        });
}

void Tweens::KillAll()
{
    ForAll([](TweenState& tween) { tween.Kill(); });
}

int Tweens::Count()
{
    return static_cast<int>(std::ranges::count_if(Running, &TweenState::IsFree));
}
}

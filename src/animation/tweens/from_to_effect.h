#pragma once

#include "animation/tweens/base_tween_effect.h"

namespace velmora
{
// Takes something from one state to another. When it is completed, also by a composite that ends, it goes back to the
// first, unless it is told to stay.
template <class Value>
class FromToEffect : public BaseTweenEffect
{
public:
    static void Describe(Fields<FromToEffect>& fields)
    {
        fields.template Of<BaseTweenEffect>()("from", &FromToEffect::_from)("to", &FromToEffect::_to);
        fields("rewindOnComplete", &FromToEffect::_rewindOnComplete);
    }

    const Value& From() const { return _from; }
    void SetFrom(const Value& from) { _from = from; }
    const Value& To() const { return _to; }
    void SetTo(const Value& to) { _to = to; }
    bool RewindOnComplete() const { return _rewindOnComplete; }

protected:
    // Shows it in this state.
    virtual void Put(const Value& value) = 0;
    virtual Tween GoTo(const Value& value) = 0;

    Tween Create() override
    {
        Put(_from);
        return GoTo(_to);
    }
    void OnCompleted() override
    {
        if (_rewindOnComplete)
            Put(_from);
    }

private:
    Value _from{};
    Value _to{};
    bool _rewindOnComplete = true;
};

// The same, done to an object or to a part of it.
template <class Value, class T>
class TargetEffect : public FromToEffect<Value>
{
public:
    static void Describe(Fields<TargetEffect>& fields)
    {
        fields.template Of<FromToEffect<Value>>()("target", &TargetEffect::_target);
    }

    const Ref<T>& Target() const { return _target; }

protected:
    // How a missing target is told of.
    virtual std::string Name() const { return this->Type().name; }
    void Awake() override
    {
        if (!_target)
            this->Report(Severity::Error, "Invalid target on " + Name());
        Effect::Awake();
    }

    Ref<T> _target;
};
}

/*
 * Shows a number for as long as its effect plays, then gives the label back. OnSpawned fills in
 * the label and starts PlaySpawnEffect, which ends in Dispose. _pool is set while the label is out
 * and tells Dispose whether there is anything to return.
 */
#include "round/score/score_indication_view.h"

#include "engine/scene/template.h"

namespace velmora
{
namespace
{
const RegisterComponent<ScoreIndicationView> ScoreIndicationViewRegistered;
}

PoolSetup<ScoreIndicationView> ScoreIndicationView::TenReady(std::string templateName)
{
    // The group is made with the first label and kept in the lambda for the later ones, hence
    // mutable.
    return {10, [templateName, group = Ref<SceneObject>()](Container& container) mutable -> Ref<ScoreIndicationView>
            {
                if (!group)
                    group = SceneObject::Create(templateName);
                return Template<ScoreIndicationView>(templateName).Create(group.Get(), &container);
            }};
}

void ScoreIndicationView::Describe(Fields<ScoreIndicationView>& fields)
{
    fields("spawnEffect", &ScoreIndicationView::_spawnEffect);
    fields("scoreIndicationText", &ScoreIndicationView::_scoreIndicationText);
    fields("prefix", &ScoreIndicationView::_prefix);
}

void ScoreIndicationView::OnSpawned(int value, Vec2 position, SceneObject* parent, Pool& pool)
{
    _pool = &pool;
    _scoreIndicationText->SetText(_prefix + std::to_string(value));
    Object().SetPosition(position);
    // The label becomes a sibling of the item, not its child.
    if (parent)
        Object().SetParent(parent->Parent());
    Forget(PlaySpawnEffect());
}

Task<> ScoreIndicationView::PlaySpawnEffect()
{
    co_await _spawnEffect->PlayAsync(Token());
    Dispose();
}

void ScoreIndicationView::Dispose()
{
    if (_pool)
        _pool->Despawn(*this);
}
}

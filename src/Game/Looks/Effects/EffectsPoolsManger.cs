namespace Korrin.Visuals;

/// The pools of all effects.
public sealed class EffectsPoolsManger : AbstractPoolsManager<EffectId>
{
    public EffectsPoolsManger(EffectsDictionaryStorage effectsStorage, Container? diContainer)
        : base(diContainer)
    {
        foreach (var (tag, templates) in effectsStorage.List)
        foreach (var template in templates)
        {
            if (template.IsAlive)
                AddTemplate(new(tag), template);
            else
                Log.Error($"Prefab for effect ({tag}) not found!");
        }
    }
}

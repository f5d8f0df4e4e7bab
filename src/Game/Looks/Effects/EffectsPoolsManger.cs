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
            {
                if (template.Find<PerformanceDependantRenderer>() is null)
                    template.SceneObject.Add(new PerformanceDependantRenderer());
                AddTemplate(new(tag), template);
            }
            else
                Log.Error($"Prefab for effect ({tag}) not found!");
        }
    }

    /// Plays an effect at a place. Without an effect nothing is seen.
    public void ShowAt(EffectId? effect, Vector3 place) =>
        RetrieveElement<EffectPoolableElement, Vector3>(effect, place, static (shown, place) => shown.Transform.Position = place);
}

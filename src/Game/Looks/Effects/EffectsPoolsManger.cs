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

    /// At a low quality, parts of the effect whose shader is switched off there are hidden.
    protected override void Make(AbstractPoolableElement element, Container services)
    {
        if (services.Find<IQualitySettingsConfiguration>() is null)
            return;
        var renderer = new PerformanceDependantRenderer();
        element.SceneObject.Add(renderer);
        services.Inject(renderer);
    }

    /// Plays an effect at a place. Does nothing without an effect.
    public void ShowAt(EffectId? effect, Vector3 place) =>
        RetrieveElement<EffectPoolableElement, Vector3>(effect, place, static (shown, place) => shown.Transform.Position = place);

    /// Plays an effect at a place. Parts of it that move with their object follow the bearer. Does nothing without an effect.
    public void ShowOn(Transform bearer, EffectId? effect, Vector3 place) =>
        RetrieveElement<EffectPoolableElement, (Transform Bearer, Vector3 Place)>(
            effect,
            (bearer, place),
            static (shown, with) =>
            {
                shown.Transform.AttachTo(with.Bearer);
                shown.Transform.Position = with.Place;
            }
        );
}

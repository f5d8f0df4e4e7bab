namespace Korrin.Visuals;

/// All effects by name.
public sealed class EffectsDictionaryStorage : Asset
{
    public IReadOnlyList<EffectContainer> List { get; init; } = [];

    public void FindEmpty()
    {
        foreach (var (tag, templates) in List)
            if (!templates.Any(template => template.IsAlive))
                this.DevLog($"Effect with id {tag} is empty");
    }

    /// One of several templates is chosen for each copy.
    public sealed record EffectContainer(string Tag, IReadOnlyList<EffectPoolableElement?> Templates);
}

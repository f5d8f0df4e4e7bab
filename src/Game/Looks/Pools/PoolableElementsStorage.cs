namespace Korrin.Visuals;

/// The templates of all that is thrown about. Several of one tag are variants: one of them is chosen for each copy.
public sealed class PoolableElementsStorage : Asset
{
    public IReadOnlyList<PoolableElementContainer> Elements { get; init; } = [];

    public void FindEmpty()
    {
        foreach (var (tag, template) in Elements)
            if (!template.IsAlive)
                this.DevLog($"Object with id {tag} is empty");
    }
}

namespace Korrin.Visuals;

/// The pools of all that is thrown about, for everybody.
public sealed class PoolsManager : AbstractPoolsManager<PoolableElementId>
{
    public PoolsManager(Container? container, PoolableElementsStorage storage)
        : base(container)
    {
        Instance = this;
        foreach (var (tag, template) in storage.Elements)
            if (template.IsAlive)
                AddTemplate(new(tag), template);
    }

    /// The manager that was made last; null before the game has begun.
    public static PoolsManager? Instance { get; private set; }
}

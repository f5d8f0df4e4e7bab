namespace Korrin.Units;

/// The brains of all running fights.
public interface IBotsBrainProvider
{
    void Add(IBotsBrain brain);

    /// The brain with this id. Throws for an unknown one.
    IBotsBrain Get(BotsBrainId id);

    /// Removes a brain. Its enemies keep the id, but act independently.
    void Remove(BotsBrainId id);
}

public sealed class BotsBrainProvider : IBotsBrainProvider
{
    private readonly Dictionary<BotsBrainId, IBotsBrain> _botsBrains = [];

    public void Add(IBotsBrain brain) => _botsBrains.TryAdd(brain.Id, brain);

    public IBotsBrain Get(BotsBrainId id) =>
        _botsBrains.TryGetValue(id, out var brain) ? brain : throw new InvalidOperationException($"Can't get bots brain with id {id}");

    public void Remove(BotsBrainId id)
    {
        if (_botsBrains.Remove(id, out var brain))
            brain.Clear();
    }
}

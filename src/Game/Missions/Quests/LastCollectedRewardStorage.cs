namespace Korrin.Missions;

/// The reward of the last mission that was completed or skipped. It is not saved.
public interface ILastCollectedRewardStorage
{
    IReadOnlyList<IContent> GetReward();
    void SetReward(IEnumerable<IContent> contentSet);
}

public sealed class LastCollectedRewardStorage : ILastCollectedRewardStorage
{
    private readonly List<IContent> _contentSet = [];

    public IReadOnlyList<IContent> GetReward() => _contentSet;

    public void SetReward(IEnumerable<IContent> contentSet)
    {
        IContent[] items = [.. contentSet];
        _contentSet.Clear();
        _contentSet.AddRange(items);
    }
}

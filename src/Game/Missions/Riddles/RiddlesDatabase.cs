namespace Korrin.Missions;

/// A secret in the city that can be solved once.
public sealed record RiddleDatabaseEntry
{
    public required MissionConfig MissionConfig { get; init; }
    public IConditionConfig IsAvailableCondition { get; init; } = new TrueConditionConfig();

    /// How the player finds the riddle.
    public ILaunchMissionMethodConfig LaunchMethod { get; init; } = new InstantLaunchMissionMethodConfig();

    public RiddleId Id => new(MissionConfig.MissionId.ToString());
}

public interface IRiddlesDatabase : IPositionSetProvider
{
    IReadOnlyList<RiddleDatabaseEntry> Riddles { get; }
    RiddleDatabaseEntry Get(RiddleId id);
}

public sealed class RiddlesDatabase : PositionsConfigAsset, IRiddlesDatabase
{
    public IReadOnlyList<RiddleDatabaseEntry> RiddleSet { get; init; } = [];

    public IReadOnlyList<RiddleDatabaseEntry> Riddles => RiddleSet;

    public RiddleDatabaseEntry Get(RiddleId id) =>
        RiddleSet.FirstOrDefault(riddle => riddle.Id == id) ?? throw new KeyNotFoundException($"Riddle with id {id} not found.");
}

public interface IRiddlesProgressService
{
    IReadOnlyList<RiddleId> CompletedRiddles { get; }
    void CompleteRiddle(RiddleId id);
}

public sealed class RiddlesProgressService(IGameStateStorage gameStateStorage) : IRiddlesProgressService
{
    public IReadOnlyList<RiddleId> CompletedRiddles => gameStateStorage.Get().RiddlesSet.CompletedRiddles;

    public void CompleteRiddle(RiddleId id)
    {
        if (CompletedRiddles.Contains(id))
            return;
        gameStateStorage.Get().RiddlesSet.CompletedRiddles.Add(id);
        gameStateStorage.Save();
    }
}

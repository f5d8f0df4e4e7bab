namespace Korrin.Missions;

/// The player needs a pet of this kind; one that they own already counts.
public sealed record TamePetStageConfig : AbstractMissionStageConfig
{
    public required PetId PetId { get; init; }
    public override string StageName => $"Tame {PetId} pet";
}

public sealed class TamePetStage(
    TamePetStageConfig config,
    BaseMissionStageServicesContainer services,
    IPetCollectionService pets,
    IPetPositionProviderStorage places
) : PetStage<TamePetStageConfig>(config, services, pets)
{
    protected override IPointOfInterestPositionProvider PetPosition =>
        new WildPetPointOfInterestPositionProvider(Config.PetId, places, Services.PlayerProvider);

    protected override bool IsReached(PetModel pet) => pet.PetId == Config.PetId;
}

/// The player has to feed a pet until it reaches a level.
public sealed record ReachPetLevelStageConfig : AbstractMissionStageConfig
{
    public required PetId PetId { get; init; }
    public int TargetLevel { get; init; } = 2;
    public override string StageName => $"Reach {TargetLevel} level for {PetId} pet";
}

public sealed class ReachPetLevelStage(
    ReachPetLevelStageConfig config,
    BaseMissionStageServicesContainer services,
    IPetCollectionService pets,
    IPetPositionProviderStorage places,
    PetSetConfiguration species
) : PetStage<ReachPetLevelStageConfig>(config, services, pets), ICounted
{
    /// Meals: the number that the level needs, and the number that the best-fed pet of this kind has had.
    public int Count => Math.Max(1, (Config.TargetLevel - 1) * species.GetConfig(Config.PetId).CarePerLevel);
    public int Done => Math.Min(Count, Pets.Where(pet => pet.PetId == Config.PetId).Max(pet => (int?)pet.CareCount) ?? 0);

    /// If the stage has a position, the mark leads to the pet's food there: the pet itself may be walking beside the hero.
    protected override IPointOfInterestPositionProvider PetPosition =>
        Config.PositionId.IsNone() ? new PetPointOfInterestPositionProvider(Config.PetId, places) : At(Config.PositionId);

    protected override bool IsReached(PetModel pet) => pet.PetId == Config.PetId && pet.Level >= Config.TargetLevel;
}

/// Waits until one of the player's pets is in the wanted state, and marks the place for it.
public abstract class PetStage<T>(T config, BaseMissionStageServicesContainer services, IPetCollectionService pets)
    : AbstractMissionStage<T>(config, services)
    where T : AbstractMissionStageConfig
{
    /// Marks are placed for the height of a hero; pets are smaller.
    private static readonly Vector3 OverHead = Vector3.Up * -0.8f;

    protected IEnumerable<PetModel> Pets => pets.Pets;
    protected abstract IPointOfInterestPositionProvider PetPosition { get; }
    protected abstract bool IsReached(PetModel pet);

    protected override void OnEnter()
    {
        pets.Changed += Look;
        Look();
        if (!IsStageComplete)
            Mark.Show(
                true,
                () =>
                    new MissionPointOfInterest(
                        new OffsetPointOfInterestPositionProvider(PetPosition, OverHead),
                        IndicatorType.ReachPoint,
                        showBeacon: false
                    )
            );
    }

    protected override void OnExit(MissionStageProgressResponse response) => pets.Changed -= Look;

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        pets.Changed -= Look;
        return Task.CompletedTask;
    }

    private void Look() => IsStageComplete = Pets.Any(IsReached);
}

/// The player has to ride for a while without getting off. After getting off, the time starts again.
public sealed record RideMountForDurationStageConfig : AbstractMissionStageConfig
{
    public required MountId MountId { get; init; }

    /// Seconds.
    public float Duration { get; init; } = 60;
    public override string StageName => $"Ride {MountId} mount for {Duration} seconds";
}

public sealed class RideMountForDurationStage(RideMountForDurationStageConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<RideMountForDurationStageConfig>(config, services)
{
    private readonly CoroutineContainer _ride = new();

    protected override void OnEnter() => _ride.Start(Ride());

    protected override void OnExit(MissionStageProgressResponse response) => _ride.Stop();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        _ride.Stop();
        return Task.CompletedTask;
    }

    private Routine Ride()
    {
        var time = 0f;
        var timeLeft = new ProgressionObjective(
            Services.ActivityType,
            _ => TimeSpan.FromSeconds(Config.Duration - time).ToString("mm':'ss"),
            Config.Objective is { } header ? new(header) : null
        )
        {
            IsClockModeEnabled = true,
            IsVisible = true,
        };
        RegisterObjective(timeLeft);
        while (time < Config.Duration)
        {
            time = Player?.State.Mount?.Id == Config.MountId ? time + Clock.Delta : 0;
            timeLeft.Progress = time / Config.Duration;
            yield return Wait.Frame;
        }
        IsStageComplete = true;
    }
}

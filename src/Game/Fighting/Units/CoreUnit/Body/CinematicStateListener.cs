namespace Korrin.Units.CoreUnit;

/// Shows things of the unit only while a cinematic plays.
public sealed class CinematicStateListener : UnitComponent
{
    public IReadOnlyDictionary<CinematicType, List<SceneObject>> ObjectsForCinematic { get; init; } =
        new Dictionary<CinematicType, List<SceneObject>>();

    protected override void OnEnabled() => Unit.Events.Subscribe<CinematicSetStateSignal>(SetCinematicState);

    protected override void OnDisabled() => Unit.Events.Unsubscribe<CinematicSetStateSignal>(SetCinematicState);

    public void SetCinematicState(CinematicSetStateSignal signal)
    {
        foreach (var thing in ObjectsForCinematic.GetValueOrDefault(signal.Type) ?? [])
            thing.IsActive = signal.State;
    }
}

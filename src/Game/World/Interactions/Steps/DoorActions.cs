namespace Korrin.World;

/// Opens a door away from the influencer, or closes it.
public sealed record OpenDoorActionConfig(MoveTransformController Door, bool Close = false) : IInteractableActionConfig;

public sealed class OpenDoorAction(OpenDoorActionConfig config) : LastingInteractableAction
{
    private readonly float _angle = config.Door.To.Rotation.Y;

    public override Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        var door = config.Door;
        if (config.Close)
            return door.IsClosed ? Task.CompletedTask : door.PlayReverseAnimationAsync(cancellationToken);
        if (door.IsOpened)
            return Task.CompletedTask;
        var isAhead = Vector3.Dot(interactable.Target.Forward, interactable.Target.Position - influencer!.Body.Position) < 0;
        door.To = door.To with { Rotation = door.To.Rotation with { Y = isAhead ? _angle : -_angle } };
        return door.PlayAnimationAsync(cancellationToken);
    }
}

/// Waits until the influencer has left the place.
public sealed record WaitUntilInfluencerInsideActionConfig(Transform SphereAnchor, float Radius = 2) : IInteractableActionConfig;

public sealed class WaitUntilInfluencerInsideAction(WaitUntilInfluencerInsideActionConfig config) : LastingInteractableAction
{
    private CancellationTokenSource? _waiting;

    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        Dispose();
        _waiting = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        var detector = new PlayerDetector(config.SphereAnchor, config.Radius, new Somebody(influencer!));
        await Wait.While(() => detector.IsDetected).With(_waiting.Token);
    }

    public override void Dispose()
    {
        _waiting?.Cancel();
        _waiting = null;
    }

    private sealed class Somebody(IUnit unit) : IUnitProvider
    {
        public bool IsUnitExist => unit.IsExist;
        public IUnit? Unit => unit;
    }
}

/// Opens or closes a prop, with a sound.
public sealed record PlayInteractiveAnimationActionConfig(InteractiveProp Interactive) : IInteractableActionConfig;

public sealed class PlayInteractiveAnimationAction(PlayInteractiveAnimationActionConfig config) : InstantInteractableAction
{
    protected override void Invoke(IInteractable interactable, IUnit? influencer) => config.Interactive.Toggle();
}

/// Changes the sound to that of another room, until the interaction is reset or runs again.
public sealed record AudioSnapshotSwitchActionConfig(string OwnerId = "", MixerSnapshotType TargetSnapshot = MixerSnapshotType.IndoorDeep)
    : IInteractableActionConfig;

public sealed class AudioSnapshotSwitchAction(AudioSnapshotSwitchActionConfig config, ISnapshotDirector snapshotDirector)
    : InstantInteractableAction
{
    private IDisposable? _override;

    public override void Dispose()
    {
        _override?.Dispose();
        _override = null;
    }

    protected override void Invoke(IInteractable interactable, IUnit? influencer)
    {
        Dispose();
        _override = snapshotDirector.PushOverride(
            config.OwnerId.Length > 0 ? config.OwnerId : interactable.GetType().Name,
            config.TargetSnapshot
        );
    }
}

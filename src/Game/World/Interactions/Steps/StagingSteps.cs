namespace Korrin.World.InteractableEnvironment;

public sealed class ChangeCameraTypeAction : WorldStep
{
    public CameraType CameraType { get; init; } = CameraType.Indoor;

    protected override void Do() => Service<ICameraManager>().SetCamera(CameraType);
}

public sealed class ResetCameraAction : WorldStep
{
    /// The thing that the player is to see first; none: whatever was seen before.
    public Transform? LookAtTarget { get; init; }

    protected override void Do()
    {
        var cameras = Service<ICameraManager>();
        cameras.SetCamera(CameraType.Game);
        if (LookAtTarget is { } seen)
            cameras.PlayerCamera?.SetLookDirection((seen.Position - Player.Body.Position).Flat, isForce: true);
    }
}

/// Looks at something until it is told to follow the player again.
public sealed class SetCameraAction : WorldStep
{
    public CameraType CameraType { get; init; } = CameraType.DialogCamera;
    public Transform? FollowTarget { get; init; }
    public Transform? LookAtTarget { get; init; }
    public bool IsPlayerFollowing { get; init; }

    protected override void Do()
    {
        if (IsPlayerFollowing || LookAtTarget is null)
            Service<ICameraLockService>().FreeCamera(isResetPlayerCamera: true);
        else
            Service<ICameraLockService>().LockCamera(LookAtTarget, FollowTarget, CameraType);
    }
}

/// Shows the player and somebody else side by side.
public sealed class SetCameraToDialogueAction : WorldStep
{
    private const float Settling = 0.1f;
    private const float LensRoom = 0.3f; // metres

    /// Who stands beside the player; none: whoever the interaction belongs to.
    public Transform? InteractableObjectAnchor { get; init; }

    /// Where the camera is and what it looks at, both from the middle between the two, as the player looks.
    public Vector3 CameraOffset { get; init; } = new(3, 3, 0);
    public Vector3 LookAtOffset { get; init; } = Vector3.Up;

    /// Degrees.
    public float RotationOffset { get; init; } = 10;

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var other = (InteractableObjectAnchor ?? Owner!.Body.Transform).Position;
        var player = Player.Body.Position;
        // A post may stand on that side: then both are seen from the other one.
        var place = SeenFrom(1);
        if (!IsFree(place.Position) && SeenFrom(-1) is var across && IsFree(across.Position))
            place = across;
        var cameras = Service<ICameraManager>();
        cameras.SetCamera(CameraType.Static);
        if (cameras.GetCamera(CameraType.Static) is { } still)
            still.Transform.Place = place;
        await Wait.Seconds(Settling).With(cancellationToken);

        Place SeenFrom(float side)
        {
            var turn = Quaternion.Look((other - player).Flat) * Quaternion.About(Vector3.Up, RotationOffset * side);
            var offset = CameraOffset with { X = CameraOffset.X * side };
            return Place.Facing((other + player) / 2 + turn * offset, turn * (LookAtOffset with { X = LookAtOffset.X * side } - offset));
        }

        bool IsFree(Vector3 eye) => IsClear(eye, player) && IsClear(eye, (other + player) / 2) && IsClear(eye, other);

        static bool IsClear(Vector3 eye, Vector3 feet)
        {
            var way = feet + Vector3.Up - eye;
            return !Physics.Sweep(Shape.Sphere(LensRoom), new(eye, way.Normalized), way.Length(), Ground.Solid, out _);
        }
    }
}

public enum PlayerLockState
{
    Unlock,
    LandOnTheGroundAndLock,
    TeleportToTargetAndLock,
}

/// Keeps the player where the scene needs them, and lets them go again; also when the interaction is broken off.
public sealed class PlayerPositioningAction : WorldStep
{
    private const float Deepest = 60;

    public PlayerLockState PlayerLockState { get; init; }

    /// Where the player turns to; none: whoever the interaction belongs to.
    public Transform? TargetObject { get; init; }

    /// Metres before them.
    public float OffsetFromTarget { get; init; } = 3;

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var player = Player;
        Service<ICameraManager>().PlayerCamera?.AxisRotationsInput = Vector2.Zero;
        SetLocked(player, PlayerLockState != PlayerLockState.Unlock);
        var at = player.Body.Transform;
        if (PlayerLockState == PlayerLockState.TeleportToTargetAndLock && (TargetObject ?? Owner?.Body.Transform) is { } target)
            at.Position = target.Position + target.Forward * OffsetFromTarget;
        else if (
            PlayerLockState == PlayerLockState.LandOnTheGroundAndLock
            && Physics.Cast(
                new Ray(player.Body.ColliderCenter, Vector3.Down),
                Deepest,
                (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer,
                out var ground
            )
        )
            at.Position = TalkManners.FindWayDown(player, ground.Point);
        if (PlayerLockState != PlayerLockState.Unlock)
            cancellationToken.Register(() => SetLocked(player, false));
        await Wait.Frame.With(cancellationToken);
    }

    private static void SetLocked(IUnit player, bool isLocked)
    {
        if (!player.IsExist)
            return;
        player.State.DisableMovementInput = isLocked;
        if (!isLocked)
            player.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        else
        {
            player.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
            player.CombatManager.InterruptAll();
        }
    }
}

public sealed class TurnPlayerToTargetAction : WorldStep
{
    /// Who it turns to; none: whoever the interaction belongs to.
    public Transform? TargetObject { get; init; }
    public float Duration { get; init; } = 0.4f;

    public override Task Invoke(CancellationToken cancellationToken)
    {
        Player.State.Attributes.TryRemove(UnitAttributesUtility.Crouch);
        return Player.Body.Transform.TurnToAsync((TargetObject ?? Owner!.Body.Transform).Position, Duration, cancellationToken);
    }
}

public sealed class TurnToPlayerAction : WorldStep
{
    /// Who turns; none: whoever the interaction belongs to.
    public Transform? RotatedObject { get; init; }
    public float Duration { get; init; } = 0.4f;

    public override Task Invoke(CancellationToken cancellationToken) =>
        (RotatedObject ?? Owner!.Body.Transform).TurnToAsync(Player.Body.Position, Duration, cancellationToken);
}

/// Puts whoever the interaction belongs to onto something, in a puff.
public sealed class TeleportTargetAction : WorldStep
{
    public required Transform TargetObject { get; init; }
    public EffectId? TeleportEffectId { get; init; }

    protected override void Do()
    {
        Owner!.Body.Transform.Place = TargetObject.Place;
        Service<EffectsPoolsManger>().ShowAt(TeleportEffectId, TargetObject.Position);
    }
}

namespace Korrin.World.InteractableEnvironment;

public sealed class ChangeCameraTypeAction : WorldStep, ITakes
{
    public CameraType CameraType { get; init; } = CameraType.Indoor;

    public Takeable What => Takeable.Camera;

    public void Revert() => Service<ICameraManager>().SetCamera(CameraType.Game);

    protected override void Do() => Service<ICameraManager>().SetCamera(CameraType);
}

public sealed class ResetCameraAction : WorldStep, ITakes
{
    /// The thing at which the player's camera looks first; null keeps its direction.
    public Transform? LookAtTarget { get; init; }

    public Takeable What => Takeable.Camera;
    public bool Returns => true;

    protected override void Do()
    {
        var cameras = Service<ICameraManager>();
        cameras.SetCamera(CameraType.Game);
        if (LookAtTarget is { } seen)
            cameras.PlayerCamera?.SetLookDirection((seen.Position - Player.Body.Position).Flat, isForce: true);
    }
}

/// Points the camera at something until another action returns it to the player.
public sealed class SetCameraAction : WorldStep, ITakes
{
    public CameraType CameraType { get; init; } = CameraType.DialogCamera;
    public Transform? FollowTarget { get; init; }
    public Transform? LookAtTarget { get; init; }
    public bool IsPlayerFollowing { get; init; }

    public Takeable What => Takeable.View;
    public bool Returns => IsPlayerFollowing || LookAtTarget is null;

    public void Revert() => Service<ICameraLockService>().FreeCamera(isResetPlayerCamera: true, LookAtTarget);

    protected override void Do()
    {
        if (Returns)
            Service<ICameraLockService>().FreeCamera(isResetPlayerCamera: true);
        else
            Service<ICameraLockService>().LockCamera(LookAtTarget!, FollowTarget, CameraType);
    }
}

/// Shows the player and another character side by side.
public sealed class SetCameraToDialogueAction : WorldStep, ITakes
{
    private const float Settling = 0.1f; // seconds
    private const float LensRoom = 0.3f; // metres

    /// The character beside the player; null for the owner of the interaction.
    public Transform? InteractableObjectAnchor { get; init; }

    /// The place of the camera and the point at which it looks, relative to the middle between the two, in the player's direction.
    public Vector3 CameraOffset { get; init; } = new(3, 3, 0);
    public Vector3 LookAtOffset { get; init; } = Vector3.Up;

    /// Degrees.
    public float RotationOffset { get; init; } = 10;

    public Takeable What => Takeable.Camera;

    public void Revert() => Service<ICameraManager>().SetCamera(CameraType.Game);

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var other = (InteractableObjectAnchor ?? Owner!.Body.Transform).Position;
        var player = Player.Body.Position;
        // If an obstacle is on that side, the camera uses the other one.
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

/// Keeps the player at a place, or releases them.
public sealed class PlayerPositioningAction : WorldStep, ITakes
{
    private const float Deepest = 60;

    /// The owner of the player's hold: one action begins it, and another one ends it.
    private static readonly object Staged = new();

    private IUnit? _kept;

    public PlayerLockState PlayerLockState { get; init; }

    /// The player's target; null for the owner of the interaction.
    public Transform? TargetObject { get; init; }

    /// Metres in front of the target.
    public float OffsetFromTarget { get; init; } = 3;

    public Takeable What => Takeable.Freedom;
    public bool Returns => PlayerLockState == PlayerLockState.Unlock;

    public void Revert()
    {
        if (_kept is { } player)
            SetLocked(player, false);
    }

    public override async Task Invoke(CancellationToken cancellationToken)
    {
        var player = _kept = Player;
        Service<ICameraManager>().PlayerCamera?.AxisRotationsInput = Vector2.Zero;
        SetLocked(player, !Returns);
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
        await Wait.Frame.With(cancellationToken);
    }

    private static void SetLocked(IUnit player, bool isLocked)
    {
        if (!isLocked)
        {
            player.Input.Release(Staged); // also the hero who has taken this one's place
            player.State.Attributes.Release(Staged);
        }
        if (!isLocked || !player.IsExist)
            return;
        player.Input.Hold(Staged, InputHold.Stick);
        player.State.Attributes.Hold(Staged, UnitAttributesUtility.CinematicPlaying);
        player.CombatManager.InterruptAll();
    }
}

public sealed class TurnPlayerToTargetAction : WorldStep
{
    /// The target to which the player turns; null for the owner of the interaction.
    public Transform? TargetObject { get; init; }
    public float Duration { get; init; } = 0.4f;

    public override Task Invoke(CancellationToken cancellationToken)
    {
        Player.State.Attributes.TryRemove(UnitAttributesUtility.Crouch);
        Player.Animator.InterruptToIdle();
        return Player.Body.Transform.TurnToAsync((TargetObject ?? Owner!.Body.Transform).Position, Duration, cancellationToken);
    }
}

public sealed class TurnToPlayerAction : WorldStep
{
    /// The object that turns; null for the owner of the interaction.
    public Transform? RotatedObject { get; init; }
    public float Duration { get; init; } = 0.4f;

    public override Task Invoke(CancellationToken cancellationToken) =>
        (RotatedObject ?? Owner!.Body.Transform).TurnToAsync(Player.Body.Position, Duration, cancellationToken);
}

/// Moves the owner of the interaction onto a target, with an effect. From then on the owner moves with the target.
public sealed class TeleportTargetAction : WorldStep
{
    public required Transform TargetObject { get; init; }
    public EffectId? TeleportEffectId { get; init; }
    public Vector3 InteractableObjectScale { get; init; } = Vector3.One;

    protected override void Do()
    {
        var owner = Owner!.Body.Transform;
        owner.AttachTo(TargetObject, Place.Origin);
        owner.LocalScale = InteractableObjectScale;
        Service<EffectsPoolsManger>().ShowAt(TeleportEffectId, TargetObject.Position);
    }
}

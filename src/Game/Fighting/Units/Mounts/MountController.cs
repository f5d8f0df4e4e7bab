/*
 * Seats a rider on a mount and passes movement requests to a state machine. Construct and Setup
 * come first, then Activate for a ride, Move for each step and Disable at the end, after which the
 * mount can be activated again. Move writes the request into State, where the movement states read
 * it. Disable takes back the input handlers, skills and attachment that Activate sets up, so a
 * change to one needs its counterpart in the other.
 */
using Korrin.Units.CoreUnit;

namespace Korrin.Units;

/// The component on the root of a mount. The model is a child of it, and the saddle a child of the model.
public sealed class MountController : SceneComponent, IMount
{
    public const string ModelName = "Model";
    public const string SaddleName = "Model/Saddle";
    private const string JumpAction = "MountJump";
    private const string UnmountAction = "Unmount";

    private IInputManager _inputs = null!;
    private IMountMovementStateMachineFactory _movements = null!;
    private MountConfig _config = null!;
    private StateMachine? _movement;

    /// The saddle's place when the mount stands, and the height of its back then.
    private Vector3 _seat;
    private float _back;

    public MountId Id { get; private set; } = new();
    public IUnit? Rider { get; private set; }
    public MountState State { get; } = new();
    public Transform CameraAnchor => Transform;
    public bool IsFlyMount => _config.MovementConfig is FlyingMountMovementConfig;
    public string DebugState => _movement?.ToString() ?? "";

    public void Construct(IInputManager inputs, IMountMovementStateMachineFactory movements)
    {
        _inputs = inputs;
        _movements = movements;
    }

    public void Setup(MountId id, MountConfig config)
    {
        Id = id;
        _config = config;
    }

    public void Activate(IUnit rider)
    {
        // A mount carries one rider. Without this release the input handlers would be added twice.
        if (Rider is not null)
            Disable();
        _inputs.States.GetActionState(JumpAction).OnSetState += AskForJump;
        _inputs.States.GetActionState(UnmountAction).OnSetState += Unmount;
        SceneObject.IsActive = true;
        Rider = rider;
        rider.State.Mount = this;
        rider.Body.OnUnitDestroyed += RunOff;
        rider.Body.SetIsTrigger(true);
        rider.Body.Transform.AttachTo(Transform.FindChild(SaddleName), new(Vector3.Zero, Quaternion.Identity));
        if (_config.MovementConfig.RideAnimation is { } animation)
            rider.Animator.SetTrigger(animation);
        foreach (var skill in _config.Skills)
            rider.CombatManager.ActiveSkills?.Add(skill);
        _movement = _movements.Create(this, _config);
    }

    public void Disable()
    {
        // Makes a second call, or one after RunOff, do nothing.
        if (Rider is not { } rider)
            return;
        _inputs.States.GetActionState(JumpAction).OnSetState -= AskForJump;
        _inputs.States.GetActionState(UnmountAction).OnSetState -= Unmount;
        // Must come before Rider is cleared, because movement states can read the rider through
        // the mount.
        _movement!.ActiveState?.Exit();
        foreach (var skill in _config.Skills)
            rider.CombatManager.ActiveSkills?.Remove(skill, removeCompletely: false);
        Rider = null;
        rider.State.Mount = null;
        rider.Body.OnUnitDestroyed -= RunOff;
        rider.Body.Transform.AttachTo(null);
        // Takes only the level part of the direction, so that a rider who leaves a pitched mount
        // stands upright.
        rider.Body.Forward = Transform.Forward.Flat.Normalized;
        rider.Body.SetIsTrigger(false);
        SceneObject.IsActive = false;
    }

    protected override void OnCreated()
    {
        _seat = Transform.FindChild(SaddleName)!.LocalPosition;
        // The height of the spine in the resting skeleton. It is 0 without a Figure, but then
        // OnLateFrame leaves the saddle alone.
        _back = Transform.FindChild(ModelName)!.SceneObject.Find<Figure>()?.Costume.Skeleton.Joints[Art.Cast.Bone.Spine].Y ?? 0;
    }

    /// The rider rises with the back of a mount that rears.
    protected override void OnLateFrame()
    {
        var model = Transform.FindChild(ModelName)!;
        // If the spine rests at 1.2 and is now at 1.5, the saddle sits 0.3 above its seat. The
        // offset is added to the fixed seat, not to the last position, so it can't pile up over
        // the frames.
        if (Rider is not null && model.SceneObject.Find<Figure>()?.Bone(Art.Cast.Bone.Spine) is { } spine)
            Transform.FindChild(SaddleName)!.LocalPosition = _seat + Vector3.Up * (model.ToLocal(spine.Position).Y - _back);
    }

    public void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        if (Rider is null)
            return;
        State.MoveDirection = moveDirection;
        State.LookDirection = lookDirection;
        State.Speed = speed;
        _movement!.OnUpdate();
    }

    /// Ends the ride when another hero takes over.
    private void RunOff(IUnit _)
    {
        // Input actions would otherwise go on calling a destroyed mount. The rider is going away
        // too, so its skills and body stay as they are.
        _inputs.States.GetActionState(JumpAction).OnSetState -= AskForJump;
        _inputs.States.GetActionState(UnmountAction).OnSetState -= Unmount;
        Rider = null;
        SceneObject.Destroy();
    }

    /// Requests a jump. In the air the request is ignored.
    private void AskForJump(string _, ButtonState state, float duration)
    {
        if (state == ButtonState.Press && State.IsGrounded)
            State.JumpRequested = true;
    }

    /// <summary>
    /// Only clears the rider's selection. The detaching itself is done in Disable.
    /// </summary>
    private void Unmount(string _, ButtonState state, float duration)
    {
        if (state == ButtonState.Press)
            Rider?.State.SetSelectedMount(null);
    }
}

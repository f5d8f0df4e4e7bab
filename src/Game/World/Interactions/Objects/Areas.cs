namespace Korrin.World;

/// Does something when the player comes into its trigger, and something else when they leave.
public class AreaInteractableObject : SceneComponent
{
    private readonly InteractionRun _enter = new(), _exit = new();
    private Container _container = null!;
    private bool _isInside;

    public IReadOnlyList<IInteractionAction> EnterActions { get; init; } = [];
    public IReadOnlyList<IInteractionAction> ExitActions { get; init; } = [];

    public void Construct(Container container) => _container = container;

    /// Whether a crossing counts.
    protected virtual bool CountsEnter(IUnit player) => !_isInside;
    protected virtual bool CountsExit(IUnit player) => true;

    protected override void OnCreated()
    {
        foreach (var action in EnterActions.Concat(ExitActions)) action.Initialize(_container);
        var area = Get<Collider>();
        area.Entered += other =>
        {
            if (UnitUtils.TryGetPlayerUnit(other, out var player) && CountsEnter(player)) Enter();
        };
        area.Exited += other =>
        {
            if (UnitUtils.TryGetPlayerUnit(other, out var player) && CountsExit(player)) Exit();
        };
    }

    protected override void OnDisabled()
    {
        if (_isInside) Exit();
    }

    private void Enter()
    {
        _isInside = true;
        _exit.StopInteraction();
        _enter.Once(EnterActions, Gone).Forget();
    }

    private void Exit()
    {
        _isInside = false;
        _enter.StopInteraction();
        _exit.Once(ExitActions, Gone).Forget();
    }
}

/// Only whoever crosses it the way it points comes in, and only the other way leads out.
public class DirectionalAreaInteractableObject : AreaInteractableObject
{
    private const float LeastSpeed = 0.01f;

    protected override bool CountsEnter(IUnit player) => IsBehind(player) || Vector3.Dot(Transform.Forward, player.Body.Velocity) > LeastSpeed;
    protected override bool CountsExit(IUnit player) => IsBehind(player) || Vector3.Dot(Transform.Forward, player.Body.Velocity) < -LeastSpeed;

    private bool IsBehind(IUnit player) => Vector3.Dot(Transform.Forward, Transform.Position - player.Body.Position) < 0;
}

/// A room: its things, its camera and what the player carries in there.
public sealed class IndoorAreaDetector : SceneComponent
{
    private ICameraManager _cameraManager = null!;

    public IReadOnlyList<SceneObject> Interior { get; init; } = [];
    public CameraType CameraType { get; init; } = CameraType.Indoor;
    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [UnitAttributesUtility.Indoor];

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    protected override void OnCreated()
    {
        var room = Get<Collider>();
        room.Entered += other => Set(other, isInside: true);
        room.Exited += other => Set(other, isInside: false);
    }

    private void Set(Collider other, bool isInside)
    {
        if (!UnitUtils.TryGetPlayerUnit(other, out var player)) return;
        foreach (var thing in Interior) thing.IsActive = isInside;
        _cameraManager.SetCamera(isInside ? CameraType : CameraType.Game);
        if (isInside) player.State.Attributes.TryApply(UnitAttributes);
        else player.State.Attributes.TryRemove(UnitAttributes);
    }
}

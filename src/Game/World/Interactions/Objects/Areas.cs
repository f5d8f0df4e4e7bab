namespace Korrin.World;

/// Runs actions when the player enters its trigger, and others when they leave.
public class AreaInteractableObject : SceneComponent
{
    private readonly InteractionRun _enter = new();
    private readonly InteractionRun _exit = new();
    private Container _container = null!;
    private IPlayerProvider _playerProvider = null!;
    private PlayerPresence? _presence;
    private bool _isInside;

    public IReadOnlyList<IInteractionAction> EnterActions { get; init; } = [];
    public IReadOnlyList<IInteractionAction> ExitActions { get; init; } = [];

    public void Construct(Container container, IPlayerProvider playerProvider)
    {
        _container = container;
        _playerProvider = playerProvider;
    }

    /// Whether entering counts.
    protected virtual bool CountsEnter(IUnit player) => !_isInside;

    protected virtual bool CountsExit(IUnit player) => true;

    protected override void OnCreated()
    {
        foreach (var action in EnterActions.Concat(ExitActions))
            action.Initialize(_container);
        _presence = new(Get<Collider>(), _playerProvider);
        _presence.Entered += player =>
        {
            if (CountsEnter(player))
                Enter();
        };
        _presence.Left += player =>
        {
            if (CountsExit(player))
                Exit();
        };
    }

    protected override void OnGone() => _presence?.Forget();

    protected override void OnDisabled()
    {
        if (_isInside)
            Exit();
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

/// An area with a direction: only crossing it forwards counts as entering, and only crossing it backwards as leaving.
public class DirectionalAreaInteractableObject : AreaInteractableObject
{
    protected override bool CountsEnter(IUnit player) => Crossing.IsInwards(Transform, player);

    protected override bool CountsExit(IUnit player) => Crossing.IsOutwards(Transform, player);
}

/// The entrance of a room: it shows the room's objects, and sets the camera and the player's attributes. Only crossing it forwards leads
/// into the room.
public sealed class IndoorAreaDetector : SceneComponent
{
    private ICameraManager _cameraManager = null!;
    private IPlayerProvider _playerProvider = null!;
    private PlayerPresence? _presence;
    private bool _isInside;

    public IReadOnlyList<SceneObject> Interior { get; init; } = [];
    public CameraType CameraType { get; init; } = CameraType.Indoor;
    public IReadOnlyList<UnitAttribute> UnitAttributes { get; init; } = [];
    public DesignerActions Entered { get; init; } = new();
    public DesignerActions Left { get; init; } = new();

    public void Construct(ICameraManager cameraManager, IPlayerProvider playerProvider)
    {
        _cameraManager = cameraManager;
        _playerProvider = playerProvider;
    }

    /// Ends the stay in the room when the player is moved out of it.
    public void ForceExit()
    {
        if (_playerProvider.Unit is { } player)
            Set(player, isInside: false);
    }

    protected override void OnCreated()
    {
        _presence = new(Get<Collider>(), _playerProvider);
        _presence.Entered += player =>
        {
            // A hero who replaces another one inside gets the same attributes.
            if (_isInside || Crossing.IsInwards(Transform, player))
                Set(player, isInside: true);
        };
        _presence.Left += player =>
        {
            if (Crossing.IsOutwards(Transform, player))
                Set(player, isInside: false);
        };
    }

    protected override void OnGone() => _presence?.Forget();

    private void Set(IUnit player, bool isInside)
    {
        _isInside = isInside;
        foreach (var thing in Interior)
            thing.IsActive = isInside;
        _cameraManager.SetCamera(isInside ? CameraType : CameraType.Game);
        player.State.Attributes.Release(this);
        // They outlast a defeat in the room. A hero who has taken over inside also has them from the previous one.
        if (isInside)
            player.State.Attributes.Hold(this, UnitAttributes);
        else
            player.State.Attributes.TryRemove(UnitAttributes);
        (isInside ? Entered : Left).Run();
    }
}

/// The direction in which a unit crosses an area. For a player behind the area both directions count.
file static class Crossing
{
    private const float LeastSpeed = 0.01f;

    public static bool IsInwards(Transform area, IUnit player) =>
        IsBehind(area, player) || Vector3.Dot(area.Forward, player.Body.Velocity) > LeastSpeed;

    public static bool IsOutwards(Transform area, IUnit player) =>
        IsBehind(area, player) || Vector3.Dot(area.Forward, player.Body.Velocity) < -LeastSpeed;

    private static bool IsBehind(Transform area, IUnit player) => Vector3.Dot(area.Forward, player.Body.Position - area.Position) < 0;
}

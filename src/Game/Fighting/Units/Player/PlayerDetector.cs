namespace Korrin.Units;

/// Raises events when the player enters or leaves an area.
public interface IPlayerDetector : IActivatable
{
    event Action<IUnit>? OnPlayerEnter;
    event Action<IUnit>? OnPlayerExit;

    /// Whether the player is in the area now.
    bool IsDetected { get; }
}

/// An upright cylinder. Without a Height it reaches as far up and down as its radius. It is checked about every fifth frame.
public sealed class PlayerDetector(IPointOfInterestPositionProvider positionProvider, float radius, IUnitProvider playerProvider)
    : IPlayerDetector,
        IUpdatable
{
    private bool _isActivated;

    /// The unit in the area. A new hero counts as entering again.
    private IUnit? _inside;

    public PlayerDetector(Transform transform, float radius, IUnitProvider playerProvider)
        : this(new PointOfInterestTransformPositionProvider(transform, Vector3.Zero), radius, playerProvider) { }

    public event Action<IUnit>? OnPlayerEnter;
    public event Action<IUnit>? OnPlayerExit;

    /// Metres above and below its middle.
    public float? Height { get; init; }

    public bool IsDetected => playerProvider is { IsUnitExist: true, Unit: { } player } && IsPlayerInside(player);

    public void Activate()
    {
        if (_isActivated)
            return;
        _isActivated = true;
        SingleUpdateManager.Instance.AddBatched(this);
    }

    public void Deactivate()
    {
        if (!_isActivated)
            return;
        _isActivated = false;
        SingleUpdateManager.Instance.RemoveBatched(this);
        Leave();
    }

    public void OnUpdate(float deltaTime)
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { } player })
            return;
        if (IsPlayerInside(player))
            EnterArea(player);
        else
            Leave();
    }

    /// Whether any part of the player's body is inside, not only its middle.
    public bool IsPlayerInside(IUnit player)
    {
        var way = player.Body.ColliderCenter - positionProvider.Position;
        return way.Flat.LengthSquared() < (radius + player.Body.Radius).Sqr()
            && MathF.Abs(way.Y) < (Height ?? radius) + player.Body.Height / 2;
    }

    public void EnterArea(IUnit player)
    {
        if (player == _inside)
            return;
        Leave();
        _inside = player;
        OnPlayerEnter?.Invoke(player);
    }

    public void LeaveArea(IUnit player)
    {
        if (player == _inside)
            Leave();
    }

    private void Leave()
    {
        if (_inside is not { } player)
            return;
        _inside = null;
        OnPlayerExit?.Invoke(player);
    }
}

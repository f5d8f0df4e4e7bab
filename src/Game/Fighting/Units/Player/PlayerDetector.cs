namespace Korrin.Units;

/// Tells when the player comes to a place and leaves it.
public interface IPlayerDetector : IActivatable
{
    event Action<IUnit>? OnPlayerEnter;
    event Action<IUnit>? OnPlayerExit;

    /// Whether the player is there now.
    bool IsDetected { get; }
}

/// An upright cylinder, as high above and below its middle as it is wide unless it has a height. It looks about every fifth frame.
public sealed class PlayerDetector(IPointOfInterestPositionProvider positionProvider, float radius, IUnitProvider playerProvider)
    : IPlayerDetector,
        IUpdatable
{
    private bool _isActivated;

    /// Who is there. Who takes the place of another comes anew.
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

    /// Whether the player is there with their body, not just its middle.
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

/*
 * Watches whether the player is within a radius of a point and raises enter and exit events.
 * Activate starts a coroutine that tests the distance every five frames and calls EnterArea or
 * LeaveArea; _isPlayerInside makes the two events alternate. Deactivate stops the coroutine and
 * closes an open visit.
 */
namespace Korrin.Units;

public interface IPlayerDetector
{
    event Action<IUnit>? OnPlayerEnter;
    event Action<IUnit>? OnPlayerExit;
    bool IsDetected { get; }
    void Activate();
    void Deactivate();
}

/// A round place that notices the player, a few frames late.
public sealed class PlayerDetector(IPointOfInterestPositionProvider positionProvider, float radius, IUnitProvider playerProvider) : IPlayerDetector
{
    private static readonly Wait Rest = Wait.Frames(5);

    private readonly CoroutineContainer _check = new();
    private bool _isPlayerInside;

    public PlayerDetector(Transform transform, float radius, IUnitProvider playerProvider) : this(new PointOfInterestTransformPositionProvider(transform), radius, playerProvider) { }

    public event Action<IUnit>? OnPlayerEnter;
    public event Action<IUnit>? OnPlayerExit;

    /// <summary>
    /// Measured anew at each call, so it can be ahead of the events by a few frames.
    /// </summary>
    public bool IsDetected => playerProvider is { IsUnitExist: true, Unit: { } player } && IsPlayerInside(player);

    public void Activate()
    {
        if (!_check.IsPlaying) _check.Start(Check());
    }

    public void Deactivate()
    {
        if (!_check.IsPlaying) return;
        _check.Stop();
        // Raises the exit event if the player was inside, as no later check will do it.
        if (playerProvider.Unit is { } player) LeaveArea(player);
    }

    public bool IsPlayerInside(IUnit player)
    {
        var way = player.Body.ColliderCenter - positionProvider.Position;
        // The area is an upright cylinder widened by the player's size. With radius 5, a player of
        // radius 0.5 and height 2 is inside below 5.5 across and below 6 up or down.
        return new Vector2(way.X, way.Z).LengthSquared() < (radius + player.Body.Radius).Sqr() && MathF.Abs(way.Y) < radius + player.Body.Height / 2;
    }

    public void EnterArea(IUnit player)
    {
        // Called at every check, so a repeated entry must raise nothing.
        if (_isPlayerInside) return;
        _isPlayerInside = true;
        OnPlayerEnter?.Invoke(player);
    }

    public void LeaveArea(IUnit player)
    {
        if (!_isPlayerInside) return;
        _isPlayerInside = false;
        OnPlayerExit?.Invoke(player);
    }

    private Routine Check()
    {
        while (true)
        {
            if (playerProvider is { IsUnitExist: true, Unit: { } player })
            {
                if (IsPlayerInside(player)) EnterArea(player);
                else LeaveArea(player);
            }
            yield return Rest;
        }
    }
}

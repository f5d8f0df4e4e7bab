namespace Korrin.World;

/// Reports who comes near the dragon, now and then.
public sealed class DragonPlayerDetectionController : SceneComponent
{
    private IPlayerProvider? _playerProvider;
    private double _lastDetectTime = double.MinValue;

    /// Metres.
    public float DetectDistance { get; init; } = 15;

    /// Seconds between two reports.
    public float AnalyticSendTimeout { get; init; } = 5;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnFrame()
    {
        if (_playerProvider is not { IsUnitExist: true, Unit: { } player } || Clock.Now - _lastDetectTime <= AnalyticSendTimeout)
            return;
        if (Vector3.DistanceSquared(player.Body.Position, Transform.Position) > DetectDistance * DetectDistance)
            return;
        _lastDetectTime = Clock.Now;
        Analytics.PlayerReachDragon();
    }
}

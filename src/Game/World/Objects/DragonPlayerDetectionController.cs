namespace Korrin.World;

/// Reports to analytics when the player comes near the dragon.
public sealed class DragonPlayerDetectionController : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;
    private double _lastDetectTime = double.MinValue;

    /// Metres.
    public float DetectDistance { get; init; } = 15;

    /// Seconds between two reports.
    public float AnalyticSendTimeout { get; init; } = 5;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnFrame()
    {
        if (Clock.Now - _lastDetectTime <= AnalyticSendTimeout || !_playerProvider.IsPlayerNear(Transform.Position, DetectDistance))
            return;
        _lastDetectTime = Clock.Now;
        Analytics.PlayerReachDragon();
    }
}

using Newtonsoft.Json;

namespace Korrin.World;

/// A stone that detects the player nearby.
public sealed class WitchCircleDetector : SceneComponent
{
    private readonly CoroutineContainer _delay = new();
    private PlayerDetector? _detector;

    /// Raised once for each visit that lasts long enough.
    public event Action? OnTargetDetected;

    public float DetectRadius { get; init; } = 1;
    public float DetectDuration { get; init; } = 0.5f;
    public DesignerActions FeelActions { get; init; } = new();
    public DesignerActions LoseActions { get; init; } = new();

    [JsonIgnore]
    public bool IsActivated { get; private set; }

    public void Setup(IPlayerProvider playerProvider)
    {
        Disable();
        _detector = new(Transform, DetectRadius, playerProvider);
        _detector.OnPlayerEnter += Feel;
        _detector.OnPlayerExit += Lose;
        _detector.Activate();
    }

    public void Disable()
    {
        if (_detector is not { } detector)
            return;
        _detector = null;
        detector.Deactivate();
        detector.OnPlayerEnter -= Feel;
        detector.OnPlayerExit -= Lose;
    }

    protected override void OnGone() => Disable();

    private void Feel(IUnit player)
    {
        FeelActions.Run();
        _delay.Start(Listen(player));
    }

    /// A player who is fighting or only running past is not detected.
    private Routine Listen(IUnit player)
    {
        while (player.State.InBattle.CurrentValue)
            yield return Wait.Frame;
        yield return Wait.Seconds(DetectDuration);
        IsActivated = true;
        OnTargetDetected?.Invoke();
    }

    private void Lose(IUnit player)
    {
        IsActivated = false;
        LoseActions.Run();
        _delay.Stop();
    }
}

/// Solved when all stones of the circle detect the player at the same time.
public sealed class WitchCircleController : AbstractPuzzleController
{
    private IPlayerProvider _playerProvider = null!;
    private Vector3? _found;

    public required IReadOnlyList<WitchCircleDetector> Detectors { get; init; }

    /// The reward falls where the player stands. The mark leads only to the circle and must not show the exact place.
    protected override Vector3 DropPosition => _found ?? base.DropPosition;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        foreach (var detector in Detectors)
        {
            detector.OnTargetDetected -= Check; // it may be subscribed already
            detector.OnTargetDetected += Check;
            detector.Setup(_playerProvider);
        }
    }

    protected override void Rest()
    {
        foreach (var detector in Detectors)
        {
            detector.OnTargetDetected -= Check;
            detector.Disable();
        }
    }

    private void Check()
    {
        if (!Detectors.All(detector => detector.IsActivated))
            return;
        _found = _playerProvider.Unit?.Body.Position;
        CallCompletePuzzle();
    }
}

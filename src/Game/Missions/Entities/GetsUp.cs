namespace Korrin.Missions;

/// A defeated character kneels, gets up, turns to the hero and steps back, so that there is room for the things between them.
public sealed class GetsUp : SceneComponent
{
    /// Seconds on the knees, seconds for turning, seconds for stepping back, and the length of the step in metres.
    private const float KneelSeconds = 0.9f;
    private const float TurnSeconds = 0.8f;
    private const float StepSeconds = 0.7f;
    private const float Step = 1.4f;

    /// Degrees from the middle of the picture within which the character is clearly visible.
    private const float WellSeen = 15;

    private IPlayerProvider _playerProvider = null!;
    private ICameraLockService _camera = null!;
    private GoalView _view = null!;
    private FightWon _won = null!;

    /// The animation for kneeling; the next variant is the one for getting up.
    public required AnimatorTriggerInfo Animation { get; init; }

    public void Construct(IPlayerProvider playerProvider, ICameraLockService camera, GoalView view, FightWon won) =>
        (_playerProvider, _camera, _view, _won) = (playerProvider, camera, view, won);

    protected override void OnCreated()
    {
        if (_won.BossRotation is { } rotation)
            Transform.Rotation = rotation;
    }

    protected override void OnStarted()
    {
        Get<Animator>().Fire(Animation.ParameterName, Animation.ParameterValue);
        GetUpAsync(Gone).Forget();
    }

    private async Task GetUpAsync(CancellationToken token)
    {
        await Wait.Seconds(KneelSeconds).With(token);
        // Waits until the hero's finishing move is over.
        await Wait.While(() => _playerProvider.Unit is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.Finishing))
            .With(token);
        Get<Animator>().Fire(Animation.ParameterName, Animation.ParameterValue + 1);
        if (_playerProvider.Unit is not { IsExist: true } hero)
            return;
        var from = hero.Body.Position;
        var away = (Transform.Position - from).Flat;
        if (!away.HasLength || !FreeGround.TryFind(Transform.Position, away, Step, out var free))
            free = Transform.Position;
        if (!_camera.IsPlayerUnderWay && !_view.Shows(free, WellSeen))
            _view.TurnTo(free);
        await Transform.TurnToAsync(from, TurnSeconds, token);
        Tween.Move(Transform, free, StepSeconds);
    }
}

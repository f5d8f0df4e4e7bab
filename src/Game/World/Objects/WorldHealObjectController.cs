/*
 * Heals a living hero whom its detector reports, then switches its own scene object off and has a
 * coroutine switch it on again after the delay. The detector is built when the component is first
 * enabled, so Construct has to run before that.
 */
namespace Korrin.World;

/// Heals a hero who comes near, then disappears for a while.
public sealed class WorldHealObjectController : SceneComponent
{
    private readonly CoroutineContainer _restoreRoutine = new();
    private IPlayerProvider _playerProvider = null!;
    private EffectsPoolsManger _effects = null!;
    private PlayerDetector? _detector;

    /// The object is never used up, and ignores healthy heroes.
    public bool IgnoreCollection { get; init; }

    /// Metres.
    public float DetectPlayerRadius { get; init; } = 2;

    /// Seconds.
    public float RestoreDelay { get; init; } = 180;
    public EffectId EffectId { get; init; } = new("heal");
    public SoundKey? Sound { get; init; }

    public void Construct(IPlayerProvider playerProvider, EffectsPoolsManger effects)
    {
        _playerProvider = playerProvider;
        _effects = effects;
    }

    protected override void OnEnabled()
    {
        // Subscribing only once matters, because the object is enabled again after each pause and
        // would otherwise heal several times per visit.
        if (_detector is null)
        {
            _detector = new(Transform, DetectPlayerRadius, _playerProvider);
            _detector.OnPlayerEnter += Heal;
        }
        _detector.Activate();
    }

    protected override void OnDisabled() => _detector?.Deactivate();

    protected override void OnGone() => _restoreRoutine.Stop();

    private void Heal(IUnit player)
    {
        // Full health turns a hero away only with IgnoreCollection; otherwise he uses the object
        // up all the same.
        if (player.State.IsDead || IgnoreCollection && player.Health.Normalize >= 1)
            return;
        _effects.Attach(EffectId, player);
        GlobalAudioPlayer.PlaySFXAtPosition(Sound, Transform.Position);
        player.Health.Restore();
        if (IgnoreCollection)
            return;
        // OnDisabled doesn't stop this routine, so the wait outlasts the switching off below;
        // OnGone ends it.
        _restoreRoutine.Start(CoroutineExtention.WaitAndStart(RestoreDelay, () => SceneObject.IsActive = true));
        SceneObject.IsActive = false;
    }
}

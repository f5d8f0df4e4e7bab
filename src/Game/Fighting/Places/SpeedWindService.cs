/*
 * Measures how far the player's body moves between ticks, maps that speed to a range and smooths
 * it into a strength. Initialize listens for spawns only if the feature is on, and a spawn
 * supplies the body that Tick follows. SetEnabled chooses the calm range; without it the wild
 * range counts while the player swings or falls. Strength, rendering flag and event change
 * together in SetEffectStrength.
 */
namespace Korrin.World;

public static class SpeedWindBindingUtility
{
    public static void BindSpeedWindFeature(Container container)
    {
        container.Bind<SpeedWindService>();
        container.Bind<SpeedWindEffectController>();
    }
}

/// Turns the speed of the hero's body into a strength from 0 to 1.
public sealed class SpeedWindService(IPlayerProvider playerProvider, IGameFeaturesConfiguration gameFeaturesConfiguration)
    : ISpeedWindService,
        INeedInitialize,
        ITick
{
    /// Metres a second at which the wind starts and at which it is full: Calm for hovering and riding, Wild for swings and free fall.
    private static readonly Interval CalmRange = new(10, 18);
    private static readonly Interval WildRange = new(24, 48);
    private static readonly UnitAttribute[] WildAttributes = [UnitAttributesUtility.WebSwinging, UnitAttributesUtility.Falling];

    private const float Epsilon = 0.001f;
    private const float SmoothTime = 0.1f;

    private IUnit? _player;
    private Transform? _target;
    private Vector3 _lastPosition;
    private float _strengthVelocity;
    private bool _isEnabled;

    public event Action? OnEffectStrengthChanged;

    public float EffectStrengthNormalized { get; private set; }
    public bool IsRenderingEnabled { get; private set; }

    public void Initialize()
    {
        if (gameFeaturesConfiguration.IsSwingSpeedWindEffectEnabled)
            playerProvider.OnSpawnPlayer += OnSpawnPlayer;
    }

    public void Dispose()
    {
        // Does nothing if the feature was off and the handler was never added.
        playerProvider.OnSpawnPlayer -= OnSpawnPlayer;
        SetEnabled(false);
    }

    public void SetEnabled(bool isEnabled)
    {
        _isEnabled = isEnabled;
        if (!isEnabled)
            SetEffectStrength(0);
    }

    public void Tick()
    {
        if (!_target.IsAlive)
            return;
        if (Clock.Delta <= 0)
        {
            if (IsRenderingEnabled)
                SetEffectStrength(0); // otherwise the wind would cover the window for which the game is paused
            return;
        }
        // The check of Clock.Delta above keeps this from dividing by zero. Half a metre in 0.02
        // seconds gives 25 metres a second.
        var speed = Vector3.Distance(_target.Position, _lastPosition) / Clock.Delta;
        _lastPosition = _target.Position;
        // The calm range wins over the wild one: 14 metres a second is half strength in the first
        // and no wind in the second. When neither applies, one last call with 0 clears the wind,
        // and then the events stop.
        if (_isEnabled)
            SetEffectStrength(float.Share(CalmRange.Min, CalmRange.Max, speed));
        else if (IsRenderingEnabled || _player!.State.Attributes.HasAny(WildAttributes))
            SetEffectStrength(_player!.State.Attributes.HasAny(WildAttributes) ? float.Share(WildRange.Min, WildRange.Max, speed) : 0);
    }

    private void OnSpawnPlayer(IUnit player)
    {
        if (player.Team != UnitTeam.Player)
            return;
        SetEnabled(false);
        _player = player;
        _target = player.Body.Transform;
        // Without this the first tick would take the way from the old body to the new one for
        // speed.
        _lastPosition = _target.Position;
    }

    private void SetEffectStrength(float target)
    {
        // A target of 0 skips the smoothing, so the wind ends at once but rises gradually.
        EffectStrengthNormalized =
            target == 0 ? 0 : float.Smooth(EffectStrengthNormalized, target, ref _strengthVelocity, SmoothTime, Clock.Delta);
        if (target == 0)
            _strengthVelocity = 0;
        IsRenderingEnabled = EffectStrengthNormalized > Epsilon;
        OnEffectStrengthChanged?.Invoke();
    }
}

using Newtonsoft.Json;
using R3;

namespace Korrin.Units.CoreUnit.Combat;

/// Access to a unit's health. The values are stored in its state.
public sealed class HealthSystem : UnitSceneComponent
{
    private ISoundsConfiguration? _soundsConfiguration;
    private double _lastTakeDamageSoundTime = double.MinValue;

    public int CurrentHp => Unit.State.Health.CurrentValue;
    public ReadOnlyReactiveProperty<int> ReactiveHealth => Unit.State.Health;

    /// The greatest health; int.MaxValue until the limit is known.
    public int MaxHp => Unit.State.HealthLimit.CurrentValue is > 0 and var limit ? limit : int.MaxValue;
    public float MinTimeToPlayNextTakeDamageSound =>
        (
            Unit.IsPlayer()
                ? _soundsConfiguration?.MinTimeToPlayNextPlayerTakeDamageSound
                : _soundsConfiguration?.MinTimeToPlayNextEnemyTakeDamageSound
        ) ?? 0;

    /// The share of its health, from 0 to 1; 0 while the limit is not known. Any share above 0 leaves the unit alive.
    [JsonIgnore]
    public float Normalize
    {
        get => Unit.State.HealthNormalized;
        set => Unit.State.SetHealth(value > 0 ? Math.Max((int)MathF.Round(Unit.State.HealthLimit.CurrentValue * value), 1) : 0);
    }

    public void Construct(ISoundsConfiguration soundsConfiguration) => _soundsConfiguration = soundsConfiguration;

    public void Init(int maxHp) => Unit.State.InitHealthLimit(maxHp);

    public void Restore() => Unit.State.SetHealth(MaxHp);

    /// Subtracts health. Returns the health that was really lost.
    public int Subtract(int damage)
    {
        PlayTakeDamageSounds();
        var before = CurrentHp;
        Unit.State.SpendHealth(Math.Min(damage, before));
        return before - CurrentHp;
    }

    /// Plays the sound of pain, but not at every hit.
    public void PlayTakeDamageSounds()
    {
        if (Clock.Now < _lastTakeDamageSoundTime + MinTimeToPlayNextTakeDamageSound)
            return;
        _lastTakeDamageSoundTime = Clock.Now;
        GlobalAudioPlayer.PlaySFXAtPosition(Unit.Stats.Preset.TakeDamageSound, Unit.Body.Position);
    }
}

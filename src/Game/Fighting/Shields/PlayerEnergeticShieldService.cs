/*
 * Gives the player's hero a shield that is empty outside battle and refilled in battle once its
 * cooldown is over. UpdateStats and a new player unit both lead through GiveShield to
 * SwitchBattle, which starts or stops the KeepUp routine. IAbsorbHitService holds the count; its
 * event comes back to OnAbsorbHitChanged, which sets the cooldown and informs listeners. SetPlayer
 * has to name the owner before GiveShield runs, or no shield is set up.
 */
namespace Korrin.Session;

public interface IPlayerEnergeticShieldService
{
    event Action? OnShieldStrengthChanged;

    /// The number of hits that the shield still absorbs.
    int ShieldStrength { get; }

    /// The hero whose skill the shield is. With null a broken shield is not restored any more.
    void SetPlayer(UnitPreset? skillOwnerPreset);
    void UpdateStats(SkillModel? shieldSkill, float shieldCooldown, AbsorbHitModel absorbHit);
}

/// A shield that exists only in battle, and is restored some time after it broke.
public sealed class PlayerEnergeticShieldService : IPlayerEnergeticShieldService
{
    private readonly IPlayerProvider _playerProvider;
    private readonly IAbsorbHitService _absorbHitService;
    private readonly CoroutineContainer _battleRoutine = new();
    private UnitPreset? _skillOwnerPreset;
    private IUnit? _unit;
    private SkillModel? _shieldSkill;
    private AbsorbHitModel? _shield;
    /// <summary>
    /// The refill waits until Clock.Now reaches this.
    /// </summary>
    private double _allowToApplyHitsTime;
    private int _absorbHits;
    private float _shieldCooldown;
    private bool _lastInBattle;

    public PlayerEnergeticShieldService(IPlayerProvider playerProvider, IAbsorbHitService absorbHitService)
    {
        _playerProvider = playerProvider;
        _absorbHitService = absorbHitService;
        absorbHitService.OnAbsorbHitChanged += OnAbsorbHitChanged;
        playerProvider.OnSpawnPlayer += OnSpawnPlayer;
    }

    public event Action? OnShieldStrengthChanged;

    public int ShieldStrength => _absorbHitService.GetAbsorbHits(_playerProvider.Unit);

    public void SetPlayer(UnitPreset? skillOwnerPreset) => _skillOwnerPreset = skillOwnerPreset;

    public void UpdateStats(SkillModel? shieldSkill, float shieldCooldown, AbsorbHitModel absorbHit)
    {
        _shieldSkill = shieldSkill;
        _shieldCooldown = shieldCooldown;
        _shield = absorbHit;
        GiveShield();
    }

    private void OnSpawnPlayer(IUnit unit)
    {
        // The previous unit is released before the field changes, so that its attributes no longer
        // switch the battle state.
        _unit?.State.Attributes.OnAttributesChanged -= OnAttributesChanged;
        _unit = unit;
        unit.State.Attributes.OnAttributesChanged += OnAttributesChanged;
        GiveShield();
    }

    /// A new hero has the skill before becoming the player's unit. The shield starts broken; in a battle it is restored as soon as its
    /// cooldown is over.
    private void GiveShield()
    {
        // Setup raises no event, so this empty shield does not start a cooldown.
        if (_shield is not null && _unit is { } unit && unit.Stats.Preset == _skillOwnerPreset)
            _absorbHitService.SetupAbsorbHits(unit, _shield with { AbsorbHits = 0 });
        SwitchBattle();
    }

    private void OnAttributesChanged()
    {
        // Attributes change for other reasons too; only entering or leaving battle matters here.
        if (_unit!.HasAttribute(UnitAttributesUtility.InBattle) != _lastInBattle)
            SwitchBattle();
    }

    private void SwitchBattle()
    {
        if (_unit is null || _shieldSkill is null)
            return;
        _lastInBattle = _unit.HasAttribute(UnitAttributesUtility.InBattle);
        if (_lastInBattle)
        {
            _battleRoutine.Start(KeepUp());
            return;
        }
        // The routine has to stop before the shield is emptied: OnAbsorbHitChanged starts a
        // cooldown only while it plays, so the end of a battle costs none.
        _battleRoutine.Stop();
        SetStrength(0);
    }

    private Routine KeepUp()
    {
        while (true)
        {
            // Waits while the shield holds, while the player controls another hero, and during the
            // cooldown.
            while (ShieldStrength >= 1 || _playerProvider.Unit?.Stats.Preset != _skillOwnerPreset || Clock.Now < _allowToApplyHitsTime)
                yield return Wait.Frame;
            SetStrength(_shield!.AbsorbHits);
            // This wait keeps the loop from spinning within one frame when the refill leaves the
            // strength below 1, for instance if the unit has no shield entry.
            yield return Wait.Frame;
        }
    }

    private void SetStrength(int hits)
    {
        if (_playerProvider.Unit is { } player)
            _absorbHitService.UpdateAbsorbHits(player, hits);
    }

    private void OnAbsorbHitChanged(IUnit unit)
    {
        if (_skillOwnerPreset is null || unit != _playerProvider.Unit)
            return;
        var strength = ShieldStrength;
        // Only a shield that breaks in battle starts the cooldown. If the last hit is spent at 100
        // and the cooldown is 8, the refill comes at 108 at the earliest.
        if (strength < 1 && _battleRoutine.IsPlaying && strength != _absorbHits)
            _allowToApplyHitsTime = Clock.Now + _shieldCooldown;
        _absorbHits = strength;
        OnShieldStrengthChanged?.Invoke();
    }
}

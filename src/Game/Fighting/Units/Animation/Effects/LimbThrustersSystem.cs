using Newtonsoft.Json;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.Animation;

/// Active while its unit hovers in the air.
public sealed class LimbThrustersSystem : SceneComponent, ILimbThrustersSystem
{
    private readonly float[] _factors = [1, 1, 1, 1];
    private EffectPoolableElement?[]? _effects;
    private IUnit? _unit;

    public EffectPreset? LeftHandEffect { get; init; }
    public EffectPreset? RightHandEffect { get; init; }
    public EffectPreset? LeftFootEffect { get; init; }
    public EffectPreset? RightFootEffect { get; init; }

    [JsonIgnore]
    public float Power
    {
        get;
        set
        {
            field = value;
            for (var limb = 0; limb < _factors.Length; limb++)
                Apply(limb);
        }
    } = 1;

    [JsonIgnore]
    public float LeftHand
    {
        get => _factors[0];
        set => SetFactor(0, value);
    }

    [JsonIgnore]
    public float RightHand
    {
        get => _factors[1];
        set => SetFactor(1, value);
    }

    [JsonIgnore]
    public float LeftFoot
    {
        get => _factors[2];
        set => SetFactor(2, value);
    }

    [JsonIgnore]
    public float RightFoot
    {
        get => _factors[3];
        set => SetFactor(3, value);
    }

    [JsonIgnore]
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                InitializeEffects();
            foreach (var effect in _effects ?? [])
                if (effect.IsAlive)
                    effect.SceneObject.IsActive = value;
        }
    }

    public void SetUnit(IUnit unit)
    {
        _unit?.State.Attributes.OnAttributesChanged -= FollowUnit;
        _unit = unit;
        unit.State.Attributes.OnAttributesChanged += FollowUnit;
        FollowUnit();
    }

    protected override void OnStarted()
    {
        if (_unit is null && Find<IUnit>(In.Parents) is { } unit)
            SetUnit(unit);
    }

    protected override void OnGone()
    {
        _unit?.State.Attributes.OnAttributesChanged -= FollowUnit;
        foreach (var effect in _effects ?? [])
            effect?.ReturnElement();
    }

    private void FollowUnit() => Enabled = _unit!.HasAttribute(FloatInAir) && !_unit!.State.IsCinematicPlaying;

    private void InitializeEffects()
    {
        if (_effects is not null || Find<IUnitAnimator>()?.Effects is not { } effects)
            return;
        _effects = [.. new[] { LeftHandEffect, RightHandEffect, LeftFootEffect, RightFootEffect }.Select(effects.CreateAndPlayEffect)];
        Power = 1;
    }

    private void SetFactor(int limb, float value)
    {
        _factors[limb] = value;
        Apply(limb);
    }

    private void Apply(int limb) => _effects?[limb]?.SetPower(Power * _factors[limb]);
}

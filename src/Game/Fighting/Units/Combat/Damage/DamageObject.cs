/*
 * Describes one hit: its configured data, and temporary data about the attacker that stays out of
 * the JSON. Copies get their own data, effects and temporary data, so that handlers can change
 * them.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// One hit. The handlers may change it, so send a copy of a configured object.
public sealed class DamageObject
{
    public DamageObject() { }

    public DamageObject(DamageObject source)
    {
        AttackTrigger = source.AttackTrigger;
        Data = new(source.Data);
        Effects = source.Effects with { };
        // Can be shared, because its properties are set only at creation.
        Collider = source.Collider;
        Reactions = new(source.Reactions);
        TemporaryData = source.TemporaryData with { };
    }

    /// The attacker's animation.
    public AnimatorTriggerInfo AttackTrigger { get; init; } = new();
    public DamageData Data { get; init; } = new();
    public DamageEffects Effects { get; init; } = new();
    public DamageCollider Collider { get; init; } = new();

    /// The victim's reactions, in order.
    public ReactionsDataPack Reactions { get; init; } = new();

    [JsonIgnore]
    public DamageTemporaryData TemporaryData { get; } = new();

    /// <summary>
    /// The skinned preset needs an attacker with an animator. If it has nothing for that skin, the
    /// result is null, not the usual effect.
    /// </summary>
    public EffectId? GetHitEffect() =>
        Effects.SkinnedEffectPreset is { } preset && TemporaryData.Inflictor is { Animator: { } attacker }
            ? preset.GetPreset(attacker.CharacterSkinId)?.EffectId
            : Effects.EffectId;

    public SoundKey GetHitSoundKey() => Effects.Sound;
}

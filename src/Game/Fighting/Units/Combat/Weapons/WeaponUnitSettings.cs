/*
 * Holds the animation numbers, passive skills and counter reactions that WeaponsManager applies to
 * a holder if the preset has UseWeaponSettings set. Both styles are computed from the numbers at
 * each read and kept out of the JSON.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// The settings that a weapon gives to its holder.
public sealed record WeaponUnitSettings
{
    public int IdleSpecial { get; init; }
    public int IdleDefault { get; init; }
    public int MoveStyle { get; init; }
    public bool EnableRelaxStyle { get; init; }
    public int IdleRelaxStyle { get; init; }
    public int IdleRelaxSpecial { get; init; }
    public int MoveRelaxStyle { get; init; }
    public IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; } = [];
    public UnitCounterReactionsConfig? CounterReactions { get; init; }

    [JsonIgnore]
    public UnitAnimationsStyle BattleStyle => new(IdleDefault, IdleSpecial, MoveStyle, UnitAnimationStyleType.Battle);

    /// <summary>
    /// Without EnableRelaxStyle this equals BattleStyle, including its Battle type, and the relax
    /// numbers are ignored.
    /// </summary>
    [JsonIgnore]
    public UnitAnimationsStyle RelaxStyle =>
        EnableRelaxStyle ? new(IdleRelaxStyle, IdleRelaxSpecial, MoveRelaxStyle, UnitAnimationStyleType.Relax) : BattleStyle;
}

/*
 * Pairs each reaction class with its data class in one list, from which the lookup and both type
 * arrays are derived. UnitReactionManager builds a reaction for each entry of ReactionTypes,
 * UnitReactionsFactory refuses types outside it, and UnitReactionData finds its reaction through
 * GetReactionType. A new reaction therefore needs a pair here before it can run.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Maps the data classes to their reactions. A unit's reactions are created and interrupted in this order.
public static class UnitReactionsUtility
{
    /// <summary>
    /// Must stay above the members built from it, because static initializers run in textual order
    /// and would otherwise read null.
    /// </summary>
    private static readonly (Type Reaction, Type Data)[] Pairs =
    [
        (typeof(HitReaction), typeof(HitReactionData)),
        (typeof(TweenedLandReaction), typeof(TweenedLandReactionData)),
        (typeof(TweenFallDownReaction), typeof(TweenFallDownReactionData)),
        (typeof(ChangeAttributeReaction), typeof(ChangeAttributeReactionData)),
        (typeof(PassiveSkillReaction), typeof(PassiveSkillReactionData)),
        (typeof(LaunchUpReaction), typeof(LaunchUpReactionData)),
        (typeof(KnockdownReaction), typeof(KnockdownReactionData)),
        (typeof(KnockbackReaction), typeof(KnockbackReactionData)),
        (typeof(HitAndStandUpReaction), typeof(HitAndStandUpReactionData)),
        (typeof(GravityLandReaction), typeof(GravityLandReactionData)),
        (typeof(FallDownReaction), typeof(FallDownReactionData)),
        (typeof(DropWeaponReaction), typeof(DropWeaponReactionData)),
        (typeof(CheckDeathReaction), typeof(CheckDeathReactionData)),
        (typeof(BurningReaction), typeof(BurningReactionData)),
        (typeof(ActiveSkillReaction), typeof(ActiveSkillReactionData)),
        (typeof(WebDisableReaction), typeof(WebDisableReactionData)),
        (typeof(WaitForSecondsReaction), typeof(WaitForSecondsReactionData)),
        (typeof(StunnReaction), typeof(StunnReactionData)),
        (typeof(StandUpReaction), typeof(StandUpReactionData)),
        (typeof(SetGravityReaction), typeof(SetGravityReactionData)),
        (typeof(PoisonHitReaction), typeof(PoisonHitReactionData)),
        (typeof(GroundHitReaction), typeof(GroundHitReactionData)),
    ];

    /// <summary>
    /// ToDictionary throws on a repeated data class, so each may appear in one pair only. Keys are
    /// exact classes: TweenFallDownReactionData finds TweenFallDownReaction, although it derives
    /// from TweenedLandReactionData.
    /// </summary>
    private static readonly Dictionary<Type, Type> ReactionOf = Pairs.ToDictionary(pair => pair.Data, pair => pair.Reaction);

    public static Type[] ReactionTypes { get; } = [.. Pairs.Select(pair => pair.Reaction)];
    public static Type[] ReactionDataTypes { get; } = [.. Pairs.Select(pair => pair.Data)];

    /// The reaction for data of exactly this class; otherwise null.
    public static Type? GetReactionType(UnitReactionData data) => ReactionOf.GetValueOrDefault(data.GetType());
}

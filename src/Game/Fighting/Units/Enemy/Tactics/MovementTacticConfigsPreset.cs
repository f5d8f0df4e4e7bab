/*
 * Finds tactic settings in two steps: GetSettings looks up a set by its key, and GetConfig picks
 * the entry for a tactic from that set.
 */
namespace Korrin.Units;

/// The movement tactics of all kinds of units.
public sealed class MovementTacticConfigsPreset : Asset
{
    public IReadOnlyList<MovementTacticConfigSet> ConfigSet { get; init; } = [];

    public MovementTacticConfigSet? GetSettings(MovementTacticConfigId configId)
    {
        // If two sets have the same key, the first in the list wins.
        for (var i = 0; i < ConfigSet.Count; i++)
            if (ConfigSet[i].Key == configId)
                return ConfigSet[i];
        return null;
    }
}

/// The settings for each tactic.
public sealed record MovementTacticConfigSet
{
    public string Key { get; init; } = "";
    public IdleTacticConfig? IdleConfig { get; init; }
    public KeepDistanceTacticConfig? KeepDistance { get; init; }
    public RandomMoveTacticConfig? RandomMoveInAttackReady { get; init; }
    public RandomMoveTacticConfig? RandomMoveInAttackRecovery { get; init; }
    public RetreatMovementTacticConfig? Retreat { get; init; }
    public LostTargetMovementTacticConfig? LostTarget { get; init; }
    /// <summary>
    /// Has a default, unlike the other tactics, so a set that does not assign it still has settings
    /// for running away.
    /// </summary>
    public RunAwayMovementTacticConfig? RunAway { get; init; } = new();

    /// <summary>
    /// Idle and values outside the enum give IdleConfig. An entry that is not set gives null, for
    /// which the factory returns its empty tactic.
    /// </summary>
    public IMovementTacticConfig? GetConfig(MovementTactic tactic) =>
        tactic switch
        {
            MovementTactic.KeepDistance => KeepDistance,
            MovementTactic.RandomMoveAttackRecovery => RandomMoveInAttackRecovery,
            MovementTactic.RandomMoveAttackReady => RandomMoveInAttackReady,
            MovementTactic.Retreat => Retreat,
            MovementTactic.LostTarget => LostTarget,
            MovementTactic.RunAway => RunAway,
            _ => IdleConfig,
        };
}

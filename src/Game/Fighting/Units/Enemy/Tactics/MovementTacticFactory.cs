/*
 * Turns settings into tactics for one controller and reuses them, so Build can return an object
 * that has run before and relies on Enter and Exit to reset its state.
 */
namespace Korrin.Units;

public interface IMovementTacticsFactory
{
    /// Creates the tactic for its settings. Null creates a tactic that ends at once.
    IMovementTactic? Build(IMovementTacticConfig? config);
}

/// Creates each tactic only once for each settings object.
public sealed class MovementTacticFactory(IAIController controller) : IMovementTacticsFactory
{
    /// <summary>
    /// Config records are equal when their values are equal. Comparing references keeps separate
    /// tactics, and so separate state, for two settings objects with the same numbers.
    /// </summary>
    private readonly Dictionary<IMovementTacticConfig, IMovementTactic?> _tacticsCache = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Kept outside the cache, because a dictionary key cannot be null.
    /// </summary>
    private readonly EmptyMovementTactic _emptyMovementTactic = new(controller, new());

    public IMovementTactic? Build(IMovementTacticConfig? config)
    {
        if (config is null)
            return _emptyMovementTactic;
        // A null result is stored too, so a config of an unknown type goes through Make only once.
        if (!_tacticsCache.TryGetValue(config, out var tactic))
            _tacticsCache[config] = tactic = Make(config);
        return tactic;
    }

    private IMovementTactic? Make(IMovementTacticConfig config) =>
        config switch
        {
            EmptyMovementConfig empty => new EmptyMovementTactic(controller, empty),
            IdleTacticConfig idle => new IdleTactic(controller, idle),
            KeepDistanceTacticConfig keepDistance => new KeepDistanceTactic(controller, keepDistance),
            LostTargetMovementTacticConfig lostTarget => new LostTargetMovementTactic(controller, lostTarget),
            RandomMoveTacticConfig randomMove => new RandomMoveTactic(controller, randomMove),
            RetreatMovementTacticConfig retreat => new RetreatMovementTactic(controller, retreat),
            RunAwayMovementTacticConfig runAway => new RunAwayMovementTactic(controller, runAway),
            _ => null,
        };
}

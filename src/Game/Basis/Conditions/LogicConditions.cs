/*
 * Provides the constant conditions and the and, or and not that build trees of mission conditions.
 * Each config record describes a node, and the condition made from it creates its children through
 * the factory, which may nest further. JoinedCondition owns these children: it passes their
 * changes upwards and disposes them with itself. IsPassed is worked out from the children at each
 * read and is not stored.
 */
namespace Korrin.Missions;

public sealed record TrueConditionConfig : IConditionConfig
{
    public string Name => "Always true";
}

public sealed class TrueCondition : AbstractCondition
{
    /// <summary>
    /// The factory hands over the config when it makes a condition, so the constructor accepts one
    /// though it reads nothing from it.
    /// </summary>
    public TrueCondition(TrueConditionConfig _) { }

    public override bool IsPassed => true;
}

public sealed record FalseConditionConfig : IConditionConfig
{
    public string Name => "Always false";
}

public sealed class FalseCondition : AbstractCondition
{
    public FalseCondition(FalseConditionConfig _) { }

    public override bool IsPassed => false;
}

public sealed record AndConditionConfig : IConditionConfig
{
    public IReadOnlyList<IConditionConfig> ConditionSet { get; init; } = [];
    public string Name =>
        ConditionSet.Count == 0 ? "And condition" : string.Join(" and ", ConditionSet.Select(condition => condition.Name));
}

public sealed class AndCondition(AndConditionConfig config, IConditionFactory factory) : JoinedCondition(config.ConditionSet, factory)
{
    /// <summary>
    /// With no children this is true, and reading stops at the first child that has not passed.
    /// </summary>
    public override bool IsPassed => Conditions.TrueForAll(static condition => condition.IsPassed);
}

public sealed record OrConditionConfig : IConditionConfig
{
    public IReadOnlyList<IConditionConfig> ConditionSet { get; init; } = [];
    public string Name => ConditionSet.Count == 0 ? "Or condition" : string.Join(" or ", ConditionSet.Select(condition => condition.Name));
}

public sealed class OrCondition(OrConditionConfig config, IConditionFactory factory) : JoinedCondition(config.ConditionSet, factory)
{
    /// <summary>
    /// With no children this is false, the opposite of the and condition.
    /// </summary>
    public override bool IsPassed => Conditions.Exists(static condition => condition.IsPassed);
}

public sealed record NotConditionConfig(IConditionConfig Condition) : IConditionConfig
{
    public string Name => $"Not {Condition.Name}";
}

public sealed class NotCondition(NotConditionConfig config, IConditionFactory factory) : JoinedCondition([config.Condition], factory)
{
    /// <summary>
    /// The base class got exactly one config, so index 0 exists.
    /// </summary>
    public override bool IsPassed => !Conditions[0].IsPassed;
}

/// Several conditions as one.
public abstract class JoinedCondition : AbstractCondition
{
    protected JoinedCondition(IReadOnlyList<IConditionConfig> configs, IConditionFactory factory)
    {
        try
        {
            // All children are created before any is subscribed to, so a failure halfway leaves
            // only disposing to do.
            foreach (var config in configs)
                Conditions.Add(factory.Create(config));
        }
        catch
        {
            // The caller never receives an object whose constructor threw and could not dispose
            // it, so the children made so far are released here.
            Conditions.ForEach(condition => condition.Dispose());
            throw;
        }
        foreach (var condition in Conditions)
            condition.OnChangeState += Hear;
    }

    protected List<ICondition> Conditions { get; } = [];

    public override void Dispose()
    {
        foreach (var condition in Conditions)
        {
            // Unsubscribed before disposal, so that a child that raises its event while it closes
            // is no longer heard.
            condition.OnChangeState -= Hear;
            condition.Dispose();
        }
    }

    /// <summary>
    /// The child's own value is ignored, because Tell reads IsPassed for the whole. Listeners may
    /// therefore hear the same value twice, as when one child of an and condition passes while
    /// another still has not.
    /// </summary>
    private void Hear(bool _) => Tell();
}

namespace Korrin.Units.CoreUnit;

/// A configurable condition on a unit, on attributes or on a hit. Each subject has an interface of its own that documents can refer to.
public interface ICondition<TSubject>
{
    bool IsPassed(TSubject subject);
}

/// Passes if all parts pass. They are checked in order until one fails. Without parts it passes.
public abstract class AndCondition<TCondition, TSubject> : ICondition<TSubject>
    where TCondition : ICondition<TSubject>
{
    public List<TCondition> AndConditions { get; init; } = [];

    public bool IsPassed(TSubject subject)
    {
        foreach (var condition in AndConditions)
            if (!condition.IsPassed(subject))
                return false;
        return true;
    }
}

/// Passes if any part passes. They are checked in order until one passes. Without parts it fails.
public abstract class OrCondition<TCondition, TSubject> : ICondition<TSubject>
    where TCondition : ICondition<TSubject>
{
    public List<TCondition> OrConditions { get; init; } = [];

    public bool IsPassed(TSubject subject)
    {
        foreach (var condition in OrConditions)
            if (condition.IsPassed(subject))
                return true;
        return false;
    }
}

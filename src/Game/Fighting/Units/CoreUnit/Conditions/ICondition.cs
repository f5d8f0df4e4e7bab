namespace Korrin.Units.CoreUnit;

/// What designers ask of a unit, of attributes or of a hit. Each subject has an interface of its own, for documents to name.
public interface ICondition<TSubject>
{
    bool IsPassed(TSubject subject);
}

/// Passes when all parts do, which are asked in order until one fails; without any it passes.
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

/// Passes when any part does, which are asked in order until one passes; without any it fails.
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

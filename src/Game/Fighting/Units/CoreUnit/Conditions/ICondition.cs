namespace Korrin.Units.CoreUnit;

/// What designers ask of a unit, of attributes or of a hit. Each subject has an interface of its own, for documents to name.
public interface ICondition<TSubject>
{
    bool IsPassed(TSubject subject);
}

/// All of them, asked in order until one fails; none at all pass.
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

/// Any of them, asked in order until one passes; none at all fail.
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

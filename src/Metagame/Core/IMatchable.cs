namespace Korrin.Common.Metagame.Core;

public interface IMatchable<in T>
{
    /// Whether the other is the same kind of thing, in whatever amount.
    bool IsMatch(T? other);
}

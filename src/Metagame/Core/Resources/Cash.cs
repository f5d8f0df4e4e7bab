namespace Korrin.Common.Metagame.Core;

/// Money, which most things cost.
public sealed class Cash(int amount) : Resource<Cash>(amount)
{
    public Cash()
        : this(0) { }

    public override string ToString() => nameof(Cash);
}

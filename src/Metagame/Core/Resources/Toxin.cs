namespace Korrin.Common.Metagame.Core;

/// Pink salt, the second currency.
public sealed class Toxin(int amount) : Resource<Toxin>(amount)
{
    public Toxin()
        : this(0) { }

    public override string ToString() => $"{nameof(Toxin)} {Amount}";
}

namespace Korrin.Common.Metagame.Core;

/// A price that is paid by watching a rewarded ad.
public sealed class AdToken(int amount) : Resource<AdToken>(amount)
{
    public AdToken()
        : this(0) { }

    public override string ToString() => nameof(AdToken);
}

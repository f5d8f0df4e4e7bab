namespace Korrin.Common.Metagame.Core;

/// A price that is paid by watching an interstitial.
public sealed class InterstitialAdToken(int amount) : Resource<InterstitialAdToken>(amount)
{
    public InterstitialAdToken()
        : this(0) { }

    public override string ToString() => nameof(InterstitialAdToken);
}

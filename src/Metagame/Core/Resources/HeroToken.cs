namespace Korrin.Common.Metagame.Core;

public sealed class HeroToken(int amount) : Resource<HeroToken>(amount)
{
    public HeroToken()
        : this(0) { }

    public override string ToString() => nameof(HeroToken);
}

namespace Korrin.Common.Metagame.Core;

public sealed class FreePrice : IPrice
{
    public bool IsZero => true;
}

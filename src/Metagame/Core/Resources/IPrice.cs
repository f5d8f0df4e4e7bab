namespace Korrin.Common.Metagame.Core;

public interface IPrice
{
    bool IsZero { get; }
}

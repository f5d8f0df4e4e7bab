/*
 * Saves a single flag about the rating, false until set.
 */
namespace Korrin.Common.Metagame.State;

public sealed class RateUsState
{
    public bool IsRatingSend { get; set; }
}

namespace Korrin.Common.Metagame.Core;

/// One entry of a draw, with its weight.
public sealed class ContentDropData(int weight, IContent content)
{
    public int Weight { get; private set; } = weight;
    public IContent Content { get; private set; } = content;
}

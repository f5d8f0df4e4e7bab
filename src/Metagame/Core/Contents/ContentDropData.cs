namespace Korrin.Common.Metagame.Core;

/// One lot of a draw.
public sealed class ContentDropData(int weight, IContent content)
{
    public int Weight { get; private set; } = weight;
    public IContent Content { get; private set; } = content;
}

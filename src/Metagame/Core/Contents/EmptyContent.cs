namespace Korrin.Common.Metagame.Core;

/// A reward of nothing. Granting it always succeeds.
public sealed class EmptyContent : IContent
{
    public bool IsMatch(IContent? other) => other is EmptyContent;

    public IContent Clone() => new EmptyContent();
}

namespace Korrin.Common.Metagame.Core;

/// Nothing, honestly given.
public sealed class EmptyContent : IContent
{
    public bool IsMatch(IContent? other) => other is EmptyContent;

    public IContent Clone() => new EmptyContent();
}

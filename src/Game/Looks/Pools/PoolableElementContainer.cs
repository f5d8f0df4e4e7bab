namespace Korrin.Visuals;

/// One template and the tag that it is asked for by.
public sealed record PoolableElementContainer(string Tag, PoolableElement? Template);

namespace Korrin.Visuals;

/// One template and the name that it is asked for by.
public sealed record PoolableElementContainer(string Tag, PoolableElement? Template);

namespace Korrin.Infrastructure;

/// All buttons are let go.
public sealed class ReleaseInputSignal;

namespace Korrin.Common.Metagame.Entities;

/// The engine's calendar, virtual in tests.
public sealed class SystemTimeProvider : IDateTimeProvider
{
    public DateTime UtcNow => Clock.UtcNow;
}

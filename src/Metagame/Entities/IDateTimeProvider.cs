namespace Korrin.Common.Metagame.Entities;

/// The calendar clock for everything that the player waits for.
public interface IDateTimeProvider
{
    DateTime UtcNow { get; }
}

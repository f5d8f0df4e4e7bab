namespace Korrin.Common.Metagame.Entities;

/// The calendar clock of everything that the player waits for.
public interface IDateTimeProvider
{
    DateTime UtcNow { get; }
}

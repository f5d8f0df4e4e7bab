namespace Korrin.Session;

/// Whether the player roams the city as they like.
public interface IFreePlayStatusProvider
{
    /// Of the present time, or the last one.
    DateTime LastFreePlayEnter { get; }
    bool IsFreePlay { get; }
    event Action<bool>? OnStatusChanged;
}

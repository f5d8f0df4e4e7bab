namespace Korrin.Session;

/// Whether the player roams the city as they like.
public interface IFreePlayStatusProvider
{
    /// When the present time of free play began, or the last one.
    DateTime LastFreePlayEnter { get; }
    bool IsFreePlay { get; }
    event Action<bool>? OnStatusChanged;
}

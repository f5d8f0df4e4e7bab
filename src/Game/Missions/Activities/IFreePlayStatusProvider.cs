namespace Korrin.Session;

/// Whether the player roams the city freely.
public interface IFreePlayStatusProvider
{
    /// When the present or the last period of free play began.
    DateTime LastFreePlayEnter { get; }
    bool IsFreePlay { get; }
    event Action<bool>? OnStatusChanged;
}

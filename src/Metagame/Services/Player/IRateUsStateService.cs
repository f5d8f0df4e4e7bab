/*
 * Keeps one flag in the saved state that SendRating turns on and nothing here turns off, so
 * IsRatingSend stays true from then on.
 */
namespace Korrin.Common.Metagame.Services;

/// Whether the player was asked for a review already.
public interface IRateUsStateService
{
    bool IsRatingSend();
    void SendRating();
}

public sealed class RateUsStateService(IGameStateStorage gameStateStorage) : IRateUsStateService
{
    public bool IsRatingSend() => gameStateStorage.Get().RateUsState.IsRatingSend;

    public void SendRating()
    {
        gameStateStorage.Get().RateUsState.IsRatingSend = true;
        gameStateStorage.Save();
    }
}

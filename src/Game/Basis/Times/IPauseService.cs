namespace Korrin.Infrastructure;

/// Stops the game as long as at least one caller asks for it.
public interface IPauseService
{
    void RequestPause(Type requesterType);
    void ReleasePauseRequest(Type requesterType);
}

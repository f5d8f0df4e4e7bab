namespace Korrin.Infrastructure;

/// The game stands still while anybody asks for it.
public interface IPauseService
{
    void RequestPause(Type requesterType);
    void ReleasePauseRequest(Type requesterType);
}

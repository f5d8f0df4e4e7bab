namespace Korrin.Missions;

/// A cutscene.
public interface ICutscene
{
    event Action? OnComplete;

    /// Seconds.
    float Duration { get; }

    /// Injects the services that the cutscene needs.
    void Prepare(Container container);

    /// Replaces the stand-ins by the real units of the game.
    void Rebind();
    void Play();
    void Complete();
    void Stop();
}

public interface ICutsceneManager
{
    event Action? OnComplete;
    bool IsPlaying { get; }

    /// The task completes with the cutscene. After a cancellation its owner has to end it.
    Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle = null);
}

namespace Korrin.Missions;

/// Something to watch.
public interface ICutscene
{
    event Action? OnComplete;

    /// Seconds.
    float Duration { get; }

    /// Gives the cutscene what it needs from the game.
    void Prepare(Container container);

    /// Puts those who are really there in the place of those whom designers worked with.
    void Rebind();
    void Play();
    void Complete();
    void Stop();
}

public interface ICutsceneManager
{
    event Action? OnComplete;
    bool IsPlaying { get; }

    /// The task ends with the cutscene. Cancelled, it leaves the cutscene to its owner.
    Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle = null);
}

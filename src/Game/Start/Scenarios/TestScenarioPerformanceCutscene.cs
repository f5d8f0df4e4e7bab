/*
 * Plays one cutscene as a repeatable flight. Run fires the login signal, lets OnBeforeRun wait or
 * prepare, then hangs the player's body on the flight's camera until the cutscene is over and puts
 * it back. The derived scenarios differ in their number and in OnBeforeRun: the day one waits for
 * the opening cutscene and pauses, and the night one does the same and then changes the time mode.
 */
namespace Korrin.Scenarios;

/// Plays the same flight through the city each time, to compare the frame rate. The hero moves with the camera, so that the city around it
/// is filled with people.
public abstract class TestScenarioPerformanceCutsceneBase(
    ICutsceneManager cutsceneManager,
    IPlayerProvider playerProvider,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    ISignalObserver signals
) : ITestScenario
{
    private const float PauseSeconds = 1;

    public abstract int UniqueNumber { get; }
    /// <summary>
    /// The limit starts counting just before Run, so the opening cutscene, the pauses and the
    /// flight must all fit into these 130 seconds.
    /// </summary>
    public virtual TimeSpan Timeout => TimeSpan.FromSeconds(130);
    protected virtual GameObjectAssetId PerformanceCutsceneId { get; } = new("timeline_performance");

    public async Task Run(CancellationToken cancellation)
    {
        signals.Fire(new LoginCompleteSignal()); // starts play, which begins with the opening cutscene
        await OnBeforeRun(cancellation);
        await Wait.Seconds(PauseSeconds).With(cancellation);
        var flight = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(PerformanceCutsceneId), Vector3.Zero, Quaternion.Identity);
        // A unit has to exist by now, which is why it is read after the login signal and the
        // waits, not at the start of Run.
        var player = playerProvider.Unit!;
        var camera = flight.Get<VirtualCamera>(In.Children).Transform;
        var body = player.Body.Transform;
        // Place and parent are read before the body is attached to the camera, because they are
        // needed to put it back afterwards.
        var home = body.Place;
        var parent = body.Parent;
        player.IsActive = false;
        body.AttachTo(camera, new(Vector3.Zero, Quaternion.Identity));
        // The scenario itself is the key of this hold; Release further down must be given the same
        // object.
        player.State.Attributes.Hold(this, UnitAttributesUtility.CinematicPlaying);
        await cutsceneManager.PrepareAndPlayCutscene(flight.Get<AbstractCutscene>(), cancellation, null);
        // Playing may also return because the token was cancelled. Throwing here makes
        // TestScenarioService log a timeout and not a scenario played to its end.
        cancellation.ThrowIfCancellationRequested();
        body.AttachTo(parent);
        body.Place = home;
        player.IsActive = true;
        player.State.Attributes.Release(this);
        gameObjectFactory.Destroy(flight);
    }

    protected virtual Task OnBeforeRun(CancellationToken cancellation) => Task.CompletedTask;

    /// Waits until a cutscene has begun and is over.
    protected async Task CutsceneWaiting(CancellationToken cancellation)
    {
        // The cutscene may not have begun yet when this is called. Without this first wait, the
        // second one would then end at once.
        await Wait.Until(() => cutsceneManager.IsPlaying).With(cancellation);
        await Wait.While(() => cutsceneManager.IsPlaying).With(cancellation);
    }
}

public class TestScenarioPerformanceCutscene(
    ICutsceneManager cutsceneManager,
    IPlayerProvider playerProvider,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    ISignalObserver signals
) : TestScenarioPerformanceCutsceneBase(cutsceneManager, playerProvider, assetDatabase, gameObjectFactory, signals)
{
    private const float PauseSeconds = 1;

    public override int UniqueNumber => 1;

    protected override async Task OnBeforeRun(CancellationToken cancellation)
    {
        await CutsceneWaiting(cancellation);
        // Run adds its own second after this one, so the flight is made about 2 seconds after the
        // opening cutscene has ended.
        await Wait.Seconds(PauseSeconds).With(cancellation);
    }
}

public sealed class TestScenarioPerformanceCutsceneNight(
    ICutsceneManager cutsceneManager,
    IPlayerProvider playerProvider,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    ISignalObserver signals,
    ITimeModeProvider timeModes
) : TestScenarioPerformanceCutscene(cutsceneManager, playerProvider, assetDatabase, gameObjectFactory, signals)
{
    public override int UniqueNumber => 3;

    protected override async Task OnBeforeRun(CancellationToken cancellation)
    {
        await base.OnBeforeRun(cancellation);
        // Set after the opening cutscene and before the last pause in Run, which gives the city a
        // second of night before the flight. Without a time mode system the flight goes on in the
        // current mode.
        timeModes.TimeModeSystem?.SetTimeMode(TimeMode.Night);
    }
}

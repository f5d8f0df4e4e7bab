using Korrin.Missions;
using Korrin.ProvingGround;

namespace Korrin.Tests.Start;

/// The whole game without a window, from its first frame on. The saved values outlive it, as on a disk.
internal sealed class RunningGame : IDisposable
{
    private const int MostFrames = 600;

    private readonly EngineHost _engine;

    public RunningGame(
        IValueStore? values = null,
        OutsideServices? outside = null,
        bool hasPanel = false,
        ScriptedInput? player = null,
        DateTime? at = null
    )
    {
        Player = player ?? new();
        var settings = new HostSettings
        {
            IsVirtual = true,
            Files = new FolderFiles(Lab.AssetsFolder),
            Values = values,
            Input = Player,
            Outside = outside ?? new(),
        };
        _engine = new(at is { } day ? settings with { StartsAt = day } : settings);
        _engine.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error)
                Errors.Add(line.Message);
        };
        EntryPointInstaller.Prepare();
        EntryPointInstaller.Begin(hasPanel);
        Services
            .Get<ISignalObservable>()
            .Subscribe<LoginCompleteSignal>(() =>
            {
                IsLoggedIn = true;
                if (Mission is { } mission)
                    Services.SkipStoryTo(new(mission), Stage);
            });
        Services.Get<GameStateMachine>().OnFailed += error => Failure = error;
    }

    /// The mission at which the story continues after the login. Null continues from the saved game.
    public string? Mission { get; init; }

    /// The stage of that mission, from 0.
    public int Stage { get; init; }
    public ScriptedInput Player { get; }
    public List<string> Errors { get; } = [];
    public bool IsLoggedIn { get; private set; }
    public Exception? Failure { get; private set; }
    public Container Services => Scenes.Services;
    public GameState State => Services.Get<IGameStateStorage>().Get();

    public RunningGame UntilLogin()
    {
        for (var i = 0; i < MostFrames && !IsLoggedIn && Failure is null; i++)
            _engine.Update();
        return this;
    }

    /// Starts playing. The opening cutscene is skipped.
    public RunningGame UntilPlay()
    {
        UntilLogin().Update(2);
        var cutscenes = Services.Get<ICutsceneManager>();
        var player = Services.Get<IPlayerProvider>();
        for (var i = 0; i < MostFrames && (cutscenes.IsPlaying || player.Unit is not { IsActive: true }); i++)
        {
            if (i >= 120 && i % 30 == 0) // a press that comes earlier only asks for the key
                Player.Press("Interaction");
            Update();
        }
        Update(30);
        return this;
    }

    public void Update(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            _engine.Update();
    }

    public void Dispose() => _engine.Dispose();
}

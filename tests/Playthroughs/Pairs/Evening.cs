using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Pairs;

/// Somebody plays a saved game, and may go on with it another day.
internal sealed class Evening : IDisposable
{
    public const int Second = 60;

    /// Seconds after which whoever presses buttons has got out of everything.
    private const float Patience = 60;

    /// Where nobody picks a quarrel.
    private static readonly Vector3 Home = new(149, 0, 142);

    private static readonly Dictionary<string, StorySave> Saves = [];

    private readonly StorySave _save;

    private Evening(string story, StorySave save)
    {
        Story = story;
        _save = save;
        StartAnew();
    }

    /// The mission before which it began.
    public string Story { get; }
    public RunningGame Game { get; private set; } = null!;
    public Courier Courier { get; private set; } = null!;
    public IUnit Hero => Get<IPlayerProvider>().Unit!;
    public IHeroesSquadService Squad => Get<IHeroesSquadService>();
    public bool IsInStreet =>
        Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen
        && Clock.Scale == 1
        && Hero is { IsActive: true, State: { IsDead: false, IsCinematicPlaying: false } }
        && !Get<ICutsceneManager>().IsPlaying;

    /// The story has come so far.
    public static Evening Before(string mission)
    {
        if (!Saves.TryGetValue(mission, out var save))
        {
            Saves[mission] = save = new();
            using (new RunningGame(save) { Mission = mission }.UntilPlay()) { }
            save.Keep();
        }
        save.GoBack();
        return new(mission, save);
    }

    public T Get<T>()
        where T : class => Game.Services.Get<T>();

    public void Dispose() => Game.Dispose();

    public void StartAnew()
    {
        Game?.Dispose();
        Game = new RunningGame(_save).UntilPlay();
        Courier = new(Game);
        TakeStep();
    }

    /// Nobody attacks or greets whoever has just come and not made one.
    public void TakeStep()
    {
        Game.Player.Move(Vector2.UnitY);
        Wait(0.3f);
        Game.Player.Move(Vector2.Zero);
        Wait(0.3f);
    }

    public void Wait(float seconds) => Game.Update((int)(seconds * Second));

    public void Press(string button, float seconds = 0.1f)
    {
        Game.Player.Press(button, seconds);
        Wait(seconds + 0.1f);
    }

    /// A named place, a thing by the name of its template, or either with metres to the right, up and ahead.
    public void GoTo(string place) => Courier.Appear(Situation.Spot(place));

    /// On the thing itself, by the name of its template.
    public void StepOn(string thing) =>
        Courier.Appear(Scenes.FindAll<StandsAt>().Find(at => at.SceneObject.Name == thing)!.Transform.Position);

    /// What stands there, with its button.
    public void Use(string thing)
    {
        GoTo(thing);
        Wait(0.5f);
        Courier.Use();
    }

    /// Whoever played last.
    public void SendFirstHero()
    {
        Squad.TrySelectMember(Squad.Members[0].CharacterId);
        Wait(1);
    }

    public void Open(string window)
    {
        ComeToRest();
        Press(window);
        Courier.WaitFor(window, () => !Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen, 5);
    }

    /// From the board or from whoever gives them.
    public void TakeJob(string chain)
    {
        Get<ITriggerService>().Trigger(new MissionChainId(chain));
        Courier.WaitFor($"A job of {chain}", Get<ISideQuestService>().HasAcceptedMission, 10);
    }

    /// The clock goes on.
    public void BecomeNight()
    {
        Get<ISignalBus>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(19.95)));
        Get<ISignalBus>().Fire(new ContinueTimeSignal());
    }

    /// Lets go of everything, and leaves or answers what is open, until the hero stands in the street.
    public void ComeToRest()
    {
        Game.Player.ReleaseAll();
        Game.Player.Move(Vector2.Zero);
        WaitUntilFree(() => Courier.HasKnot && Clock.Scale == 1);
        if (!Courier.HasKnot)
            return;
        Courier.TieKnot();
        WaitUntilFree(() => false);
    }

    private void WaitUntilFree(Func<bool> isBusy)
    {
        var calm = 0;
        Courier.WaitFor(
            "The hero is free",
            () => (calm = IsInStreet || isBusy() ? calm + 1 : 0) > Second,
            Patience,
            () =>
            {
                if (!IsInStreet && !isBusy() && Clock.Frame % 180 == 0)
                    Game.Player.Press("OpenSettings");
            }
        );
    }

    /// Away from whatever went on, where all evenings are alike.
    public void GoHome()
    {
        Courier.Appear(Home);
        TakeStep();
        // Whoever has followed the hero is sent home first.
        Courier.Fight("The fight is over", () => !Hero.State.InBattle.CurrentValue, 60);
        ComeToRest();
    }
}

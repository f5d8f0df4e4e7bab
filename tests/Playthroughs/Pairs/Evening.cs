using Engine.UI;
using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

/// Somebody plays a saved game, and may go on with it another day.
internal sealed class Evening : IDisposable
{
    public const int Second = 60;

    /// Seconds after which whoever presses buttons has got out of everything.
    private const float Patience = 60;

    /// Metres from which a gang in the street comes along.
    private const float GangsReach = 45;

    /// Where nobody picks a quarrel.
    private static readonly Vector3 Home = new(149, 0, 142);

    private static readonly Dictionary<Past, StorySave> Saves = [];

    private readonly StorySave _save;

    private Evening(Past past, StorySave save)
    {
        Past = past;
        _save = save;
        StartAnew();
    }

    public Past Past { get; }
    public RunningGame Game { get; private set; } = null!;
    public Courier Courier { get; private set; } = null!;
    public IUnit Hero => Get<IPlayerProvider>().Unit!;
    public IHeroesSquadService Squad => Get<IHeroesSquadService>();
    public bool IsInStreet =>
        Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen
        && Clock.Scale == 1
        && Hero is { IsActive: true, State: { IsDead: false, IsCinematicPlaying: false, DisableMovementInput: false } }
        && Get<IPlayerInputActivator>().IsActivePlayerInput
        && !Get<ICutsceneManager>().IsPlaying;

    public static Evening After(Past past)
    {
        if (!Saves.TryGetValue(past, out var save))
        {
            Saves[past] = save = new();
            using (new RunningGame(save) { Mission = past.Mission, Stage = past.Stage }.UntilPlay()) { }
            if (past.Deeds is { } deeds)
            {
                using var before = new Evening(past, save);
                deeds(before);
            }
            save.Keep();
        }
        save.GoBack();
        return new(past, save);
    }

    public T Get<T>()
        where T : class => Game.Services.Get<T>();

    public void Dispose() => Game.Dispose();

    /// The calendar goes on.
    public void StartAnew(TimeSpan later = default)
    {
        DateTime? now = Game is null ? null : Clock.UtcNow + later;
        Game?.Dispose();
        Game = new RunningGame(_save, at: now).UntilPlay();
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
        ClearWay(thing);
        Courier.Use();
    }

    /// Nobody dances or trades before whoever minds is beaten.
    public void ClearWay(string thing)
    {
        GoTo(thing);
        Wait(3);
        // A gang that has just come takes a while to see him.
        for (var i = 0; i < 8 && !Hero.State.InBattle.CurrentValue && IsAnyWithin(GangsReach); i++)
            Wait(1);
        for (var i = 0; i < 3 && Hero.State.InBattle.CurrentValue; i++)
        {
            Courier.Fight("The fight before it is over", () => !Hero.State.InBattle.CurrentValue, 120);
            ComeToRest();
            GoTo(thing);
            Wait(1);
        }
    }

    private bool IsAnyWithin(float metres) =>
        Get<IActiveEnemyProvider>().AliveEnemies.Any(foe => Vector3.Distance(foe.Body.Position, Hero.Body.Position) < metres);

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

    /// From the board or from whoever gives them. By name it is the next in turn.
    public void TakeJob(string chain, string? job = null)
    {
        var chainId = new MissionChainId(chain);
        if (job is not null)
            Game.Services.SkipJobsTo(new(job));
        Get<ITriggerService>().Trigger(chainId);
        Courier.WaitFor($"A job of {chain}", Get<ISideQuestService>().HasAcceptedMission, 10);
        Wait(1);
        if (Courier.FindMark(IndicatorType.SideMission) is { } start)
            Courier.Appear(start);
    }

    public void Send(string hero)
    {
        Squad.TrySelectMember(new(hero));
        Wait(1);
    }

    /// As a reward, with all that is shown for it.
    public void Receive(IContent content)
    {
        Get<IContentService>().TryApplyContent(content);
        Get<IContentClaimController>().ClaimContent(content);
    }

    /// In the settings, as far as one gets there, and back.
    public void InSettings(Action<SettingsPopupView> act)
    {
        Press("OpenSettings");
        if (Scenes.Find<SettingsPopupView>() is { SceneObject.IsActiveInScene: true } settings)
            act(settings);
        Wait(0.5f);
        if (Scenes.Find<SettingsPopupView>() is { SceneObject.IsActiveInScene: true })
            Press("OpenSettings");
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
        if (LeaveButton is { } leave)
        {
            leave.Click();
            Wait(1);
        }
        WaitUntilFree(() => Courier.HasKnot && Clock.Scale == 1);
        if (!Courier.HasKnot)
            return;
        Courier.TieKnot();
        WaitUntilFree(() => false);
    }

    /// Of counters and kitchens.
    private static Button? LeaveButton =>
        Scenes.Find<SimpleShopPopupView>() is { SceneObject.IsActiveInScene: true, CloseButton: var close } ? close
        : Scenes.Find<PotionMakingPopupView>() is { SceneObject.IsActiveInScene: true, CancelButton: var cancel } ? cancel
        : null;

    private void WaitUntilFree(Func<bool> isBusy)
    {
        var calm = 0;
        Courier.WaitFor(
            "The hero is free",
            () => (calm = IsInStreet || isBusy() ? calm + 1 : 0) > Second,
            Patience,
            () =>
            {
                if (IsInStreet || isBusy() || Clock.Frame % 180 != 0)
                    return;
                Game.Player.Press("OpenSettings");
            }
        );
    }

    /// By the hero's own way down, or off the broom.
    public void Land()
    {
        for (var i = 0; i < 6 && Courier.IsFlying; i++)
            Press("Down", 1);
        if (Courier.IsFlying)
            Press("WebSwing");
        Wait(1);
    }

    /// Whoever is beaten need not go on with it.
    public void GiveUpJob()
    {
        var jobs = Get<ISideQuestService>();
        if (!jobs.HasAcceptedMission())
            return;
        Hero.DeathHandler.ForceDeath();
        Courier.WaitFor("The job is over", () => !jobs.HasAcceptedMission());
        ComeToRest();
    }

    /// Away from whatever went on, where all evenings are alike.
    public void GoHome()
    {
        Courier.Appear(Home);
        if (Courier.IsFlying)
            Land();
        TakeStep();
        // Whoever has followed the hero is sent home first.
        Courier.Fight("The fight is over", () => !Hero.State.InBattle.CurrentValue, 120);
        ComeToRest();
    }
}

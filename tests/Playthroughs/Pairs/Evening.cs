using Engine.UI;
using Korrin.Missions;
using Korrin.Playthroughs.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

/// A player with a saved game, who may continue it on another day.
internal sealed class Evening : IDisposable
{
    public const int Second = 60;

    /// Seconds after which a player who presses buttons must have left every window.
    private const float Patience = 60;

    /// Metres within which a gang in the street attacks.
    private const float GangsReach = 45;

    /// A place without enemies.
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

    /// Restarts the game from the saved one. The calendar continues.
    public void StartAnew(TimeSpan later = default)
    {
        DateTime? now = Game is null ? null : Clock.UtcNow + later;
        Game?.Dispose();
        Game = new RunningGame(_save, at: now).UntilPlay();
        Courier = new(Game);
        TakeStep();
    }

    /// Walks a step, because enemies and people ignore a hero who has just appeared and not moved yet.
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

    /// Moves to a named place or to a thing by the name of its template, each with an optional shift in metres to the right, up and ahead.
    public void GoTo(string place) => Courier.Appear(Situation.Spot(place));

    /// Moves onto a thing, by the name of its template.
    public void StepOn(string thing) =>
        Courier.Appear(Scenes.FindAll<StandsAt>().Find(at => at.SceneObject.Name == thing)!.Transform.Position);

    /// Goes to a thing and presses its button.
    public void Use(string thing)
    {
        ClearWay(thing);
        Courier.Use();
    }

    /// Beats the enemies near a thing, because dances and shops are closed during a fight.
    public void ClearWay(string thing)
    {
        GoTo(thing);
        Wait(3);
        // A gang that has just appeared needs a while to notice him.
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

    /// Changes to the first hero of the squad.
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

    /// Takes a job from the board or from the person who gives it. With `job`, that job is made the next one.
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

    /// Gives a reward to the player, with all of its windows.
    public void Receive(IContent content)
    {
        Get<IContentService>().TryApplyContent(content);
        Get<IContentClaimController>().ClaimContent(content);
    }

    /// Opens the settings if possible, calls the action, and closes them.
    public void InSettings(Action<SettingsPopupView> act)
    {
        Press("OpenSettings");
        if (Scenes.Find<SettingsPopupView>() is { SceneObject.IsActiveInScene: true } settings)
            act(settings);
        Wait(0.5f);
        if (Scenes.Find<SettingsPopupView>() is { SceneObject.IsActiveInScene: true })
            Press("OpenSettings");
    }

    /// Sets the clock to the evening. It continues from there.
    public void BecomeNight()
    {
        Get<ISignalBus>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(19.95)));
        Get<ISignalBus>().Fire(new ContinueTimeSignal());
    }

    /// Releases all buttons, and leaves or answers all windows, until the hero stands in the street.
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

    /// The button for leaving a counter or a kitchen.
    private static Button? LeaveButton =>
        Scenes.Find<SimpleShopPopupView>() is { SceneObject.IsActiveInScene: true, CloseButton: var close } ? close
        : Scenes.Find<PotionMakingPopupView>() is { SceneObject.IsActiveInScene: true, CancelButton: var cancel } ? cancel
        : null;

    private void WaitUntilFree(Func<bool> isBusy)
    {
        var calm = 0;
        Courier.WaitFor(
            "The hero is free",
            () => (calm = IsInStreet || isBusy() ? calm + 1 : 0) > 2 * Second, // a gift opens only when the hero has rested
            Patience,
            () =>
            {
                if (IsInStreet || isBusy() || Clock.Frame % 180 != 0)
                    return;
                Game.Player.Press("OpenSettings");
            }
        );
    }

    /// Lands in the hero's own way, or gets off the broom.
    public void Land()
    {
        for (var i = 0; i < 6 && Courier.IsFlying; i++)
            Press("Down", 1);
        if (Courier.IsFlying)
            Press("WebSwing");
        Wait(1);
    }

    /// Ends the running job by a defeat.
    public void GiveUpJob()
    {
        var jobs = Get<ISideQuestService>();
        if (!jobs.HasAcceptedMission())
            return;
        // A talk that was under way may bring another hero, who has to fall as well.
        Courier.WaitFor(
            "The job is over",
            () => !jobs.HasAcceptedMission(),
            Patience,
            () =>
            {
                if (!Hero.State.IsDead)
                    Hero.DeathHandler.ForceDeath();
            }
        );
        ComeToRest();
    }

    /// Moves to a quiet place that is the same for all tests.
    public void GoHome()
    {
        Courier.Appear(Home);
        if (Courier.IsFlying)
            Land();
        TakeStep();
        // Enemies who have followed the hero are beaten first.
        Courier.Fight("The fight is over", () => !Hero.State.InBattle.CurrentValue, 120);
        ComeToRest();
    }
}

using Korrin.Missions;
using Korrin.Scenarios;

namespace Korrin.Playthroughs.Pairs;

internal static class Moments
{
    private static readonly Moment[] Places =
    [
        new("Ringside", play => play.GoTo("PaperclipPlaza")),
        new("Chinatown", play => play.GoTo("NoonGong")),
        new("SummerQuay", play => play.GoTo("VeziQuay")),
        new("Village", play => play.GoTo("LeftLane")),
        new("SandIsland", play => play.GoTo("DigSeven")),
        new("BelowDeck", GoBelow) { End = ComeUp },
        new("DeepWater", play => play.GoTo("PierEnd+0+0+-60")),
        new("Roof", play => play.GoTo("PaperclipPlaza+0+60+30")),
        new(
            "OnThread",
            play =>
            {
                play.GoTo("PaperclipPlaza+0+25+0");
                play.Game.Player.Hold("WebSwing");
                play.Courier.WaitFor("A thread", () => play.Hero.HasAttribute(UnitAttributesUtility.WebSwinging), 5);
            }
        ),
        new(
            "OnBroom",
            play =>
            {
                play.Send("WizardMain");
                play.GoTo("PaperclipPlaza");
                play.Press("WebSwing");
                play.Courier.WaitFor("In the air", () => play.Courier.IsFlying, 5);
            }
        ),
        new(
            "OnBlanket",
            play =>
            {
                play.ClearWay("BlanketOut");
                play.Send("WizardMain");
                play.Use("BlanketOut");
                play.Courier.WaitFor("It flies", () => play.Hero.State.Mount is not null, 5);
            }
        ),
        new("WithGrownPet", play => play.GoTo("ThePen")) { Past = Past.WithGrownPet },
        new(
            "OnPet",
            play =>
            {
                play.Send("WizardMain"); // others are only looked at
                play.GoHome();
                var pet = play.Get<ICompanionsManager>().Companions.Single(friend => $"{friend.Stats.Preset.Id}" == "Pet_Lampnewt");
                // Beside a counter the counter's own button is shown first. The pet follows when the hero moves away.
                IInteractableButton? ride = null;
                for (var tries = 0; tries < 5; tries++)
                {
                    play.Courier.Appear(pet.Body.Position + Vector3.UnitX);
                    ride = play.Get<IInteractableButtonsService>()
                        .ActiveButtons.SingleOrDefault(button =>
                            button.DisplayModel is LabelInteractiveDisplayModel label && $"{label.LabelId}" == "pet/Ride"
                        );
                    if (ride is not null)
                        break;
                    play.Courier.Appear(pet.Body.Position + 15 * Vector3.UnitX);
                    play.Wait(4);
                }
                Assert.True(ride is not null, "The pet offers no ride");
                ride.ClickAsync().Forget();
                play.Courier.WaitFor("It carries the hero", () => play.Hero.State.Mount is not null, 5);
            }
        )
        {
            Past = Past.WithGrownPet,
        },
        new(
            "WithFriends",
            play =>
            {
                play.InSettings(settings =>
                {
                    if (settings.ViewModel!.HeroesPartyToggle is { IsEnable.Value: false } friends)
                        friends.Click.Execute();
                });
                play.Wait(3);
            }
        ),
    ];

    private static readonly Moment[] Fights =
    [
        Facing("StreetFight", "Clerk", "Clerk", "Stapler"),
        Facing("AmongActors", "Juggler", "Understudy", "Popper"),
        Facing("AgainstBailiffs", "Bailiff", "Notary"),
        new("Camp", play => play.GoTo("BranchOffice2")),
        new(
            "Sparring",
            play =>
            {
                play.GoTo("PaperclipPlaza"); // off the mat
                play.Use("SparringMat");
            }
        ),
        new("Stage", play => play.Use("Playbill")),
        new("KnockedDown", FallDown),
        new("Wrapping", Wrap),
        Boss("Bosun", new("Heave"), play => play.GoTo("BigWheel")),
        Boss("BosunInTemper", new("Heave"), play => Beat(play, "BigWheel", 0.5f)),
        Boss("BosunAtLast", new("Heave"), play => Beat(play, "BigWheel", 0.2f)),
        Boss("Pilot", new("ThePilot") { Stage = 3 }, play => play.Wait(5)) with
        {
            HasNoWayHome = true,
        },
        Boss("PilotAtLast", new("ThePilot") { Stage = 3 }, play => Beat(play, "PilotHouse", 0.2f)) with
        {
            HasNoWayHome = true,
        },
    ];

    private static readonly Moment[] Pastimes =
    [
        new("Knot", play => play.Use("KnotFerryHut")) { IsOnce = true },
        new(
            "Photo",
            play =>
            {
                // In a fight the key would pick up the ladle that lies there from the last photograph.
                play.ClearWay("PhotoStand");
                play.StepOn("PhotoStand");
                play.Press("Interaction");
            }
        ),
        new("Dance", play => play.Use("DanceBoard")),
        new("Match", play => play.Use("Umpire")) { Past = Past.WithGrownPet },
        new("Quiz", play => play.Use("RoomsToLet")),
        new("Soup", play => play.Use("WelcomeTable")),
        new("Film", play => play.Use("Telescope")) { Costs = 10 },
        new("WandCounter", play => play.Use("Wands")),
        new("BroomCounter", play => play.Use("Brooms")),
        new("Lesson", play => play.Wait(1)) { Past = new("NothingUrgent"), IsOnce = true },
        new("Steam", FlyThroughSteam)
        {
            Past = new("NothingUrgent") { Stage = 3 },
            IsOnce = true,
        },
        new(
            "RewardDue",
            play =>
                play.Courier.WaitFor(
                    "The mission is complete",
                    () => play.Get<IQuestChainsProgressService>().IsMissionComplete(new("ThePilot")),
                    60
                )
        )
        {
            Past = new("ThePilot") { Stage = 7 },
            IsOnce = true,
        },
    ];

    private static readonly Moment[] Jobs =
    [
        new(
            "Talk",
            play =>
            {
                var giver = play.Get<IQuestGiverProvider>().Get(new("ThePen"));
                play.Courier.RunTo(giver.Transform.Position, 1.8f);
                // The key that closed a window may already have started the conversation.
                if (!play.Get<ISideQuestService>().HasAcceptedMission())
                    play.Courier.Use();
            }
        ),
        new(
            "Carrying",
            play =>
            {
                play.TakeJob("StreetJobs", "ParcelKitehouse");
                play.Courier.WaitFor("The parcel", () => play.Get<IWorldCollectablesProgressService>().IsCarried(new("Parcel")), 10);
            }
        ),
        Working("StreetJobs", "SignatureGlassCourt"),
        Working("StreetJobs", "NoFeet"),
        Working("StreetJobs", "ReturnToSender"),
        Working("SpecialDelivery", "Autograph"),
        new(
            "LentHero",
            play =>
            {
                play.TakeJob("SpecialDelivery", "Autograph");
                play.ComeToRest();
            }
        ),
        Working("SpecialDelivery", "FireDrill"),
        Working("SpecialDelivery", "LeftLuggage"),
        Working("SpecialDelivery", "BestOfThree"),
        Working("SpecialDelivery", "WanderingChimney"),
        Working("SoupWithOpinions", "FirstPot"),
        Working("SoupWithOpinions", "TheLadle"),
        new("Riddle", play => play.Courier.Appear(Assets.Load<MissionConfig>("Missions/Riddles/FollowThatNewt").Get(new("Pond")).Position)),
    ];

    private static readonly Moment[] Windows =
    [
        .. new[] { "OpenHeroes", "OpenWishes", "OpenShop", "OpenSettings" }.Select(button => new Moment(
            button["Open".Length..] + "Window",
            play => play.Open(button)
        )),
    ];

    public static readonly IReadOnlyList<Moment> All = [.. Places, .. Fights, .. Pastimes, .. Jobs, .. Windows];

    private static Moment Facing(string name, params string[] foes) =>
        new(
            name,
            play =>
            {
                play.GoTo("GlassCourt");
                new Situation { Foes = foes }.Arrange();
                play.Courier.Fight("They notice", () => play.Hero.State.InBattle.CurrentValue, 20);
            }
        );

    private static Moment Boss(string name, Past past, Action<Evening> begin) =>
        new(name, begin)
        {
            Past = past,
            IsOnce = true,
            End = play => play.StartAnew(),
        };

    /// Fights until the boss has only so much of his health left.
    private static void Beat(Evening play, string place, float health)
    {
        play.GoTo(place);
        IUnit? FindBoss() =>
            play.Get<IActiveEnemyProvider>().AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss));
        play.Courier.WaitFor("The boss", () => FindBoss() is not null);
        play.Wait(1);
        var boss = FindBoss()!;
        boss.Health.Subtract((int)(boss.Health.MaxHp * (boss.Health.Normalize - health)));
        play.Wait(2);
    }

    private static void FallDown(Evening play)
    {
        play.GoTo("GlassCourt");
        new Situation { Foes = ["Bailiff"] }.Arrange();
        play.Wait(0.1f);
        var blow = new DamageObject
        {
            Data = new() { Damage = 5, Attributes = [DamageAttributesUtility.KnockDown] },
        };
        play.Get<IActiveEnemyProvider>().AliveEnemies[^1].CombatManager.SendDamage(blow, [play.Hero]);
        play.Courier.WaitFor("The hero lies there", () => play.Hero.HasAttribute(UnitAttributesUtility.Laying), 5);
    }

    /// Wraps an enemy in thread.
    private static void Wrap(Evening play)
    {
        play.GoTo("GlassCourt");
        new Situation { Foes = ["Clerk", "Clerk", "Clerk"] }.Arrange();
        play.Wait(1);
        play.Courier.WaitFor(
            "Somebody is wrapped up",
            () => play.Get<IActiveEnemyProvider>().AliveEnemies.Any(enemy => enemy.HasAttribute(UnitAttributesUtility.Stunned)),
            20,
            () =>
            {
                if (Clock.Frame % 60 == 0)
                    play.Game.Player.Press("Web");
            }
        );
    }

    private static void FlyThroughSteam(Evening play)
    {
        play.Courier.Appear(Assets.Load<MissionConfig>("Missions/Main/NothingUrgent").Get(new("Ring1")).Position);
        Assert.True(play.Hero.Body.Velocity.Length() > 10, $"{play.Hero.Body.Velocity}");
    }

    private static Moment Working(string chain, string job) => new(job, play => play.TakeJob(chain, job));

    private static void GoBelow(Evening play)
    {
        play.GoTo("GalleyHatch");
        play.Courier.WaitFor("The way down", () => play.Get<IInteractableButtonsService>().ActiveButtons.Count > 0);
        play.Courier.Use();
        play.Courier.WaitFor("Below", () => IsBelow(play));
    }

    private static void ComeUp(Evening play)
    {
        if (!IsBelow(play))
            return;
        play.Use("WayUp");
        play.Courier.WaitFor("The street", () => !IsBelow(play));
    }

    private static bool IsBelow(Evening play) => play.Courier.Position.Y < -15;
}

using System.Globalization;
using Korrin.Missions;

namespace Korrin.Scenarios;

/// A state of the game that a developer wants to see: the progress of the story, the hero, what the player owns, and who is around. Things
/// are given by the names of their templates. A place is a thing to use; a named place, also with metres to its right, up and ahead, such
/// as BigWheel+3+0+-8; or three numbers, such as 16,30,222: metres along the shore, up and away from it.
public sealed record Situation
{
    /// Seconds within which the hero comes into the city.
    private const float Arrival = 20;

    /// The mission that the story has reached, and how many of its stages are done.
    public string? Mission { get; init; }
    public int Stage { get; init; }
    public string? Hero { get; init; }

    /// The hero has learnt everything and is full of energy.
    public bool IsLearnt { get; init; }

    /// The player has had all lessons.
    public bool IsTaught { get; init; }
    public string At { get; init; } = "";
    public string? Mount { get; init; }

    /// The hour of the game's clock; null leaves the clock as it is.
    public float? Hour { get; init; }

    /// Additional skills of the hero: documents below assets/Skills.
    public IReadOnlyList<string> Skills { get; init; } = [];
    public IReadOnlyList<string> Friends { get; init; } = [];

    /// Foes that attack the hero after the hero's first step or skill. Zezizer+0+4.5+12 stands at that distance from the place: metres to
    /// the right, up and ahead.
    public IReadOnlyList<string> Foes { get; init; } = [];

    /// Boxes in the world, such as luggage that lies about, or a chest with so much in it.
    public IReadOnlyList<string> Loot { get; init; } = [];

    /// Things for the player: cash, a hero, trust (Ruvizuri+20), a skill, a gadget, an outfit, lines of the logbook (Lines+2000),
    /// a pet and its meals (Pet+Lampnewt+9).
    public IReadOnlyList<string> Gifts { get; init; } = [];

    /// Puzzles that are solved already.
    public IReadOnlyList<string> Solved { get; init; } = [];

    /// A fight, job or favour that begins at once at its own place.
    public string? Scuffle { get; init; }

    private static Container Services => Scenes.Services;
    private static IUnit? Player => Services.Get<IPlayerProvider>().Unit;

    /// Sets everything that is saved. To be called when the save is loaded and play has not begun.
    public void TellStory()
    {
        if (Mission is { } mission)
            Services.SkipStoryTo(new(mission), Stage);
        if (!IsTaught)
            return;
        var lessons = Services.Get<TutorialConfiguration>();
        foreach (var sequence in lessons.Meta.TutorialSequences)
            Services.Get<ITutorialService>().CompleteSequence(sequence.Id);
        foreach (var sequence in lessons.Skills.TutorialSequences)
            Services.Get<ITutorialService>().CompleteSequence(sequence.Id);
    }

    public static Wait UntilPlay => Wait.Until(() => Player is { IsActive: true }, Arrival);

    /// Sets everything in the world. To be called when the hero is in the city.
    public void Arrange()
    {
        foreach (var step in Settling())
            step();
        Attack();
    }

    /// Makes the foes attack and the fight begin.
    public void Attack()
    {
        SendFoes();
        if (Scuffle is { } scuffle)
            BreakOut(scuffle.Split('+')).Forget();
    }

    /// The steps that set all but the fight. Each runs in a frame of its own, because in play they never happen at once.
    public IReadOnlyList<Action> Settling() => [Learn, WinHero, SendHero, Furnish];

    private void Learn()
    {
        if (IsLearnt)
            Services.Get<ICheatService>().UnlockAllCharacterSkills(new(Hero ?? "Zidavo"));
    }

    private void WinHero()
    {
        if (Hero is not { } hero)
            return;
        var known = Services.Get<ICharacterProvider>().GetAll().Select(each => $"{each.Id}").ToArray();
        if (!known.Contains(hero))
            throw new UnknownNameException("hero", hero, known);
        Services.Get<ICharacterService>().Unlock(new(hero), ResourcePrice.Zero);
        Services.Get<IHeroesSquadService>().TryAddMember(new(hero));
    }

    private void SendHero()
    {
        if (Hero is { } hero)
            Services.Get<IHeroesSquadService>().TrySelectMember(new(hero));
    }

    private void Furnish()
    {
        if (At != "" && Player is { } lead)
            SetDown(lead, Spot(At) + Vector3.Up);
        if (Mount is { } mount)
            Player!.State.SetSelectedMount(new(mount));
        Teach();
        if (IsLearnt)
            Player?.State.ReceiveSkillEnergy(1000);
        SendFriends();
        DropLoot();
        foreach (var gift in Gifts)
            Give(gift);
        foreach (var puzzle in Solved)
            Solve(puzzle);
        if (Hour is { } hour)
            Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(Clock.UtcNow.Date.AddHours(hour)));
    }

    /// Opens the place's district, whatever the story's progress is: a closed district would throw the hero out.
    private static void SetDown(IUnit hero, Vector3 place)
    {
        foreach (var salt in Scenes.FindAll<DistrictLocker>())
            if (salt.Contains(place))
                salt.Disable();
        hero.Body.Transform.Position = place;
    }

    public static Vector3 Spot(string place) =>
        place.Split('+') is [var near, _, _, _] parts ? Beside(near, parts[1..])
        : place.Split(',') is [var x, var y, var z] ? new(Number(x), Number(y), Number(z))
        : Scenes.FindAll<HangsOnWall>().Find(thing => thing.SceneObject.Name == place)?.Transform is { } hung
            ? hung.Position - hung.Forward * 2
        : Scenes.FindAll<StandsAt>().Find(thing => thing.SceneObject.Name == place)?.Transform is { } thing
            ? thing.Position + thing.Forward * 1.7f
        : Named(place).Position;

    private static Vector3 Beside(string place, string[] metres)
    {
        var spot = Named(place);
        return spot.Position + spot.Rotation * new Vector3([.. metres.Select(Number)]);
    }

    private static PositionConfig Named(string place) =>
        Places.Find(new(place)) ?? throw new UnknownNameException("place", place, Places.Names);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private void Teach()
    {
        foreach (var skill in Skills)
        {
            var combat = Player!.CombatManager;
            var model = Assets.Load<SkillModel>($"Skills/{skill}");
            if (model is ActiveSkillModel active)
                combat.ActiveSkills!.Add(active);
            else
                combat.PassiveSkills!.Add((PassiveSkillModel)model);
        }
    }

    private void SendFriends()
    {
        for (var i = 0; i < Friends.Count; i++)
        {
            var place = Player!.Body.Position + Player.Body.Forward.Turned(120f + i * 40) * 2;
            Services
                .Get<ICompanionsManager>()
                .Spawn(
                    new()
                    {
                        Preset = Assets.Load<UnitPreset>($"Units/Companions/{Friends[i]}"),
                        Lifetime = 0,
                        SpawnPosition = place,
                        SpawnRotation = Player.Body.Transform.Rotation,
                    }
                );
        }
    }

    /// Puts the foes in a half circle before the hero, or at the distances that are given with their names. All of them face the hero.
    private void SendFoes()
    {
        if (Foes.Count == 0)
            return;
        var hero = Player!;
        var gang = new List<EnemySpawnGroupEntry>();
        for (var i = 0; i < Foes.Count; i++)
        {
            var way = hero.Body.Forward.Turned(110f * ((i + 0.5f) / Foes.Count - 0.5f));
            var place = Place.Facing(hero.Body.Position + way * 8, -way);
            var name = Foes[i].Split('+')[0];
            var post = Foes[i].Split('+')[1..];
            if (post.Length == 3)
            {
                var at = Beside(At.Split('+')[0], post);
                place = Place.Facing(at, (hero.Body.Position - at).Flat);
            }
            gang.Add(
                new()
                {
                    Preset = Services.Get<IUnitsDatabase>().Get(new(name)),
                    SpawnOffset = place.Position - hero.Body.Position,
                    Rotation = place.Rotation,
                }
            );
        }
        Services
            .Make<EnemySpawnGroupWrapper>(new EnemySpawnGroupConfig { Enemies = gang })
            .Spawn(hero.Body.Position, Quaternion.Identity, default);
    }

    private void DropLoot()
    {
        if (Player is not { } hero)
            return;
        foreach (var what in Loot)
        {
            var place = hero.Body.Position + hero.Body.Forward * 2.5f;
            if (int.TryParse(what, out var cash))
                Services.Get<IRewardSpawner>().SpawnRewardCaseAtPositionAsync(place, cash, Quaternion.Look(-hero.Body.Forward)).Forget();
            else
                SpawnLootManager.SpawnThrowable<Throwable>(new(what), place);
        }
    }

    private static void Give(string what)
    {
        var parts = what.Split('+');
        if (parts[0] == "Lines")
        {
            // At least two missions count as done, because the logbook is open after them.
            var story = Services.Get<IGameStateStorage>().Get().MainQuestSetProgress.MissionChainSetProgress[0];
            story.CompletedMissionsAmount = Math.Max(story.CompletedMissionsAmount, 2);
            var logbook = Services.Get<IBattlePassProvider>().Get();
            var before = logbook.Experience;
            logbook.Experience += int.Parse(parts[1], CultureInfo.InvariantCulture);
            Services.Get<ISignalObserver>().Fire(new BattlePassExperienceChangedSignal(before, logbook.Experience, new("Enemies")));
            Services.Get<ISignalObserver>().Fire(new MainMissionCompleteSignal());
            return;
        }
        if (parts[0] == "Pet")
        {
            var pets = Services.Get<IPetCollectionService>();
            var pet = pets.Capture(new(parts[1]));
            for (var meals = parts.Length > 2 ? int.Parse(parts[2], CultureInfo.InvariantCulture) : 0; meals > 0; meals--)
                pets.TryCare(pet.InstanceId);
            while (pet.IsUpgrading)
                pets.SpeedUpUpgrade(pet.InstanceId);
            pets.TrySetActiveCompanion(pet.InstanceId);
            return;
        }
        var heroes = Services.Get<ICharacterProvider>().GetAll();
        IContent gift =
            int.TryParse(what, out var cash) ? new ResourceContent(new Cash(cash))
            : parts.Length == 2 ? new ResourceContent(new CharacterParts(new(parts[0]), int.Parse(parts[1], CultureInfo.InvariantCulture)))
            : heroes.Any(hero => hero.Id.ToString() == what) ? new CharacterContent(new(what), 1)
            : heroes.Any(hero => Services.Get<IGadgetConfiguration>().GetCharacterGadgets(hero.Id).Contains(new(what)))
                ? new GadgetContent(new(what), equipImmediately: false)
            : what.Split('_')[0] is "Hat" or "Wand" ? new EquipmentContent(new(what), equipImmediately: true)
            : char.IsUpper(what[0]) ? new SkillContent(new(what), 1)
            : new CharacterSkinContent(new(what));
        Services.Get<IContentService>().TryApplyContent(gift);
        Services.Get<IContentClaimController>().ClaimContent(gift);
    }

    private static void Solve(string puzzle)
    {
        if (!Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out _))
        {
            var standIn = new SceneObject(puzzle) { IsActive = false };
            Services.Inject(standIn.Add(new ExternalCompleteWorldPuzzleController { Id = new(puzzle) }));
            standIn.IsActive = true;
        }
        if (Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out var found))
            ((IForceCompletableWorldPuzzleController)found).ForceComplete();
    }

    /// Begins a fight, a job or a favour, such as Jobs/Express+1: from its second stage on.
    private static async Task BreakOut(string[] scuffle)
    {
        var mission = Assets.Load<MissionConfig>($"Missions/{(scuffle[0].Contains('/') ? "" : "Encounters/")}{scuffle[0]}");
        if (scuffle.Length == 1 && await TryTake(mission.MissionId))
            return;
        var run = await Services
            .Get<IMissionFactory>()
            .CreateAndPrepareAsync(GameplayActivityType.Encounter, mission, scuffle.Length > 1 ? int.Parse(scuffle[1]) : 0, default);
        var response = await run.StartAsync(default);
        await run.ClearAndDestroyAsync(false, response.IsSuccess ? MissionClearReason.Complete : MissionClearReason.Fail, default);
    }

    /// Takes a job or a favour as a player does, so that all that comes of it is as in the game.
    private static async Task<bool> TryTake(MissionId job)
    {
        var jobs = Services.Get<ISideQuestService>();
        if (jobs.HasAcceptedMission() || Services.SkipJobsTo(job) is not { } chain)
            return false;
        // The person who gives the job appears some seconds after the hero.
        for (var end = Clock.Now + Arrival; !jobs.HasAcceptedMission() && Clock.Now < end; await Wait.Frame)
            Services.Get<ITriggerService>().Trigger(chain);
        return jobs.HasAcceptedMission();
    }
}

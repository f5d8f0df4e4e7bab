using System.Globalization;
using Engine.Desktop;
using Korrin.Infrastructure;
using Korrin.Missions;
using Korrin.UI;

namespace Korrin.Showroom;

/// The whole game from its start, played by a script, moment by moment. Time runs as fast as pictures come.
internal static class Film
{
    private const int LongestStart = 3000;

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        Begin(engine, player, options);
        var direction = new Direction(player, options);
        var tableau = options.Shots.Count > 0 ? new Tableau(options) : null;
        var (shown, due) = (0, options.Time ?? 1);
        for (var time = 0f; shown < options.Frames; time += Clock.RealDelta)
        {
            engine.Update();
            direction.Update();
            tableau?.Hold(shown, due - time);
            if (time < due) continue;
            if (options.Quality is { } quality) Graphics.Quality = quality; // the game has chosen its own
            if (options.Seen.Count == 2) Watch(engine, options);
            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++:00}.png");
            renderer.SavePicture(file);
            var hero = Scenes.Services.Get<IPlayerProvider>().Unit;
            var rig = Scenes.Find<CameraRig>();
            Console.WriteLine($"{file}: {time:0.00} s, seen by {rig?.Live?.SceneObject.Name} at {rig?.Transform.Position:0.0}, {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles, {hero?.Movement.CurrentMoveTactic}, at {hero?.Body.Position:0.0}, {hero?.Body.Velocity.Length():0.0} m/s, {hero?.CombatManager.ActiveSkills?.RunningSkill?.TypeName ?? "no skill"}, health {hero?.State.Health.CurrentValue}"
                + $" against {string.Join(" ", hero?.CombatManager.EnemyAround.Select(enemy => $"{enemy.State.Health.CurrentValue} {enemy.EnemyController?.DebugState.Replace("EnemyBehaviour", "").Replace("State", "")}") ?? [])}");
            due += options.Gap;
            direction.Visit(shown);
        }
    }

    /// Starts the game, sets everybody in place and hands the script to the player. Whatever has to be ready is made before anybody comes.
    public static void Begin(EngineHost engine, ScriptedInput player, Options options, Action? prepare = null)
    {
        engine.Log.Written += line =>
        {
            if (line.Level != LogLevel.Info) Console.WriteLine($"{line.Level}: {line.Message}{line.Error?.StackTrace?.Insert(0, "\n")}");
        };
        var isLoggedIn = false;
        EntryPointInstaller.Begin(options.HasPanel);
        Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() =>
        {
            isLoggedIn = true;
            if (options.Mission is { } mission) Scenes.Services.SkipStoryTo(new(mission), options.Stage);
        });
        for (var frame = 0; !isLoggedIn; frame++)
        {
            if (frame == LongestStart) throw new DesktopException("The game did not get beyond its loading screen.");
            engine.Update();
            if (!isLoggedIn) Thread.Sleep(2); // the city grows in the background
        }

        if (options.Story != "opening") engine.UpdateUntil(() => Scenes.Services.Get<IPlayerProvider>().Unit is { IsActive: true }, 20);
        prepare?.Invoke();
        if (options.IsLearnt) Scenes.Services.Get<ICheatService>().UnlockAllCharacterSkills(new(options.Hero ?? "Zidavo"));
        if (options.Hero is { } id) SendHero(id);
        if (options.Tour[0] is { Length: > 0 } place && Scenes.Services.Get<IPlayerProvider>().Unit is { } lead) lead.Body.Transform.Position = Spot(place) + Vector3.Up;
        if (options.Mount is { } mount) Scenes.Services.Get<IPlayerProvider>().Unit!.State.SetSelectedMount(new(mount));
        Teach(options.Skills);
        if (options.IsLearnt) Scenes.Services.Get<IPlayerProvider>().Unit?.State.ReceiveSkillEnergy(1000);
        SendFriends(options.Friends);
        SendFoes(options);
        DropLoot(options.Loot);
        foreach (var gift in options.Gifts) Give(gift);
        foreach (var puzzle in options.Solved) Solve(puzzle);
        if (options.Clock is { } hour) Scenes.Services.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(Clock.UtcNow.Date.AddHours(hour)));
        if (options.Language is { } language) Texts.Language = language;
        if (options.Scuffle is { } scuffle) BreakOut(Assets.Load<MissionConfig>($"Missions/{(scuffle.Contains('/') ? "" : "Encounters/")}{scuffle}"), options.Stage).Forget();
        player.Play(options.Play!.Replace(';', '\n'));
    }

    /// From a tripod beside the hero, whose legs stand along the place's own directions.
    private static void Watch(EngineHost engine, Options options)
    {
        if (Scenes.Find<CameraRig>() is not { } rig || Scenes.Services.Get<IPlayerProvider>().Unit is not { } hero) return;
        var turn = Korrin.World.Places.Get(new(options.Tour[0].Split('+')[0])).Rotation;
        var tripod = Scenes.FindAll<VirtualCamera>().Find(camera => camera.SceneObject.Name == "Tripod")
            ?? new SceneObject("Tripod").Add(new VirtualCamera { Priority = int.MaxValue, FieldOfView = options.Lens });
        Vector3 from = hero.Body.Position + turn * options.Seen[0], to = hero.Body.Position + turn * options.Seen[1];
        tripod.Transform.Place = new(from, Quaternion.Look(to - from));
        foreach (var canvas in Scenes.FindAll<Canvas>()) canvas.IsOn &= canvas.IsInWorld;
        for (var i = 0; i < 2; i++)
        {
            rig.Cut();
            engine.Update();
        }
    }

    private static async Task BreakOut(MissionConfig scuffle, int stage) =>
        await (await Scenes.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.Encounter, scuffle, stage, default)).StartAsync(default);

    private static void Solve(string puzzle)
    {
        if (!Scenes.Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out _)) Scenes.Services.Inject(new SceneObject(puzzle).Add(new ExternalCompleteWorldPuzzleController { Id = new(puzzle) }));
        if (Scenes.Services.Get<IWorldPuzzleProvider>().TryGet(new(puzzle), out var found)) ((IForceCompletableWorldPuzzleController)found).ForceComplete();
    }

    /// Metres to the right of a place, up and ahead.
    private static Vector3 Beside(string place, string[] metres)
    {
        var spot = Korrin.World.Places.Get(new(place));
        return spot.Position + spot.Rotation * new Vector3([.. metres.Select(number => float.Parse(number, CultureInfo.InvariantCulture))]);
    }

    public static Vector3 Spot(string place) =>
        place.Split('+') is [var near, _, _, _] parts ? Beside(near, parts[1..])
        : place.Split(',') is [var x, var y, var z] ? new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture))
        : Scenes.FindAll<Korrin.World.HangsOnWall>().Find(thing => thing.SceneObject.Name == place)?.Transform is { } hung ? hung.Position - hung.Forward * 2
        : Scenes.FindAll<Korrin.World.StandsAt>().Find(thing => thing.SceneObject.Name == place)?.Transform is { } thing ? thing.Position + thing.Forward * 1.7f
        : Korrin.World.Places.Get(new(place)).Position;

    private static void DropLoot(IReadOnlyList<string> loot)
    {
        if (Scenes.Services.Get<IPlayerProvider>().Unit is not { } hero) return;
        foreach (var what in loot)
        {
            var place = hero.Body.Position + hero.Body.Forward * 2.5f;
            if (int.TryParse(what, out var cash)) Scenes.Services.Get<IRewardSpawner>().SpawnRewardCaseAtPositionAsync(place, cash, Quaternion.Look(-hero.Body.Forward)).Forget();
            else SpawnLootManager.SpawnThrowable<Throwable>(new(what), place);
        }
    }

    private static void Give(string what)
    {
        var services = Scenes.Services;
        var parts = what.Split('+');
        if (parts[0] == "Lines")
        {
            // The logbook is open after two missions.
            services.Get<IGameStateStorage>().Get().MainQuestSetProgress.MissionChainSetProgress[0].CompletedMissionsAmount = 2;
            var logbook = services.Get<IBattlePassProvider>().Get();
            var before = logbook.Experience;
            logbook.Experience += int.Parse(parts[1]);
            services.Get<ISignalObserver>().Fire(new BattlePassExperienceChangedSignal(before, logbook.Experience, new("Enemies")));
            services.Get<ISignalObserver>().Fire(new MainMissionCompleteSignal());
            return;
        }
        if (parts[0] == "Pet")
        {
            var pets = services.Get<IPetCollectionService>();
            var pet = pets.Capture(new(parts[1]));
            for (var meals = int.Parse(parts[2]); meals > 0; meals--) pets.TryCare(pet.InstanceId);
            while (pet.IsUpgrading) pets.SpeedUpUpgrade(pet.InstanceId);
            pets.TrySetActiveCompanion(pet.InstanceId);
            return;
        }
        IContent gift = int.TryParse(what, out var cash) ? new ResourceContent(new Cash(cash))
            : parts.Length == 2 ? new ResourceContent(new CharacterParts(new(parts[0]), int.Parse(parts[1])))
            : services.Get<ICharacterProvider>().GetAll().Any(hero => hero.Id.ToString() == what) ? new CharacterContent(new(what), 1)
            : services.Get<ICharacterProvider>().GetAll().Any(hero => services.Get<IGadgetConfiguration>().GetCharacterGadgets(hero.Id).Contains(new(what))) ? new GadgetContent(new(what), equipImmediately: false)
            : char.IsUpper(what[0]) ? new SkillContent(new(what), 1)
            : new CharacterSkinContent(new(what));
        services.Get<IContentService>().TryApplyContent(gift);
        services.Get<IContentClaimController>().ClaimContent(gift);
    }

    private static void SendHero(string id)
    {
        var (services, hero) = (Scenes.Services, new CharacterId(id));
        services.Get<ICharacterService>().Unlock(hero, ResourcePrice.Zero);
        services.Get<IHeroesSquadService>().TryAddMember(hero);
        services.Get<IHeroesSquadService>().TrySelectMember(hero);
    }

    private static void Teach(IReadOnlyList<string> skills)
    {
        foreach (var skill in skills)
        {
            var combat = Scenes.Services.Get<IPlayerProvider>().Unit!.CombatManager;
            var model = Assets.Load<SkillModel>($"Skills/{skill}");
            if (model is ActiveSkillModel active) combat.ActiveSkills!.Add(active);
            else combat.PassiveSkills!.Add((PassiveSkillModel)model);
        }
    }

    private static void SendFriends(IReadOnlyList<string> friends)
    {
        if (friends.Count == 0) return;
        var hero = Scenes.Services.Get<IPlayerProvider>().Unit!;
        for (var i = 0; i < friends.Count; i++)
        {
            var place = hero.Body.Position + hero.Body.Forward.Turned(120f + i * 40) * 2;
            Scenes.Services.Get<ICompanionsManager>().Spawn(new() { Preset = Assets.Load<UnitPreset>($"Units/Companions/{friends[i]}"), Lifetime = 0, SpawnPosition = place, SpawnRotation = hero.Body.Transform.Rotation });
        }
    }

    /// Half around the hero, and they know where he is.
    private static void SendFoes(Options options)
    {
        var foes = options.Foes;
        if (foes.Count == 0) return;
        var services = Scenes.Services;
        var hero = services.Get<IPlayerProvider>().Unit!;
        var gang = new List<EnemySpawnGroupEntry>();
        for (var i = 0; i < foes.Count; i++)
        {
            var way = hero.Body.Forward.Turned(110f * ((i + 0.5f) / foes.Count - 0.5f));
            var place = Place.Facing(hero.Body.Position + way * 8, -way);
            var (name, post) = (foes[i].Split('+')[0], foes[i].Split('+')[1..]);
            if (post.Length == 3)
            {
                var at = Beside(options.Tour[0].Split('+')[0], post);
                place = Place.Facing(at, (hero.Body.Position - at).Flat);
            }
            gang.Add(new() { Preset = services.Get<IUnitsDatabase>().Get(new(name)), SpawnOffset = place.Position - hero.Body.Position, Rotation = place.Rotation });
        }
        services.Make<EnemySpawnGroupWrapper>(new EnemySpawnGroupConfig { Enemies = gang }).Spawn(hero.Body.Position, Quaternion.Identity, default);
    }
}

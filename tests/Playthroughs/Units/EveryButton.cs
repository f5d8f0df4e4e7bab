using System.Globalization;
using Korrin.Tests.Start;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Playthroughs.Units;

/// During any action, a press of any button at any tenth of a second leaves the hero free again soon after. For more trials, with one or
/// all heroes: TRIALS=100000 HERO=Vezi dotnet test tests/Playthroughs --filter EveryButton. To repeat one: TRIAL=4711
public sealed class EveryButton : IDisposable
{
    private const int Second = 60;
    private const int Usual = 40;
    private const int Tenths = 15;
    private const int Longest = 12;
    private const float FreeStep = 1;
    private static readonly Vector3 Street = new(89.4f, 0.3f, -253);
    private static readonly Vector3 Sky = new(100, 45, -250);
    private const float WallHeight = 8;
    private const float WallReach = 60;
    private const float BeforeWall = 3;

    internal static readonly string[] Heroes =
    [
        "Zidavo",
        "Vezi",
        "Ruvizuri",
        "Vuvivor",
        "Zarirovid",
        "RidiVir",
        "Ruror",
        "HackerGirl",
        "WizardMain",
        "WizardGirl",
        "WizardBoy",
        "WizardCompanion",
    ];
    private static readonly string[] Buttons =
    [
        "Jump",
        "WebSwing",
        "WebZip",
        "Attack",
        "Evade",
        "Web",
        "Throw",
        "Special",
        "Gadget",
        "Ultimate",
        "Down",
        "NextHero",
    ];
    private static readonly string[] Begins = ["stands", "runs", "falls", "at a wall", "among foes", "rides"];

    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private readonly RunningGame _game;
    private readonly Hit _wall;

    public EveryButton()
    {
        _game = new RunningGame(new FileValues(_file)) { Mission = "Heave" }.UntilPlay();
        foreach (var hero in Heroes)
            _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(hero), 1)]);
        foreach (var hero in Heroes)
            _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(new(hero));
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        for (var side = 0; side < 360; side += 15)
            if (
                Physics.Cast(
                    new(Street + Vector3.Up * WallHeight, Vector3.Forward.Turned(side)),
                    WallReach,
                    Layers.Of("Environment"),
                    out var wall
                ) && (!_wall.IsHit || wall.Distance < _wall.Distance)
            )
                _wall = wall;
    }

    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;

    public void Dispose()
    {
        _game.Dispose();
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void Nobody_is_stuck()
    {
        var heroes = Environment.GetEnvironmentVariable("HERO")?.Split(',') ?? Heroes;
        var all = (
            from hero in heroes
            from begin in Begins
            from first in Buttons
            from then in Buttons
            from tenth in Enumerable.Range(0, Tenths)
            select (hero, begin, first, then, tenth)
        ).ToArray();
        var faults = new List<string>();
        if (Setting("TRIAL") is { } one)
            Try(one);
        else
        {
            var dice = new Random(Setting("SEED") ?? 1);
            foreach (
                var number in Enumerable
                    .Range(0, all.Length)
                    .OrderBy(_ => dice.Next())
                    .Take(Setting("TRIALS") ?? Usual)
                    .GroupBy(number => all[number].hero)
                    .SelectMany(numbers => numbers)
            )
                Try(number);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Try(int number)
        {
            var trial = all[number];
            if (Play(trial.hero, trial.begin, trial.first, trial.then, trial.tenth) is not { } fault)
                return;
            faults.Add($"{number} {trial.hero} {trial.begin}, {trial.first}, {trial.then} after {trial.tenth / 10f:0.0} s: {fault}");
            if (Environment.GetEnvironmentVariable("FAULTS") is { } file)
                File.AppendAllText(file, faults[^1] + "\n");
        }
    }

    [Fact]
    public void Whoever_lets_go_of_the_stick_stands_while_his_spell_goes_on()
    {
        Begin("WizardMain", "among foes");
        _game.Player.Press("Beckon");
        _game.Update(Second);
        _game.Player.Move(new(0, 1));
        _game.Update(Second / 2);
        Assert.True(Hero.Body.Velocity.Flat.Length() > 2);
        _game.Player.Move(Vector2.Zero);
        _game.Update(Second / 2);
        Assert.Equal((true, 0), (Hero.CombatManager.ActiveSkills!.HasRunningAllowRunSkill, Hero.Body.Velocity.Flat.Length()));
    }

    private string? Play(string hero, string begin, string first, string then, int tenth)
    {
        Begin(hero, begin);
        _game.Player.Press(first, tenth % 3 == 2 ? 1 : 0.1f);
        _game.Update(1 + tenth * Second / 10);
        _game.Player.Press(then, tenth % 2 == 1 ? 0.7f : 0.1f);
        _game.Update(Second);
        _game.Player.Move(Vector2.Zero);
        // A long skill or a deep fall does not mean that the hero is stuck.
        for (var (still, all) = (0, 0); still < 4 * Second && all < Longest * Second && !IsFree(); all++)
        {
            var from = Hero.Body.Position;
            _game.Update();
            if (Vector3.Distance(from, Hero.Body.Position) < 0.01f && Hero.CombatManager.ActiveSkills is not { HasRunningSkill: true })
                still++;
        }
        // A defence lasts until the hero takes a step.
        if (Hero.CombatManager.ActiveSkills?.RunningSkill is DefendSkill<DefendSkillModel>)
        {
            _game.Player.Move(new(0, 1));
            _game.Update(Second / 2);
            _game.Player.Move(Vector2.Zero);
            _game.Update(Second / 2);
        }
        if (!IsFree())
            return "not free: " + Tell();

        var start = Hero.Body.Position;
        for (var i = 0; i < 3 * Second; i++)
        {
            if (i % Second == 0)
                _game.Player.Move(
                    i == 0 ? new(0, 1)
                    : i == Second ? new(0, -1)
                    : new(1, 0)
                );
            _game.Update();
            if (Vector3.Distance(start, Hero.Body.Position) > FreeStep)
                return _game.Errors.Count > 0 ? Errors() : null;
        }
        return "cannot go: " + Tell();
    }

    private void Begin(string hero, string begin)
    {
        _game.Player.ReleaseAll();
        _game.Player.Move(Vector2.Zero);
        foreach (var enemy in _game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
            enemy.Body.Destroy();
        _game.Services.Get<IHeroesSquadService>().TryAddMember(new(hero));
        _game.Services.Get<IHeroesSquadService>().TrySelectMember(new(hero));
        _game.Update(2);
        Hero.Health.Normalize = 1;
        Hero.State.SetSelectedMount(null);
        Hero.State.ReceiveSkillEnergy(1000);
        Hero.Body.Transform.Position = Street;
        _game.Update(Second / 2);
        _game
            .Services.Get<ICameraTurner>()
            .TurnCameraAsync(Hero.Body.Position, begin == "at a wall" ? -_wall.Normal : Vector3.Forward)
            .Forget();
        _game.Update(Second / 4);
        _game.Errors.Clear();
        switch (begin)
        {
            case "runs":
                _game.Player.Move(new(0, 1));
                _game.Update(Second / 2);
                break;
            case "falls":
                Hero.Body.Transform.Position = Sky;
                _game.Update(Second / 2);
                break;
            case "at a wall":
                Hero.Body.Transform.Position = _wall.Point + _wall.Normal * BeforeWall;
                _game.Player.Move(new(0, 1));
                _game.Update(Second);
                break;
            case "among foes":
                SendFoes();
                break;
            // Only for heroes who can ride; the others just stand.
            case "rides":
                Hero.State.SetSelectedMount(new("Gullhare"));
                _game.Update(Second / 2);
                break;
        }
    }

    /// Adds enemies who only stand there and are hit.
    private void SendFoes()
    {
        var services = _game.Services;
        var brain = services.Get<IBotsBrainFactory>().Create();
        services.Get<IBotsBrainProvider>().Add(brain);
        for (var i = -1; i <= 1; i++)
        {
            var place = Hero.Body.Position + Hero.Body.Forward.Turned(i * 40) * (2 + MathF.Abs(i) * 2);
            var enemy = services
                .Get<IUnitFactory>()
                .SpawnEnemy(services.Get<IUnitsDatabase>().Get(new("Clerk")), place, Quaternion.Look(Hero.Body.Position - place), brain.Id);
            enemy.IsActive = true;
        }
        _game.Update(2);
    }

    private bool IsFree()
    {
        var state = Hero.State;
        var isBusy =
            Hero.CombatManager.ActiveSkills is { HasRunningSkill: true, HasRunningAllowRunSkill: false }
            || Hero.CombatManager.ReactionManager is { HasActive: true };
        if (!Hero.IsActive || Hero.Input is not { IsActive: true })
            return false;
        if (state.IsClimbing)
            return !isBusy && Hero.Detector.HasWallUnderBody(out _, 0);
        if (Hero.HasAttribute(WallHanging) || state.IsWallRunning)
            return Hero.Detector.HasWallForward(out _) || state.IsWallRunning;
        return !isBusy && (state.IsOnGround || Hero.HasAttribute(Mounted) || state.IsSitting || state.FloatInAir || state.GlidingInAir);
    }

    private string Errors()
    {
        var errors = string.Join(" | ", _game.Errors);
        _game.Errors.Clear();
        return errors;
    }

    private string Tell() =>
        $"{Hero.Body.Position:0.0} {Hero.Body.Velocity:0.0} {Hero.Movement.CurrentMoveTactic}, {Hero.CombatManager.ActiveSkills?.RunningSkill?.TypeName ?? "no skill"}, active {Hero.IsActive}, input {Hero.Input?.IsActive}, {Hero.State.Attributes}, time at {Clock.Scale} {Errors()}";

    private static int? Setting(string name) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out var value) ? value : null;
}

using System.Globalization;
using Art.City;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Anything;

/// The game survives any input of a player. For a longer run: PLAY_MINUTES=60 PLAY_SEED=7 dotnet test tests/Playthroughs --filter
/// AnythingGoes
public sealed class AnythingGoes : IDisposable
{
    /// Seconds in one part of the city, after which the test checks whether the hero can still walk.
    private const float Round = 60;
    private const float FoesAhead = 12;

    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void A_random_player_breaks_nothing()
    {
        var seed = (int)Setting("PLAY_SEED", 1);
        using var game = new RunningGame(new FileValues(_file)).UntilLogin();
        var player = new RandomPlayer(game, seed);
        var dice = new Random(seed);
        for (var left = Setting("PLAY_MINUTES", 5) * 60; left > 0; left -= Round)
        {
            if (player.Play(Round) is { } fault)
                Assert.Fail(fault);
            MoveOn(game, dice);
        }
    }

    /// Moves to another part of the city, with a further hero who has learnt everything, and with some enemies.
    private static void MoveOn(RunningGame game, Random dice)
    {
        var hero = Any(game.Services.Get<ICharacterConfiguration>().GetAllCharacters());
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(hero, 1)]);
        game.Services.Get<ICheatService>().UnlockAllCharacterSkills(hero);
        game.Services.Get<IHeroesSquadService>().TrySelectMember(hero);
        game.Update(30);

        // Opens the whole city, as late in the story.
        foreach (var locker in Scenes.FindAll<DistrictLocker>())
            locker.Disable();
        var place = Any(Spots.All).Position + Vector3.Up;
        game.Services.Get<IPlayerProvider>().Unit!.Body.Transform.Position = place;
        var foes = Any(Assets.Load<EnemySpawnGroupPresetsConfig>("Settings/EnemySpawnGroups").Presets);
        game.Services.Get<IEnemySpawnGroupWrapperFactory>()
            .Create(new EnemySpawnGroupPresetId(foes.Id))
            .Spawn(place + Vector3.Forward * FoesAhead, Quaternion.Identity, default);

        T Any<T>(IReadOnlyList<T> all) => all[dice.Next(all.Count)];
    }

    private static float Setting(string name, float otherwise) =>
        float.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}

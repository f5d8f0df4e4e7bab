using Korrin.Playthroughs.Pairs;
using Korrin.Scenarios;

namespace Korrin.Playthroughs.Units;

/// Skills that ignore slow motion still wait while a window pauses the game.
public sealed class BehindThePause
{
    [Theory]
    [InlineData("HackerGirl")]
    [InlineData("Ruvizuri")]
    public void Nobody_is_hit_behind_the_settings(string hero)
    {
        using var play = Evening.After(Past.Late);
        play.Get<IContentService>().ApplyContent([new CharacterContent(new(hero), 1)]);
        play.Get<ICheatService>().UnlockAllCharacterSkills(new(hero));
        play.Get<IHeroesSquadService>().TryAddMember(new(hero));
        play.Send(hero);
        play.GoTo("PaperclipPlaza");
        new Situation { Foes = ["Clerk", "Clerk"] }.Arrange();
        play.TakeStep();
        play.Wait(1);
        play.Press("Special", 0.15f);
        Assert.NotNull(play.Hero.CombatManager.ActiveSkills!.RunningSkill);
        play.Press("OpenSettings", 0.05f);
        var (before, now) = (Health(), Clock.Now);
        play.Game.Update(5 * 60);
        Assert.Equal(now, Clock.Now);
        Assert.Equal(before, Health());

        play.Press("Back", 0.05f);
        play.Wait(3);
        Assert.NotEqual(before, Health());

        string Health() => string.Join(' ', play.Get<IActiveEnemyProvider>().AliveEnemies.Select(foe => foe.State.Health.CurrentValue));
    }
}

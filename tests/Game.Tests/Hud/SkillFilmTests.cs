using Korrin.Tests.Start;
using Korrin.Units;

namespace Korrin.Tests.Hud;

public sealed class SkillFilmTests
{
    [Fact]
    public void Whatever_can_be_learnt_is_shown_before()
    {
        using var game = new RunningGame().UntilPlay();
        var films = game.Services.Get<SkillFilms>();
        var heroes = game.Services.Get<ICharacterProvider>();
        var models = game.Services.Get<HeroModels>();
        var stage = game.Services.Get<StreetStage>();
        stage.Open("Skill");
        foreach (var hero in heroes.GetAll())
        {
            var gadgets = game
                .Services.Get<IGadgetConfiguration>()
                .GetCharacterGadgets(hero.Id)
                .SelectMany(game.Services.Get<IGadgetSkillConfiguration>().GetAllSkills);
            foreach (var skill in game.Services.Get<ICharacterSkillConfiguration>().GetAllSkills(hero.Id).Concat(gadgets))
            {
                Assert.True(films.Of(hero.Id, skill) is not null, $"{skill} has no film.");
                stage.Play(models.Of(hero), films.Of(hero.Id, skill));
                game.Update(8);
            }
        }
        stage.Close();
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void A_blow_has_a_victim_and_only_a_way_leads_off_the_spot()
    {
        using var game = new RunningGame().UntilPlay();
        (string Skill, bool IsBlow, bool IsWay)[] cases =
        [
            ("WizardGirl/Crack", true, false),
            ("WizardCompanion/Nap", false, false),
            ("Heroes/Evade", false, true),
        ];
        foreach (var wanted in cases)
        {
            var film = SkillFilm.Of([Assets.Load<ActiveSkillModel>($"Skills/{wanted.Skill}")])!;
            Assert.Equal(wanted, (wanted.Skill, film.IsBlow, film.IsWay));
        }

        // This includes skills that heroes have from the start, and skills without a movement of their own.
        string[] ways = ["Vezi_BigHop", "Vuvivor_CoatTails", "WizardMain_MountUp", "WizardMain_FullSail", "WizardMain_Sidestep"];
        foreach (var way in ways)
            Assert.True(game.Services.Get<SkillFilms>().Of(new(way.Split('_')[0]), new(way)) is { IsWay: true }, way);
    }

    [Fact]
    public void Nobody_films_where_a_mission_has_its_people()
    {
        using var game = new RunningGame().UntilPlay();
        var stage = game.Services.Get<StreetStage>();
        stage.Open("Skill");
        var usual = stage.Transform.Position;
        stage.Close();
        var captain = Assets.Load<SceneObject>("Missions/People/Vuvivor").Copy();
        captain.Transform.Position = stage.Transform.ToWorld(new(2, 0, -3));
        stage.Open("Skill");
        Assert.NotEqual(usual, stage.Transform.Position);

        // Nor is the film's stage where the player is.
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = stage.Transform.Position;
        stage.Open("Skill");
        Assert.True(Vector3.Distance(hero.Body.Position, stage.Transform.Position) > 45);
        Assert.NotEqual(usual, stage.Transform.Position);
        Assert.NoErrors(game.Errors);
    }
}

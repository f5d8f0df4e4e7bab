using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Playthroughs.Belongings;

/// Health, energy, spent charges and what works for a time belong to a hero, whatever becomes of his unit.
public sealed class KeptByHeroes
{
    private const string Knuckles = "QuayKnuckles";
    private static readonly CharacterId Vezi = new("Vezi");
    private static readonly CharacterId Lent = new("Ruvizuri");

    [Fact]
    public void What_belongs_to_a_hero_goes_on_with_him()
    {
        using var game = new RunningGame { Mission = "Heavy" }.UntilPlay();
        var services = game.Services;
        var squad = services.Get<IHeroesSquadService>();
        var broth = Assets.Load<PassiveSkillModel>("Skills/Soup/CourageBroth");
        var others = squad.Members.Select(member => member.CharacterId).Where(hero => hero != Vezi).ToArray();
        squad.TrySelectMember(Vezi);
        services.Get<IContentService>().ApplyContent([new GadgetContent(new(Knuckles), equipImmediately: true)]);
        game.Update(60);
        Hero().CombatManager.PassiveSkills!.Add(broth);
        var drunkAt = Clock.Now;
        Hero().State.ReceiveSkillEnergy(30);

        foreach (
            var (way, change) in new (string, Action)[]
            {
                ("a defeat", Fall),
                ("another outfit", ChangeClothes),
                ("another hero", () => Select(others[0])),
                ("a lent hero", Borrow),
            }
        )
        {
            Hero().State.SetHealth(1);
            Hero()
                .CombatManager.SendDamage(
                    new()
                    {
                        Data = new() { Damage = 1, Attributes = [new("BaseAttack")] },
                    },
                    []
                );
            var (charges, energy) = (Charges(), Hero().State.SkillEnergy.CurrentValue);
            change();
            Select(Vezi);
            game.Update(5);
            Assert.Equal((way, charges, energy), (way, Charges(), Hero().State.SkillEnergy.CurrentValue));
            Assert.Equal((way, charges > 0), (way, Hero().HasAttribute(UnitAttributesUtility.BrassKnuckles)));
            // After a lent hero has left, all others are rested.
            if (way != "a defeat")
                Assert.Equal((way, way == "a lent hero" ? 1 : 0), (way, (int)Hero().State.HealthNormalized));
            var left = Hero().CombatManager.PassiveSkills!.Skills.Single(skill => skill.Key == broth.Key).TimeLeft;
            Assert.Equal(broth.Duration - (Clock.Now - drunkAt), left!.Value, 0.1);
        }
        Assert.NoErrors(game.Errors);

        IUnit Hero() => services.Get<IPlayerProvider>().Unit!;

        float Charges() => Hero().CombatManager.PassiveSkills!.Skills.OfType<IChargesPassiveSkill>().Single().GetCurrentCharges();

        void Select(CharacterId hero)
        {
            squad.TrySelectMember(hero);
            game.Update(5);
        }

        void ChangeClothes()
        {
            var outfit = services.Get<ICharacterProvider>().Get(Vezi).CurrentSkin!;
            services.Get<ISignalObserver>().Fire(new CharacterSkinSelectedSignal(outfit));
        }

        void Borrow()
        {
            var trial = services.Get<ITryHeroService>();
            trial.ShowTryHeroScreen(Lent, game);
            game.Update(10);
            services.Get<IWindowProvider>().GetScreen<TryHeroScreenViewModel>().CollectTemporaryHero.Execute();
            services.Get<IUINavigator>().Back();
            game.Update(10);
            Assert.Equal(Lent, squad.SelectedMember.CharacterId);
            trial.TakeBack(game);
        }

        void Fall()
        {
            Hero().DeathHandler.ForceDeath();
            game.Update();
            Hero().DeathHandler.Revive();
            drunkAt = Clock.Now; // after a revival the soup's time begins anew
        }
    }
}

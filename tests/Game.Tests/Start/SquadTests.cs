using Korrin.UI;
using HeroSquadMemberState = Korrin.UI.HeroSquadMemberState;

namespace Korrin.Tests.Start;

public sealed class SquadTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilLogin();

    private IHeroesSquadService Squad => _game.Services.Get<IHeroesSquadService>();
    private IPlayerProvider Player => _game.Services.Get<IPlayerProvider>();

    public void Dispose() => _game.Dispose();

    /// Extra health from a learnt skill is lost on the change, but this must not make the wounds worse.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnotherHeroTakesOverWhereTheOldOneWasAndKeepsTheirWounds(bool isLearnt)
    {
        Join("Vezi");
        if (isLearnt)
            foreach (var member in Squad.Members)
                _game.Services.Get<ICheatService>().UnlockAllCharacterSkills(member.CharacterId);
        _game.Update(60);
        var zidavo = Player.Unit!;
        zidavo.State.SpendHealth(zidavo.State.Health.CurrentValue / 2);
        var at = zidavo.Body.Position;
        var share = zidavo.State.HealthNormalized;

        Assert.Equal(SelectSquadHeroResponse.Success, Squad.TrySelectMember(new("Vezi")));
        Assert.Equal("Vezi", Player.Unit!.Stats.Preset.Id);
        Assert.True(Vector3.Distance(at, Player.Unit.Body.Position) < 0.5f);
        Assert.Equal(1, Player.Unit.State.HealthNormalized);

        _game.Update(5);
        Assert.False(zidavo.IsExist);
        Assert.Equal(SelectSquadHeroResponse.Success, Squad.TrySelectMember(new("Zidavo")));
        Assert.Equal(share, Player.Unit.State.HealthNormalized, 0.02);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void WhoHasFallenCanNotTakeOverUntilTheSquadIsHealed()
    {
        Join("Vezi");
        Squad.SetMemberHealth(new("Vezi"), 0);
        Assert.Equal(SelectSquadHeroResponse.Dead, Squad.TrySelectMember(new("Vezi")));
        Assert.Equal(SelectSquadHeroResponse.AlreadySelected, Squad.TrySelectFirstAliveMember());
        Squad.RestoreSquadHealth();
        Assert.Equal(SelectSquadHeroResponse.Success, Squad.TrySelectMember(new("Vezi")));
    }

    [Fact]
    public void EnergyIsShared()
    {
        Join("Vezi");
        Player.Unit!.State.ReceiveSkillEnergy(20);
        Assert.Equal([20, 7], Squad.Members.Select(member => member.SkillEnergy.Value));
    }

    [Fact]
    public void Fingers_choose_on_a_wheel_when_there_are_many_heroes()
    {
        var strip = _game.Services.Get<IWindowProvider>().GetScreen<BattleScreenViewModel>().HeroSquadViewModel;
        _game.UntilPlay().Player.Touch(new(900, 500));
        Join("Vezi");
        _game.Update(10);
        Assert.False(strip.IsSpinnerSelectorOn.Value);

        foreach (var hero in new[] { "Ruror", "RidiVir", "Vuvivor" })
            Join(hero);
        _game.Update(60);
        Assert.True(strip.IsSpinnerSelectorOn.Value);
        var chosen = strip.SpinnerMembers[3];
        chosen.TrySelect.Execute(chosen, HeroSquadMemberSelectType.Scroll);
        Assert.Equal(Squad.Members[3].CharacterId, Squad.SelectedMember.CharacterId);
        Assert.Equal([chosen], strip.SpinnerMembers.Where(entry => entry.State.Value == HeroSquadMemberState.Selected));

        // The end of a drag is no tap on the entry beside the chosen one.
        _game.Player.Lift();
        _game.Update(60);
        var wheel = Scenes.Find<HeroSquadLoopingSpinner>()!.Get<UiBox>().ScreenArea;
        for (var moved = 0f; moved <= 0.27f; moved += 0.03f)
        {
            _game.Player.Touch(wheel.Center + new Vector2(0, moved * wheel.Size.Y));
            _game.Update(2);
        }
        _game.Player.Lift();
        _game.Update(60);
        Assert.Equal(Squad.Members[4].CharacterId, Squad.SelectedMember.CharacterId);

        // The hero cards appear again with the next key press.
        _game.Update(60);
        Assert.True(strip.IsSpinnerSelectorOn.Value);
        _game.Player.Press("Jump");
        _game.Update(5);
        Assert.False(strip.IsSpinnerSelectorOn.Value);
        Assert.NoErrors(_game.Errors);
    }

    private void Join(string hero) => _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new(hero), 1)]);
}

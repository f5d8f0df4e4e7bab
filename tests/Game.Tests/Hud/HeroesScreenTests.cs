using Korrin.Common.Metagame.Core;
using Korrin.Tests.Start;

namespace Korrin.Tests.Hud;

public sealed class HeroesScreenTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Heroes_are_won_by_trust_and_dressed_for_cash()
    {
        var views = _game.Services.Get<IViewNavigationTrackingService>();
        for (var i = 0; i < 600 && !views.IsCurrentViewBattleScreen; i++)
            _game.Update();
        _game.Services.Get<IInventoryService>().AddCharacterParts(new(new("Ruvizuri"), 80));
        _game.Services.Get<IInventoryService>().AddCash(new(5000));
        _game.Player.Press("OpenHeroes");
        _game.Update(10);
        Assert.Equal("HeroesScreenViewMediator", views.CurrentViewName);
        var screen = _game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true);
        Assert.Equal(TabType.Skills, screen.CurrentTabType.Value);

        var preview = screen.PreviewCharacterViewModel;
        screen.CharacterSelectViewModel.Characters.First(card => card.CharacterId.Value == "Ruvizuri").Select.Execute("Ruvizuri");
        Assert.Equal(
            (TabType.Details, 80, 20, HeroOpenSpeedUpButtonType.Ad),
            (screen.CurrentTabType.Value, preview.Parts.Value, preview.BoostParts.Value, preview.HeroOpenSpeedUpButtonType.Value)
        );
        // Outfits for cash or ads are not offered for a hero whom the player does not have yet.
        Assert.DoesNotContain(
            screen.SkinsSelectViewModel.Skins,
            outfit => outfit.CellType.Value is CharacterSkinCellType.Cash or CharacterSkinCellType.Ad
        );
        // The stand shows how much of the hero is already won.
        var stand = _game.Services.Get<UnitStand>();
        _game.Update(2);
        Assert.Equal(0.8f, preview.Revealed.Value);
        Assert.True(stand.StandCamera.SceneObject.IsActiveInScene);
        preview.RotateCharacter.Execute(30);
        Assert.Equal(30, stand.CameraRotationRoot.Angles.Y, 0.1);
        preview.Boost.Execute();
        _game.Update(40);
        Assert.Contains(_game.State.CharacterSet.Characters, hero => hero.Id == new CharacterId("Ruvizuri"));
        Assert.Equal("CharacterObtainedScreenViewMediator", views.CurrentViewName);
        _game.Player.Press("Interaction");
        _game.Update(10);
        Assert.Equal(TabType.Skills, screen.CurrentTabType.Value);

        screen.SelectTab.Execute(TabType.Skins);
        var outfits = screen.SkinsSelectViewModel.Skins;
        var cash = _game.State.Inventory.Cash.Amount;
        var dear = outfits.First(outfit => outfit.CellType.Value == CharacterSkinCellType.Cash && outfit.CanPay.Value);
        var card = dear.SceneObject!.Get<Button>();
        card.Click();
        Assert.Equal(cash, _game.State.Inventory.Cash.Amount); // it only asks
        card.Click();
        Assert.Equal(
            (true, CharacterSkinCellType.Obtained, dear.SkinId.Value),
            (dear.IsSelected.Value, dear.CellType.Value, preview.CostumeId.Value)
        );
        Assert.True(_game.State.Inventory.Cash.Amount < cash);
        Assert.Single(outfits, outfit => outfit.IsSelected.Value);

        _game.Player.Press(Key.Escape);
        _game.Update(10);
        Assert.True(views.IsCurrentViewBattleScreen);
        Assert.False(stand.StandCamera.SceneObject.IsActiveInScene);
        Assert.Single(
            stand.CharacterRoot.FindAll<Korrin.Visuals.Figure>(In.Children),
            figure => figure.Transform.Parent == stand.CharacterRoot
        );
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void The_purse_shows_what_the_open_page_costs()
    {
        _game.Player.Press("OpenHeroes");
        _game.Update(10);
        var windows = _game.Services.Get<IWindowModelsFactory>();
        var screen = windows.Build<HeroesScreenViewModel>(true);
        var purse = windows.Build<ResourcesPopupViewModel>(true);
        var cash = purse.ResourceIcon.Value;
        screen.CharacterSelectViewModel.Characters.First(card => card.CharacterId.Value == "Ruror").Select.Execute("Ruror");
        Assert.NotSame(cash, purse.ResourceIcon.Value);
        screen.CurrentTabType.Value = TabType.Skins;
        Assert.Same(cash, purse.ResourceIcon.Value);
        screen.CurrentTabType.Value = TabType.Details;
        Assert.NotSame(cash, purse.ResourceIcon.Value);
    }

    [Fact]
    public void The_next_cake_takes_a_while()
    {
        _game.Player.Press("OpenHeroes");
        _game.Update(10);
        var screen = _game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true);
        var preview = screen.PreviewCharacterViewModel;
        Choose("Vuvivor");
        preview.Boost.Execute();
        _game.Update(10);
        Assert.Equal((25, HeroOpenSpeedUpButtonType.Timer), (preview.Parts.Value, preview.HeroOpenSpeedUpButtonType.Value));
        var first = preview.AdTimer.Value;
        Assert.Matches("^(1:00:00|59:[0-9]{2})$", first);
        _game.Update(150);
        Assert.NotEqual(first, preview.AdTimer.Value);

        Choose("Ruvizuri");
        Assert.Equal(HeroOpenSpeedUpButtonType.Ad, preview.HeroOpenSpeedUpButtonType.Value);
        _game.Update(150);
        Assert.Equal(HeroOpenSpeedUpButtonType.Ad, preview.HeroOpenSpeedUpButtonType.Value);
        Assert.NoErrors(_game.Errors);

        void Choose(string hero) =>
            screen.CharacterSelectViewModel.Characters.First(card => card.CharacterId.Value == hero).Select.Execute(hero);
    }

    [Fact]
    public void A_skill_is_free_once_in_a_while()
    {
        var views = _game.Services.Get<IViewNavigationTrackingService>();
        for (var i = 0; i < 600 && !views.IsCurrentViewBattleScreen; i++)
            _game.Update();
        _game.Player.Press("OpenHeroes");
        _game.Update(10);
        var tree = _game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true).CharacterSkillTreeViewModel;
        var details = tree.SkillDetailsViewModel;
        var view = Scenes.FindAll<SkillDetailsView>().Single(view => view.ViewModel == details);
        var cash = _game.State.Inventory.Cash.Amount;
        var first = tree.Skills[1][0];
        first.Select.Execute(first);
        view.AdsButton.Click();
        _game.Update(60);
        Assert.Equal((true, cash), (first.IsObtained.Value, _game.State.Inventory.Cash.Amount));

        var second = tree.Skills[2][0];
        second.Select.Execute(second);
        Assert.Equal(
            (SkillUpgradeState.CanUpgrade, true, false),
            (second.SkillState.Value, view.AdsButton.SceneObject.IsActiveInScene, view.AdsButton.IsInteractive)
        );
        details.AdsClick.Execute();
        _game.Update(60);
        Assert.False(second.IsObtained.Value);

        _game.State.TimerSetState.FreeSkillTime = DateTime.MinValue;
        _game.Update(70);
        view.AdsButton.Click();
        _game.Update(60);
        Assert.True(second.IsObtained.Value);
        Assert.InRange(
            _game.State.TimerSetState.FreeSkillTime - _game.Services.Get<IDateTimeProvider>().UtcNow,
            TimeSpan.FromMinutes(59),
            TimeSpan.FromMinutes(60)
        );
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void A_skill_is_learnt_at_once_and_its_price_is_missing_on_every_page()
    {
        const string Cape = "zidavo_rain_cape"; // 3,500
        _game.State.Inventory.Cash.SetAmount(3510);
        _game.Player.Press("OpenHeroes");
        _game.Update(10);
        var screen = _game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true);
        Assert.True(screen.SkinsSelectViewModel.Skins.Single(outfit => outfit.SkinId.Value == Cape).CanPay.Value);
        var skill = screen.CharacterSkillTreeViewModel.Skills.SelectMany(tier => tier).First(cell => cell.CanUpgradeSkill.Value);
        screen.CharacterSkillTreeViewModel.SkillDetailsViewModel.TryObtainForPrice.Execute(skill.SkillId.Value);
        _game.Update(12); // its cell still fills with colour
        Assert.False(screen.SkinsSelectViewModel.Skins.Single(outfit => outfit.SkinId.Value == Cape).CanPay.Value);
        _game.Player.Press(Key.Escape);
        _game.Update(30);
        Assert.True(_game.Services.Get<ISkillProvider>().Get(new(skill.SkillId.Value)).IsObtained);
        Assert.True(Current.Ui.IsOn);
        Assert.NoErrors(_game.Errors);
    }

    [Fact]
    public void Heroes_who_wait_stand_in_a_row_each_before_a_camera()
    {
        var stands = _game.Services.Get<IProgressionRewardUnitStandFactory>();
        var (preset, skin, worn) = _game.Services.Get<HeroModels>().Of(_game.Services.Get<ICharacterProvider>().Get(new("Zidavo")));
        var row = Enumerable
            .Range(0, 3)
            .Select(place =>
            {
                var stand = stands.Spawn(
                    new("World/Stands/ProgressionRewardUnitStand"),
                    new Frame(place, Vector3.Up, Quaternion.About(Vector3.Up, 90), 30)
                );
                stand.SetPositionByOrder(place);
                stand.SetCharacter(preset, skin, worn);
                return (ProgressionRewardUnitStand)stand;
            })
            .ToArray();
        Assert.Equal(200, row[2].Transform.Position.X - row[0].Transform.Position.X, 0.01);
        Assert.All(
            row,
            stand =>
                Assert.Equal(
                    (30, 1),
                    (stand.StandCamera.FieldOfView, stand.CharacterRoot.FindAll<Korrin.Visuals.Figure>(In.Children).Count)
                )
        );
        foreach (var stand in row)
            stand.Kill();
        _game.Update(2);
        Assert.Empty(Scenes.FindAll<ProgressionRewardUnitStand>());
        Assert.NoErrors(_game.Errors);
    }

    private sealed record Frame(int Level, Vector3 CameraOffset, Quaternion PlayerRotation, float CameraFOV)
        : IProgressionUnitStandVisualInfo;

    [Fact]
    public void A_gadget_is_taken_along_bettered_and_put_away()
    {
        var thing = new GadgetContent(new("ThreadShot"), equipImmediately: false);
        _game.Services.Get<IContentService>().TryApplyContent(thing);
        _game.Services.Get<IInventoryService>().AddCash(new(500));
        _game.Services.Get<IContentClaimController>().ClaimContent(thing);
        _game.Update(90);
        _game.Player.Press("Interaction");
        _game.Update(10);
        var screen = _game.Services.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(true);
        var hero = _game.Services.Get<IPlayerProvider>().Unit!;
        Assert.Equal(
            (TabType.Gadgets, "ThreadShot"),
            (screen.CurrentTabType.Value, screen.GadgetSelectViewModel.GadgetDetailsViewModel.GadgetId.Value)
        );
        var places = screen.GadgetSelectViewModel.GadgetFamilySelectViewModel[0];
        Assert.Equal(["", "ThreadShot"], places.Gadgets.Select(place => place.GadgetId.Value));

        // A player who leaves in the middle of the lesson can continue it later.
        _game.Player.Press(Key.Escape);
        _game.Update(60);
        _game.Player.Press("OpenHeroes");
        _game.Update(60);
        Assert.Equal(TabType.Gadgets, screen.CurrentTabType.Value);

        _game.Player.Press(Key.C);
        _game.Update(10);
        Assert.Equal(
            ["ThreadShot"],
            screen.GadgetSelectViewModel.GadgetFamilySelectViewModel[0].Gadgets.Select(place => place.GadgetId.Value)
        );
        Assert.Equal(3, Shot()?.MaxCharges);

        _game.Player.Press(Key.F);
        _game.Update(40);
        Assert.Equal(4, Shot()?.MaxCharges);
        Assert.Equal(1, screen.GadgetSelectViewModel.GadgetFamilySelectViewModel[0].Gadgets[0].UpgradeProgress.CurrentValue.Value);

        _game.Player.Press(Key.C);
        _game.Update(10);
        Assert.True(Shot() is not { IsEnabled: true });
        Assert.NoErrors(_game.Errors);

        IActiveSkill? Shot() => hero.CombatManager.ActiveSkills!.Get("WebShot");
    }
}

using Engine.Desktop;
using Korrin.Infrastructure;
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.UI;

namespace Korrin.Showroom;

/// Draws the game's own windows one after the other, with a player's data, in each requested language.
internal static class Album
{
    private const int Updates = 90; // updates until a window's opening animation is over
    private const int MostPaintings = 1500;
    private const int MostSteps = 20; // steps out of a window, and of those behind it

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        foreach (var name in options.Window.Split(',').Where(name => !name.Contains('/')))
            FindModel(name);
        Film.Begin(engine, player, options with { Language = null });
        for (var i = 0; i < Updates; i++)
            engine.Update();
        Leave(engine, player); // a gift has windows of its own
        foreach (var language in (options.Language ?? "en").Split(','))
        {
            Texts.Language = language;
            foreach (var name in options.Window.Split(','))
            {
                try
                {
                    Open(name);
                }
                catch (Exception error)
                {
                    Console.WriteLine($"Error: {name} does not open. {error}");
                    continue;
                }
                for (var i = 0; i < Updates; i++)
                    engine.Update();
                for (var i = 0; i < MostPaintings && Scenes.FindAll<Picture>().Any(picture => picture.Sprite?.Texture.Version == 0); i++)
                {
                    engine.Update();
                    Thread.Sleep(10);
                }
                engine.Update();
                engine.Draw();
                var file = Path.ChangeExtension(options.Picture!, $"{name.Replace('/', '-')}.{language}.png");
                renderer.SavePicture(file);
                Console.WriteLine(file);
                Leave(engine, player);
                Scenes.Services.Get<IUINavigator>().Show<BattleScreenViewModel>();
                for (var i = 0; i < Updates / 2; i++)
                    engine.Update();
            }
        }
    }

    /// Closes windows as a player does, because the window of a gift blocks the next one until it is closed.
    private static void Leave(EngineHost engine, ScriptedInput player)
    {
        var views = Scenes.Services.Get<IViewNavigationTrackingService>();
        for (var step = 0; step < MostSteps && !views.IsCurrentViewBattleScreen; step++)
        {
            player.Press(Key.Escape);
            for (var i = 0; i < Updates / 2; i++)
                engine.Update();
        }
    }

    /// Opens a window by the name of its model without the ending. A page of the heroes' window or a shelf of the shop is added after a
    /// slash.
    private static void Open(string name)
    {
        var navigator = Scenes.Services.Get<IUINavigator>();
        if (name.Split('/') is ["Shop", var shelf])
        {
            navigator.Show<ShopPopupViewModel>(true).SelectCategory.Execute(shelf);
            return;
        }
        if (name.Split('/') is [_, var page])
        {
            var heroes = navigator.Show<HeroesScreenViewModel>();
            var tab = Enum.Parse<TabType>(page);
            // Only heroes who are not won yet have that page.
            if (tab != TabType.Details)
                heroes.SelectTab.Execute(tab);
            else if (heroes.CharacterSelectViewModel.Characters.FirstOrDefault(card => card.ButtonType.Value != default) is { } wanted)
                wanted.Select.Execute(wanted.CharacterId.Value);
            return;
        }
        var model = FindModel(name);
        if (ShowAbout(model))
            return;
        var isPopup = typeof(PopupViewModelBase).IsAssignableFrom(model);
        var show = typeof(IUINavigator)
            .GetMethods()
            .First(method =>
                method.Name == nameof(IUINavigator.Show)
                && method.GetParameters()[0].ParameterType == (isPopup ? typeof(bool) : typeof(Action))
            );
        show.MakeGenericMethod(model).Invoke(navigator, isPopup ? [true, null] : [null]);
    }

    private static Type FindModel(string name)
    {
        Type[] models =
        [
            .. typeof(HeroesScreenViewModel)
                .Assembly.GetTypes()
                .Where(type => !type.IsAbstract && typeof(WindowViewModelBase).IsAssignableFrom(type)),
        ];
        return models.Where(type => type.Name.StartsWith(name, StringComparison.Ordinal)).MinBy(type => type.Name.Length)
            ?? throw new UnknownNameException(
                "window",
                name,
                models.Select(type => type.Name.Replace("ScreenViewModel", "").Replace("PopupViewModel", ""))
            );
    }

    /// Opens a window that needs a subject, such as a hero or a thing.
    private static bool ShowAbout(Type model)
    {
        var services = Scenes.Services;
        var windows = Scenes.Services.Get<IWindowProvider>();
        IContent? given = model.Name switch
        {
            nameof(UnlockSkinScreenViewModel) => new CharacterSkinContent(new("zidavo_sunday_courier")),
            nameof(UnlockGadgetScreenViewModel) => new GadgetContent(new("ThreadShot"), false),
            nameof(UnlockSkillScreenViewModel) => new SkillContent(new("Zidavo_Stamp"), 1),
            nameof(CharacterObtainedScreenViewModel) => new CharacterContent(new("Vezi"), 1),
            nameof(ClaimCashScreenViewModel) => new ResourceContent(new Cash(700)),
            _ => null,
        };
        if (given is not null)
        {
            services.Get<IContentClaimController>().ClaimContent(given);
            return true;
        }
        if (model == typeof(BattlePassLevelUpViewModel))
        {
            services.Get<IBattlePassLevelUpNotifier>().Notify(services.Get<IBattlePassProvider>().Get().LevelInfo.Level);
            return true;
        }
        else if (model == typeof(InstantMoneyViewModel))
        {
            var jar = windows.GetPopup<InstantMoneyViewModel>(true);
            jar.CashReward.Value = 250;
            jar.CollectRewardTime = 4;
            jar.ShowAnimation.Execute();
            return true;
        }
        else if (model == typeof(BattlePassCollectRewardViewModel))
        {
            services.Get<IUINavigator>().Show<BattlePassScreenModel>();
            services
                .Get<Korrin.UI.ViewMediators.BattlePassCollectRewardViewMediator>()
                .Collect(BattlePassSequenceId.Free, services.Get<IBattlePassProvider>().Get().LevelInfo.Level);
            return true;
        }
        else if (model == typeof(ArenaMissionCompleteViewModel))
        {
            var applause = windows.GetPopup<ArenaMissionCompleteViewModel>(true);
            applause.ArenaMissionsProgressBarCount = 5;
            applause.RewardAmount.Value = 250;
            var cash = services.Get<IResourceViewConfiguration>();
            applause.RewardSprite.Value = cash.GetIcon(new Common.Metagame.Core.Cash());
            applause.RewardLabel.Value = "resource/Cash";
            applause.RewardDescription.Value = "resource/CashText";
            applause.ProgressLabel.Value = new ArenaLook().ProgressLabel;
            foreach (var act in (int[])[2, 5])
                applause.Items.Add(
                    new()
                    {
                        ContentIcon = services.Get<IAssetDatabase>().GetSprite(new("cash")),
                        IsCollected = act == 2,
                        Share = act / 5f,
                    }
                );
            applause.MissionCount.OnNext(2);
            services.Get<IUINavigator>().Show<ArenaMissionCompleteViewModel>(true);
            return true;
        }
        else if (model == typeof(TryHeroScreenViewModel))
        {
            services.Get<ITryHeroService>().ShowTryHeroScreen(new("RidiVir"));
            return true;
        }
        else if (model == typeof(HyperCasualGraffitiPopupViewModel))
        {
            services
                .Get<IUINavigator>()
                .Show<HyperCasualGraffitiPopupViewModel>(true)
                .SetSprite.Execute(Assets.Load<World.Painting>("World/Paintings/DontTellOtti").Sprite);
            return true;
        }
        else if (model == typeof(ConversationScreenViewModel))
        {
            services
                .Get<IConversationService>()
                .ShowConversation(new("NoPost"), services.Get<IPlayerProvider>().Unit!.Body.Transform)
                .Forget();
            return true;
        }
        return false;
    }
}

using Art.City;
using Engine.Desktop;
using Korrin.UI;
using Korrin.UI.HealthBars;

namespace Korrin.Showroom;

/// The whole battle HUD with models filled by hand, over figures in the city or on a plain ground, without a real fight.
internal static class HudShot
{
    private const int Settle = 70;

    /// Updates to wait for portraits, which are painted on other threads.
    private const int PortraitWait = 4000;
    private static readonly string[] Skills = ["Attack", "Web", "Evade", "Throw", "Gadget", "Jump"];
    private static readonly string[] Icons = ["attack", "thread", "dodge", "throw", "rocket", "jump"];

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        MadeAssets.AddTo(Assets);
        var figures = options.Place == "" ? AddDummies() : AddCity(options);
        var services = Scenes.Services;
        InterfaceBindingUtility.BindInterfaceServices(services);
        services.Bind(ProvingGround.Inert<IPlayerProvider>.Make());
        services.Bind<DefaultTimeScaleProvider>();
        services.Bind<TimeScaleService>();
        services.Bind<PlayerInputActivator>();
        UIInstaller.Install(services);
        services.Start();
        if (options.Language is { } language)
            Texts.Language = language;
        if (options.Ink is { } ink)
            Accent.Ink.Value = ink;
        var windows = services.Get<IWindowProvider>();
        var isFight = options.Story is "" or "news";
        if (isFight)
        {
            ShowHealth(windows, figures);
            ShowSkills(windows);
            ShowScreen(windows);
            ShowMarks(windows, figures);
        }
        switch (options.Story)
        {
            case "news":
                ShowNews(windows);
                break;
            case "talk":
                ShowTalk(windows);
                break;
            case "revive":
                windows.GetPopup<RespawnViewModel>(true).Show.Execute(null);
                break;
        }
        for (var i = 0; i < Settle; i++)
            engine.Update();
        Thread.Sleep(PortraitWait);
        if (isFight)
            Hurt(windows);
        for (var i = 0; i < 24; i++)
            engine.Update();
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls");
    }

    private static List<Transform> AddDummies()
    {
        var camera = new SceneObject("Camera");
        camera.Transform.Position = new(0, 1.7f, -9);
        camera.Add(new SceneCamera { FieldOfView = 40, Background = Color.Hex("#3A4A7A") });
        return [.. Enumerable.Range(0, 7).Select(i => Head(new(-4.5f + i * 1.5f, 1.8f, i % 3 * 2)))];
    }

    private static List<Transform> AddCity(Options options)
    {
        Graphics.Air.Mood = options.Hour switch
        {
            "dusk" => Mood.Dusk,
            "night" => Mood.Dark,
            _ => Mood.Day,
        };
        var spot = Stage.SpotNamed(options.Place);
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
        var turn = Quaternion.About(Vector3.Up, spot.Heading);
        var camera = new SceneObject("Camera");
        camera.Transform.Place = new(spot.Position + turn * new Vector3(0, 2.4f, -options.Distance), turn);
        camera.Add(
            new SceneCamera
            {
                FieldOfView = 44,
                Near = 0.2f,
                Far = 9000,
            }
        );
        var figures = new List<Figure>();
        for (var i = 0; i < options.Figures.Count; i++)
        {
            var costume = Stage.CostumeNamed(options.Figures[i]);
            var clip = CastClips.Of(costume.Manner).Find(options.Clips[i % options.Clips.Count])!;
            var at = i == 0 ? new Vector3(0, 0, -options.Distance + 5) : new(-5 + i * 2.1f, 0, 1 + i % 3 * 1.6f);
            figures.Add(Stage.AddFigure(costume, spot.Position + turn * at, spot.Heading + (i == 0 ? 0 : 180), clip, options.Time ?? 0.2f));
        }
        return [.. figures.Select(figure => Head(figure.Transform.Position + Vector3.Up * 1.8f))];
    }

    private static Transform Head(Vector3 at)
    {
        var head = new SceneObject("Head");
        head.Transform.Position = at;
        return head.Transform;
    }

    private static void ShowHealth(IWindowProvider windows, List<Transform> heads)
    {
        var looks = Assets.Load<HealthBarSettings>("Settings/HealthBars");
        var popup = windows.GetPopup<HealthBarSetPopupViewModel>(true);
        popup.Show.Execute(null);
        popup.PlayerHealthBars.Add(
            new()
            {
                Configuration = { Value = looks.Player },
                ShieldConfiguration = { Value = looks.EnemyShield },
                Health = { Value = 1 },
                ShieldViews = { Value = 130 },
            }
        );
        for (var i = 1; i < heads.Count; i++)
        {
            var bar = new HealthBarViewModel
            {
                Configuration = { Value = looks.Enemy },
                ShieldConfiguration = { Value = looks.EnemyShield },
                Health = { Value = 1 },
                ShieldViews = { Value = i == 3 ? 170 : 0 },
                HeadPosition = { Value = heads[i].Position },
                HasAttackToken = { Value = i == 4 },
            };
            popup.Units.Add(bar);
            bar.Init.Execute(heads[i].Position, Graphics.MainCamera);
        }
        popup.EliteUnits.Add(
            new()
            {
                EnemyConfiguration = { Value = looks.Enemy },
                Health = { Value = 1 },
                AbsorbHealth = { Value = 140 },
                NameLabel = { Value = "Vuzoded" },
                Icon = { Value = Assets.Load<Sprite>("RurorDefault") },
            }
        );
    }

    private static void Hurt(IWindowProvider windows)
    {
        var popup = windows.GetPopup<HealthBarSetPopupViewModel>(true);
        popup.PlayerHealthBars[0].Health.Value = 0.66f;
        for (var i = 0; i < popup.Units.Count; i++)
            popup.Units[i].Health.Value = 0.9f - i * 0.13f;
        popup.EliteUnits[0].Health.Value = 0.72f;
    }

    private static void ShowSkills(IWindowProvider windows)
    {
        var popup = windows.GetPopup<InputPopupViewModel>(true);
        popup.Show.Execute(null);
        for (var i = 0; i < Skills.Length; i++)
        {
            var type = i switch
            {
                2 => SkillCooldownType.Charges,
                3 or 4 => SkillCooldownType.Cooldown,
                _ => SkillCooldownType.None,
            };
            var skill = new SkillInputViewModel
            {
                SkillFamily = { Value = Skills[i] },
                CooldownType = { Value = type },
                Icon = { Value = Assets.Load<Sprite>(Icons[i]) },
                IsActive = { Value = i != 4 },
                IsVisible = { Value = true },
            };
            popup.Skills.Add(skill);
            if (type == SkillCooldownType.Charges)
                skill.SetStartData.Execute(2, 3);
            if (i != 4)
                continue;
            skill.IsActiveCooldown.Value = true;
            skill.SetCooldown.Execute(0.4f, 7);
        }
        var finish = new SkillInputViewModel
        {
            SkillFamily = { Value = "Ultimate" },
            CooldownType = { Value = SkillCooldownType.Ultimate },
            Icon = { Value = Assets.Load<Sprite>("finisher") },
            IsActive = { Value = true },
            IsVisible = { Value = true },
        };
        popup.Skills.Add(finish);
        finish.SetFillProgress.Execute(1);
        popup.SetHeroSenseButtonVisibility.Execute(true);
    }

    private static void ShowScreen(IWindowProvider windows)
    {
        var looks = Assets.Load<HealthBarSettings>("Settings/HealthBars");
        var screen = windows.GetScreen<BattleScreenViewModel>();
        screen.Show.Execute(null);
        screen.PlayerHealthBarViewModel.Icon.Value = Assets.Load<Sprite>("ZidavoDefault");
        screen.PlayerHealthBarViewModel.Power.Value = 0.66f;
        screen.PlayerHealthBarViewModel.Name.Value = "Zidavo";
        screen.BattlePassButtonViewModel.IsEnabled.Value = true;
        screen.TimeDialEnabled.Value = true;
        screen.CurrentTimeDial.Value = 19.5f;
        screen.CurrentTimeText.Value = TimeSpan.FromHours(19.5);
        foreach (var (name, health) in ((string, float)[])[("Vezi", 0.8f), ("HackerGirl", 0.4f), ("Ruror", 0)])
            screen.HeroSquadViewModel.Members.Add(
                new()
                {
                    Icon = { Value = Assets.Load<Sprite>($"{name}Default") },
                    IsVisible = { Value = true },
                    HealthBarConfiguration = { Value = looks.Player },
                    Health = { Value = health },
                    State = { Value = Korrin.UI.HeroSquadMemberState.Active },
                }
            );
        var hits = screen.HitsDamageViewModel;
        hits.CanShow.Value = true;
        hits.MaxItemsCount.OnNext(5);
        for (var i = 0; i < 3; i++)
            hits.CurrentItemIndex.OnNext(i);
        hits.DamageMultiplier.OnNext(2.3f);
        var purse = windows.GetPopup<ResourcesPopupViewModel>(true);
        purse.Show.Execute(null);
        purse.ResourceAmount.Value = 12480;
        purse.ResourceIcon.Value = Assets.Load<Sprite>("cash");
        purse.IsAddVisible.Value = true;
    }

    private static void ShowNews(IWindowProvider windows)
    {
        var radio = windows.GetPopup<DialoguePopupViewModel>(true);
        radio.Show.Execute(null);
        radio.ShowMessage.Execute(new("people/Otti", "revive/Text", 60));
        var journal = windows.GetPopup<MissionsJournalPopupViewModel>(true);
        journal.Show.Execute(null);
        journal.ShowRecord.Execute(new(Assets.Load<Sprite>("quest"), Color.White, "mission/NothingUrgent", 60));
        var timer = windows.GetPopup<TimerPopupViewModel>(true);
        timer.Show.Execute(null);
        timer.IsActive.Value = true;
        timer.Time.Value = 42.3f;
        var progress = windows.GetPopup<ProgressBarPopupViewModel>(true);
        progress.Show.Execute(null);
        progress.IsVisible.Value = true;
        progress.Progress.Value = 0.6f;
        progress.ProgressText.Value = "3/5";
    }

    private static void ShowTalk(IWindowProvider windows)
    {
        var screen = windows.GetScreen<ConversationScreenViewModel>();
        screen.Show.Execute(null);
        screen.ShowDialog.Execute(new("people/Otti", "revive/Text", false));
        screen.SetShortAnswer.Execute(new(Assets.Load<Sprite>("chat"), "revive/Help"), 0);
        screen.SetShortAnswer.Execute(new(Assets.Load<Sprite>("attack"), "revive/GoOn"), 1);
        screen.SetShortAnswer.Execute(new(Assets.Load<Sprite>("exit"), "revive/Again"), 2);
    }

    private static void ShowMarks(IWindowProvider windows, List<Transform> heads)
    {
        var popup = windows.GetPopup<IndicatorsPopupViewModel>(true);
        popup.Show.Execute(null);
        var camera = Graphics.MainCamera!.Transform;
        Transform[] targets =
        [
            Head(camera.Position + camera.Rotation * new Vector3(2, 12, 60)),
            Head(camera.Position + camera.Rotation * new Vector3(40, 0, 20)),
            Head(camera.Position + camera.Rotation * new Vector3(-30, 0, -40)),
        ];
        string[] icons = ["camp", "quest", "chest"];
        for (var i = 0; i < targets.Length; i++)
            popup.Indicators.Add(
                new()
                {
                    Id = { Value = icons[i] },
                    Icon = { Value = Assets.Load<Sprite>(icons[i]) },
                    Target = { Value = targets[i] },
                    PlayerTransform = { Value = heads[0] },
                    ShowArrow = { Value = true },
                    ShowDistance = { Value = true },
                    DistancePosition = { Value = new(0, -50) },
                    ShowIconOffscreen = true,
                    ShowDistanceOffScreen = true,
                    PlayAppearAnimation = { Value = true },
                    HighlightColor = { Value = Color.Clear },
                    ArrowColor = { Value = Color.Hex("#FFB22E") },
                }
            );
    }
}

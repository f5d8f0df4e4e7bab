using Art.Cast;
using Korrin.UI;

namespace Korrin.Showroom;

/// What is in each study, by its name.
internal static class Studies
{
    public static readonly IReadOnlyDictionary<string, Action<StudySet>> All = new Dictionary<string, Action<StudySet>>
    {
        ["Page"] = ShowPage, ["Won"] = ShowWon, ["Skill"] = ShowSkill, ["Quick"] = ShowQuick, ["Debug"] = DebugStudy.Show,
    };

    private static void ShowPage(StudySet set)
    {
        set.HideGame();
        set.At("HarbourGate");
        set.Light(Mood.Dusk);
        set.Put("Zidavo", "WinFist", 0.6f, new(0, 0, 0), 168);
        set.Look(new(1.72f, 0.75f, -3.4f), new(1.72f, 1.25f, 0), 44);
        var window = set.Open("UI/PageScreen");
        window.Write("Number", "7");
        (string Icon, string Name)[] skills = [("rope", "Zidavo_ComeHere"), ("race", "Zidavo_Express"), ("slam", "Zidavo_Stamp")];
        for (var i = 0; i < skills.Length; i++)
        {
            window.Paint($"Skills/Skill{i + 1}/Sign", skills[i].Icon);
            window.Write($"Skills/Skill{i + 1}/Name", $"skill/{skills[i].Name}");
        }
        window.Write("About/Name", $"skill/{skills[0].Name}");
        window.Write("About/Text", $"skill_info/{skills[0].Name}");
        var pips = window.On<PipRow>("Pages/Pips");
        pips.Count = 15;
        for (var i = 0; i < 7; i++) pips.Light(i, isOld: true);
    }

    private static void ShowWon(StudySet set)
    {
        set.HideGame();
        set.At("DeckchairBeach", -14);
        set.Light(Mood.Day);
        set.Put("AirMail", "Salute", 0.5f, new(0, 0, 0), 160);
        set.Look(new(1.12f, 1.0f, -3.1f), new(1.12f, 1.1f, 0), 40);
        var window = set.Open("UI/WonScreen");
        window.Write("Panel/From", "won/Outfit", 4);
        window.Write("Panel/Name", "outfit/zidavo_air_mail");
        window.Write("Panel/More", "won/Waiting", 3);
        foreach (var (icon, amount) in ((string, string)[])[("cash", Texts.Number(900)), ("slam", ""), ("drone", "")])
        {
            var due = set.Add("UI/Parts/DueReward", window, "Panel/Due");
            due.Paint("Sign", icon, area: icon == "cash" ? "#7FE36A" : "#FFB22E");
            due.Write("Amount", amount);
        }
    }

    /// The heroes' window with the street instead of the portrait: there the figure does what it could learn.
    private static void ShowSkill(StudySet set)
    {
        set.At("StationFive");
        set.Light(Mood.Day);
        var hero = set.Put("Zidavo", "YankBack", 0.35f, new(-0.8f, 0, -0.6f), 62);
        set.Put("BrassDummy", "PulledForward", 0.25f, new(1.25f, 0.25f, 0.6f), 242);
        set.Look(new(1.68f, 1.45f, -5.5f), new(1.78f, 1.2f, 0), 42, far: 160); // houses end the view
        set.WaitForFigures();
        var chest = set.Point(new(1.12f, 1.42f, 0.5f));
        var web = Scenes.Services.Get<IWebSpawner>().Spawn();
        web.Shoot(hero.Bone(Bone.RightHand)!, Vector3.Lerp(hero.Bone(Bone.RightHand)!.Position, chest, 1.14f)); // its end frays
        set.Run(40);
        Scenes.Services.Get<EffectsPoolsManger>().RetrieveElement<EffectPoolableElement>(new("hitEffect"), effect => effect.Transform.Position = chest);
        set.Run(3);
        Scenes.Services.Get<IUINavigator>().Show<HeroesScreenViewModel>().SelectTab.Execute(TabType.Skills);
        set.Run(40);
        set.DarkenOthers();
        var screen = Scenes.Find<HeroesScreenView>()!.SceneObject;
        Scenes.Find<TutorialPopupView>()?.SceneObject.IsActive = false;
        screen.Turn("Ground", false);
        screen.Turn("Hero", false);
        var roster = screen.On<UiBox>("Roster");
        var before = (roster.Offset, roster.Transform.LocalScale, roster.Get<GridLayout>().Columns);
        (roster.Offset, roster.Transform.LocalScale, roster.Get<GridLayout>().Columns) = (new(-760, 230), new(0.56f), 10);
        var show = set.Open("UI/Parts/SkillShow");
        show.On<UiBox>("Hit").Offset = new(16, 262);
        set.Afterwards(() =>
        {
            Scenes.Services.Get<IWebSpawner>().Destroy(web);
            screen.Turn("Ground", true);
            screen.Turn("Hero", true);
            (roster.Offset, roster.Transform.LocalScale, roster.Get<GridLayout>().Columns) = before;
            Scenes.Services.Get<IUINavigator>().Show<BattleScreenViewModel>();
        });
    }

    private static void ShowQuick(StudySet set)
    {
        set.HideGame();
        set.At("HarbourGate", 20);
        set.Light(Mood.Dusk);
        set.Put("Zidavo", "KickFlying", 0.3f, new(-0.62f, 1.3f, 0.35f), 80);
        set.Put("Heap", "GiantSwat", 0.35f, new(1.35f, 0, 0.9f), 250);
        set.Look(new(0.25f, 0.8f, -4.7f), new(0.25f, 1.25f, 0), 48);
        set.Open("UI/QuickScreen");
    }
}

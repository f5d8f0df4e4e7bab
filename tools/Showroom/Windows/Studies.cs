using Art.Cast;
using Korrin.UI;

namespace Korrin.Showroom;

/// What is in each study, by its name.
internal static class Studies
{
    public static readonly IReadOnlyDictionary<string, Action<StudySet>> All = new Dictionary<string, Action<StudySet>>
    {
        ["Skill"] = ShowSkill,
        ["Rush"] = set => ShowRush(set, "0:34", 0.52f, 2), ["RushEnd"] = set => ShowRush(set, "0:07", 0.11f, 4),
        ["Hold"] = set => ShowLesson(set, 0.3f), ["LetGo"] = set => ShowLesson(set, 0.86f), ["Quick"] = ShowQuick, ["Debug"] = DebugStudy.Show,
    };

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

    private static void ShowRush(StudySet set, string left, float share, int done)
    {
        if (share < 0.2f) set.Run(28);
        Scenes.Find<BattleScreenView>()!.SceneObject.Transform.FindNamed("Menu")?.SceneObject.IsActive = false; // nobody shops in a hurry
        Scenes.Find<MissionsJournalPopupView>()?.SceneObject.IsActive = false;
        var window = set.Open("UI/RushPopup");
        var isLate = share < 0.2f;
        window.Turn("Alarm", isLate);
        window.Turn("Clock/Hot", isLate);
        window.Write("Clock/Left", left);
        window.On<ValueBar>("Clock/Share").Set(share);
        window.On<ValueBar>("Clock/Share").Color = isLate ? Theme.Danger : Theme.Amber;
        for (var i = 0; i < 5; i++)
        {
            var errand = set.Add("UI/Parts/Errand", window, "Goods");
            errand.Turn("Lit", i < done);
            errand.Turn("Next", i == done);
            if (i < done) errand.Paint("Sign", "check", "#0C1029");
            else if (i == done) errand.Paint("Sign", "pot", "#0C1029", "#F8F2E2");
        }
        set.Moment = 4;
    }

    private static void ShowLesson(StudySet set, float share)
    {
        if (share > 0.5f) set.Run(33);
        set.HideGame();
        var window = set.Open("UI/LessonPopup");
        const float good = 0.78f;
        window.On<UiLine>("Way/All").Points = Arc(0, 1);
        window.On<UiLine>("Way/Done").Points = Arc(0, share);
        window.On<UiLine>("Way/Good").Points = Arc(good, 0.94f);
        window.On<UiBox>("Way/Now").Offset = (Arc(share, share)[0] - new Vector2(0.5f)) * window.On<UiBox>("Way").Size;
        var isGood = share > good;
        if (isGood)
        {
            window.Write("Word", "lesson/LetGo");
            window.On<UiRing>("Ring").Color = window.On<Slab>("Way/Now").Color = Theme.Good;
            window.On<Slab>("Glow").Color = Theme.Good with { A = 0.75f };
        }
        set.Moment = 2;

        // As a pendulum goes, from left to right.
        static IReadOnlyList<Vector2> Arc(float from, float to) => [.. Enumerable.Range(0, 25).Select(i => float.Lerp(from, to, i / 24f) * 2 - 1).Select(x => new Vector2(x * 0.5f + 0.5f, 0.95f * x * x))];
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

using Korrin.UI;

namespace Korrin.Showroom;

/// The developers' panel over a fight. Options are examples; the unit, the marks and the line are as they are.
internal static class DebugStudy
{
    private const int Remembered = 150;

    private static readonly (string Name, object Value, string? More)[] Options =
    [
        ("Time", "", null), ("Speed of time", 0.5f, "0.50 ×"), ("Hour", 0.58f, "14:00"), ("Rain", false, null),
        ("Hero", "", null), ("Nobody hurts me", true, null), ("Energy never ends", true, null), ("All skills", "Learn", null), ("Outfit", "Rain Cape", null),
        ("Enemies", "", null), ("Who", "Clerk", null), ("How many", 0.3f, "3"), ("Call them here", "Call", null), ("They only watch", false, null), ("Send all home", "Send", null),
        ("Story", "", null), ("Mission", "5  The Pilot", null), ("Skip to it", "Skip", null), ("Puzzles solved", 0.21f, "3 / 14"),
        ("Purse", "", null), ("Cash", 0.7f, "15,700"), ("A page of the logbook", "Fill", null), ("Next daily gift", "Now", null),
        ("Picture", "", null), ("Quality", "usual", null), ("Damage numbers", true, null),
    ];

    private static readonly HashSet<string> Buttons = ["Learn", "Call", "Send", "Skip", "Fill", "Now"];
    private static readonly HashSet<string> Changed = ["Speed of time", "Nobody hurts me", "Energy never ends", "How many"];

    public static void Show(StudySet set)
    {
        var speeds = new List<float>();
        var hero = Scenes.Services.Get<IPlayerProvider>().Unit!;
        set.Run(Remembered, () => speeds.Add((hero.Body.Velocity with { Y = 0 }).Length()));
        set.HideGame();
        var panel = set.Open("UI/Debug/Panel");
        panel.Write("Options/Find/Text", "Type to find");
        panel.Write("Options/Find/Count", "214");
        string[] shelves = ["Pinned", "Hero", "World", "Fight", "Story", "All"];
        foreach (var name in shelves)
        {
            var shelf = set.Add("UI/Debug/Shelf", panel, "Options/Shelves");
            shelf.Write("Text", name);
            if (name != "Pinned") continue;
            shelf.Get<Slab>().Color = Theme.Amber;
            shelf.On<Label>("Text").Color = Theme.Night;
        }
        foreach (var (name, value, more) in Options) AddOption(set, panel, name, value, more);
        ShowUnit(set, panel, hero);
        ShowMarks(set, panel);
        set.Moment = 2;
        var most = MathF.Max(speeds.Max(), 1);
        panel.Write("Pinned/Name", "Speed of the hero, last 2.5 s");
        panel.Write("Pinned/Value", $"{speeds[^1]:0.0} m/s");
        panel.On<UiLine>("Pinned/Line").Points = [.. speeds.Select((speed, i) => new Vector2(i / (speeds.Count - 1f), speed / most))];
    }

    private static void AddOption(StudySet set, SceneObject panel, string name, object value, string? more)
    {
        if (value is "")
        {
            set.Add("UI/Debug/Heading", panel, "Options/Rows").Write("Text", name);
            return;
        }
        var row = set.Add("UI/Debug/Row", panel, "Options/Rows");
        row.Write("Name", name);
        row.Write("Value", more ?? (value is string text && !Buttons.Contains(text) ? text : ""));
        row.Turn("Changed", Changed.Contains(name));
        if (value is bool isOn) row.Turn(isOn ? "On" : "Off", true);
        if (value is float share)
        {
            row.Turn("Bar", true);
            row.On<ValueBar>("Bar").Set(share);
        }
        if (value is string word && Buttons.Contains(word))
        {
            row.Turn("Do", true);
            row.Write("Do/Text", word);
        }
        if (name != "Call them here") return;
        row.Turn("Chosen", true);
        row.On<Label>("Name").Look = Looks.Strong.In(Theme.Night);
        row.On<Slab>("Do").Color = Theme.Night;
    }

    private static void ShowUnit(StudySet set, SceneObject panel, IUnit unit)
    {
        var state = unit.State;
        Block("Unit",
            ("Who", unit.Stats.Preset.Id!), ("Moves by", unit.Movement.CurrentMoveTactic), ("Position", $"{unit.Body.Position:0.0}"), ("Velocity", $"{unit.Body.Velocity:0.0}"));
        Block("State",
            ("Health", $"{state.Health.CurrentValue} / {state.HealthLimit.CurrentValue}"), ("Energy", state.SkillEnergy.CurrentValue), ("On ground", state.IsOnGround), ("Moving", state.IsMoving), ("Climbing", state.IsClimbing), ("In battle", state.InBattle.CurrentValue));
        Block("Attributes", [.. state.Attributes.Attributes.Take(5).Select(attribute => ($"{attribute}".Split(' ', ':')[0], (object)"yes"))]);
        Block("Active skills", [.. unit.CombatManager.ActiveSkills!.AllSkills.Take(11).Select(skill => (skill.Key, (object)skill.Status))]);
        Block("Passive skills", [.. unit.CombatManager.PassiveSkills!.Skills.Take(5).Select(skill => (skill.Key, (object)(skill.TimeLeft is { } left ? $"{left:0.0} s" : "Unlimited")))]);
        Block("Reactions", [.. unit.CombatManager.ReactionManager!.ActiveReactions.Take(3).Select(reaction => (reaction.GetType().Name, (object)"Runs"))]);

        void Block(string title, params (string Name, object? Value)[] lines)
        {
            var heading = set.Add("UI/Debug/Heading", panel, "Unit/Rows");
            heading.Get<UiBox>().Size = new(428, 33);
            heading.Write("Text", title);
            foreach (var (name, value) in lines.DefaultIfEmpty(("Count", 0)))
            {
                var line = set.Add("UI/Debug/Line", panel, "Unit/Rows");
                line.Write("Name", name);
                line.Write("Value", value is bool isSo ? isSo ? "yes" : "no" : $"{value}");
                line.On<Label>("Value").Color = value switch { true or "yes" or "Runs" => Theme.Good, false => Theme.Faint, _ => Color.White };
            }
        }
    }

    private static void ShowMarks(StudySet set, SceneObject panel)
    {
        var taken = new List<Vector2>();
        foreach (var enemy in Scenes.Services.Get<IActiveEnemyProvider>().AliveEnemies)
        {
            var at = Graphics.MainCamera!.ToView(enemy.Body.Position + Vector3.Up * 2.15f);
            if (at.Z < 0 || at.X is < 0.3f or > 0.7f) continue;
            var mark = set.Add("UI/Debug/Mark", panel, "Marks");
            var place = new Vector2((at.X - 0.5f) * 1920, (at.Y - 0.5f) * 1080);
            while (taken.Exists(other => MathF.Abs(other.X - place.X) < 214 && MathF.Abs(other.Y - place.Y) < 66)) place.Y += 66;
            taken.Add(place);
            mark.Get<UiBox>().Offset = place;
            mark.Write("Name", $"{enemy.Stats.Preset.Id}  {enemy.State.Health.CurrentValue}");
            mark.Write("State", enemy.EnemyController?.DebugState.Replace("EnemyBehaviour", "").Replace("State", "") ?? "–");
        }
    }
}

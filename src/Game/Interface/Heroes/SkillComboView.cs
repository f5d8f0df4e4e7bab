using System.Globalization;

namespace Korrin.UI;

/// The keys that use a skill.
public sealed class SkillComboViewModel : ComponentViewModelBase
{
    /// The skill works by itself.
    public bool IsPassive { get; init; }

    /// Tap, Hold or BeforeZip.
    public string TextType { get; init; } = "";

    /// The action whose key it takes.
    public string Icon { get; init; } = "";
    public int Count { get; init; }

    /// "x3" instead of three keys.
    public bool UseCounter { get; init; }

    /// A skill without steps is passive.
    public static IEnumerable<SkillComboViewModel> Of(IReadOnlyList<SkillComboItemData> steps) =>
        steps.Count == 0
            ? [new() { IsPassive = true }]
            :
            [
                .. steps.Select(step => new SkillComboViewModel
                {
                    TextType = step.Type.ToString(),
                    Icon = step.IconId?.ToString() ?? "",
                    Count = step.Count,
                    UseCounter = step.UseCounter,
                }),
            ];
}

public sealed class SkillComboView : ComponentViewBase<SkillComboViewModel>
{
    public required LocalizedLabel Label { get; init; }

    /// The keys, shown one by one.
    public required IReadOnlyList<KeyPrompt> Keys { get; init; }
    public required Label Counter { get; init; }

    protected override void OnBind(SkillComboViewModel model)
    {
        Label.SetTermOrRawText($"skill_use/{(model.IsPassive ? "Passive" : model.TextType)}");
        var shown =
            model.IsPassive ? 0
            : model.UseCounter ? 1
            : model.Count;
        for (var i = 0; i < Keys.Count; i++)
        {
            Keys[i].SceneObject.IsActive = i < shown;
            Keys[i].Action = model.Icon;
        }
        Counter.SceneObject.IsActive = !model.IsPassive && model.UseCounter;
        Counter.Text = string.Create(CultureInfo.InvariantCulture, $"x{model.Count}");
    }
}

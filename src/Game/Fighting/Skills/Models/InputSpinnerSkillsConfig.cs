using Newtonsoft.Json;

namespace Korrin.UI;

/// Skills that are used in turn on one button.
public sealed class InputSpinnerSkillsConfig : Asset
{
    public IReadOnlyList<ActiveSkillModel> Skills { get; init; } = [];

    [JsonIgnore]
    public IReadOnlyList<string> SkillFamilies => field ??= [.. Skills.Select(skill => skill.SkillFamily).Distinct()];
}

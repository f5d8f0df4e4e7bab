using Newtonsoft.Json;

namespace Korrin.UI;

/// Skills that share one button. The player chooses with a wheel which of them it starts.
public sealed class InputSpinnerSkillsConfig : Asset
{
    public IReadOnlyList<ActiveSkillModel> Skills { get; init; } = [];

    [JsonIgnore]
    public IReadOnlyList<string> SkillFamilies => field ??= [.. Skills.Select(skill => skill.SkillFamily).Distinct()];
}

using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// What designers say of a skill.
public abstract class SkillModel : Asset
{
    private string? _currentKey;

    /// Under this name the unit keeps the skill.
    public string Key
    {
        get => string.IsNullOrEmpty(_currentKey) ? field : _currentKey;
        init;
    } = "";

    /// The skills that stand in for one another. Their family is also the name of the button that starts them.
    public string SkillFamily { get; init; } = "";

    [JsonIgnore]
    public string Family => SkillFamily;

    /// Gives the skill another name until the game ends.
    public void SetKey(string newKey) => _currentKey = newKey;
}

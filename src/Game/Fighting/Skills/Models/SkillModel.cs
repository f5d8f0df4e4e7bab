using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// The designers' settings of a skill.
public abstract class SkillModel : Asset
{
    private string? _currentKey;

    /// The key under which the unit stores the skill.
    public string Key
    {
        get => string.IsNullOrEmpty(_currentKey) ? field : _currentKey;
        init;
    } = "";

    /// Skills of the same family can replace each other. The family is also the name of the button.
    public string SkillFamily { get; init; } = "";

    [JsonIgnore]
    public string Family => SkillFamily;

    /// Changes the key until the game is closed.
    public void SetKey(string newKey) => _currentKey = newKey;
}

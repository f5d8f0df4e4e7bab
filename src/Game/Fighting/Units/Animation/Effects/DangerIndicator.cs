using Newtonsoft.Json;

namespace Korrin.Units.Animation;

/// Signs beside a hero that grow and redden before a blow comes. Without danger there are none.
public sealed class DangerIndicator : SceneComponent
{
    private const float Tolerance = 0.001f;

    private float _currentThreat;

    public IReadOnlyList<DangerSprite> Icons { get; init; } = [];

    /// Whether there may be signs: off for skins on show.
    [JsonIgnore]
    public bool IsActive
    {
        get;
        set
        {
            field = value;
            ShowIcons();
        }
    } = true;

    public void SetThreat(float amount)
    {
        amount = Math.Clamp(amount, 0, 1);
        if (Math.Abs(amount - _currentThreat) < Tolerance)
            return;
        _currentThreat = amount;
        foreach (var icon in Icons)
            icon.SetThreat(amount);
        ShowIcons();
    }

    protected override void OnCreated() => ShowIcons();

    private void ShowIcons()
    {
        foreach (var icon in Icons)
            icon.SetActive(IsActive && _currentThreat >= Tolerance);
    }
}

using Newtonsoft.Json;

namespace Korrin.Units.Animation;

/// Markers beside a hero that grow and turn red before an attack lands. They are hidden without danger.
public sealed class DangerIndicator : SceneComponent
{
    private const float Tolerance = 0.001f;

    /// Seconds without an update after which an attack counts as over. Attackers update the threat constantly, so a missing update means
    /// that the attacker is gone.
    private const float LongestSilenceSeconds = 1;

    private float _currentThreat;
    private double _lastUpdateTime;

    public IReadOnlyList<DangerSprite> Icons { get; init; } = [];

    /// Whether the markers are allowed. False for skins that are only displayed.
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
        _lastUpdateTime = Clock.Now;
        amount = Math.Clamp(amount, 0, 1);
        if (Math.Abs(amount - _currentThreat) < Tolerance)
            return;
        _currentThreat = amount;
        foreach (var icon in Icons)
            icon.SetThreat(amount);
        ShowIcons();
    }

    protected override void OnCreated() => ShowIcons();

    protected override void OnFrame()
    {
        if (_currentThreat >= Tolerance && Clock.Now > _lastUpdateTime + LongestSilenceSeconds)
            SetThreat(0);
    }

    private void ShowIcons()
    {
        foreach (var icon in Icons)
            icon.SetActive(IsActive && _currentThreat >= Tolerance);
    }
}

using Newtonsoft.Json;

namespace Korrin.World;

/// Shows where a zip would lead, while the hero could start one and no scene is playing. It looks different where a mission wants a zip.
public sealed class WebIndicatorView : SceneComponent
{
    /// Metres from a mission's goal that still count as there: goals often stand below the roof that the thread catches.
    private const float Beside = 15;

    /// Seconds between two checks of the missions' goals.
    private const double LookAgain = 0.25;

    private IWebPositionProvider? _points;
    private IPlayerProvider? _player;
    private IPointsOfInterestStorage? _goals;
    private IWatchedScenes? _watched;
    private double _looksAgainAt;

    public required SceneObject GeneralStyle { get; init; }
    public required SceneObject MissionStyle { get; init; }

    [JsonIgnore]
    public bool IsMissionStyle { get; set; }

    [JsonIgnore]
    public bool IsActive
    {
        set
        {
            GeneralStyle.IsActive = value && !IsMissionStyle;
            MissionStyle.IsActive = value && IsMissionStyle;
        }
    }

    public void Construct(IWebPositionProvider points, IPlayerProvider player, IPointsOfInterestStorage goals, IWatchedScenes watched)
    {
        _points = points;
        _player = player;
        _goals = goals;
        _watched = watched;
    }

    protected override void OnLateFrame()
    {
        var canZip = _watched is not { IsWatching: true } && CanZip();
        if (canZip)
        {
            Transform.Position = _points!.CurrentZipPoint.Point;
            if (Clock.Now >= _looksAgainAt)
            {
                _looksAgainAt = Clock.Now + LookAgain;
                IsMissionStyle = IsWanted();
            }
        }
        IsActive = canZip;
    }

    private bool CanZip()
    {
        if (_points is not { HasZipPoint: true, IsEnemyZipPoint: false } || _player?.Unit?.CombatManager.ActiveSkills is not { } skills)
            return false;
        for (var i = 0; i < skills.AllSkills.Count; i++)
            if (skills.AllSkills[i] is WebZipSkill zip && zip.IsAvailable(zip.Family, ButtonState.None))
                return true;
        return false;
    }

    private bool IsWanted()
    {
        foreach (var goal in _goals!.GetAll())
            if (goal is MissionPointOfInterest && (goal.PositionProvider.PurePosition - Transform.Position).Flat.Length() < Beside)
                return true;
        return false;
    }
}

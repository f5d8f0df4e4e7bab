/*
 * Moves a picture to the current zip target late in each frame and hides it when no zip is
 * possible. Until Construct has run, CanZip returns false and the picture stays off. Enemy targets
 * get no mark.
 */
namespace Korrin.World;

/// Shows where a zip would lead, while the hero could start one.
public sealed class ZipMark : SceneComponent
{
    private IWebPositionProvider? _points;
    private IPlayerProvider? _player;

    public required Renderer Picture { get; init; }

    public void Construct(IWebPositionProvider points, IPlayerProvider player)
    {
        _points = points;
        _player = player;
    }

    protected override void OnLateFrame()
    {
        Picture.IsOn = CanZip();
        // CanZip has just confirmed that the provider exists and its point is valid.
        if (Picture.IsOn)
            Transform.Position = _points!.CurrentZipPoint.Point;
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
}

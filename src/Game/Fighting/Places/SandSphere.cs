namespace Korrin.World;

/// The calm area in a sand storm. A player who steps out of it is blown back in.
public sealed class SandSphere : SceneComponent
{
    public const string Tag = "SandSphere";

    /// Metres outside the calm up to which a player is blown back. Players farther away have left by another way.
    private const float Wall = 30;
    private const float SecondsBetweenGusts = 0.6f;
    private const float LineSeconds = 4;
    private const float SecondsBetweenLines = 12;

    private IPlayerProvider _playerProvider = null!;
    private IUiHintService _hints = null!;
    private double _nextGust;
    private double _nextLine;
    private bool _holdsPlayer;

    public required float Radius { get; init; }
    public required ActiveSkillModel Skill { get; init; }

    /// The visible edge of the storm, for players who cannot leave.
    public SceneObject? Edge { get; init; }

    /// The hero's line at the edge.
    public LocalizationId Line { get; init; } = new();

    public void Construct(IPlayerProvider playerProvider, IUiHintService hints)
    {
        _playerProvider = playerProvider;
        _hints = hints;
    }

    /// The calm area that the player cannot leave; null while the player is elsewhere or still comes through the storm from outside.
    public static SandSphere? AroundPlayer => Scenes.FindTagged(Tag)?.Find<SandSphere>() is { _holdsPlayer: true } calm ? calm : null;

    public bool Contains(Vector3 point) => Outside(point) < 0;

    protected override void OnCreated() => SceneObject.Tag = Tag;

    protected override void OnFrame()
    {
        if (Clock.Now < _nextGust || _playerProvider is not { IsUnitExist: true, Unit: { IsActive: true } player })
            return;
        var outside = Outside(player.Body.Position);
        // Players who come through the storm from outside are let in.
        var isInScene = player.State.IsCinematicPlaying;
        _holdsPlayer = outside < 0 && !isInScene || _holdsPlayer && outside <= Wall;
        Edge?.IsActive = _holdsPlayer;
        if (outside < 0 || !_holdsPlayer || isInScene)
            return;
        _nextGust = Clock.Now + SecondsBetweenGusts;
        player.Launch(Skill);
        if (Clock.Now < _nextLine)
            return;
        _nextLine = Clock.Now + SecondsBetweenLines;
        _hints.ShowBubbleMessage(player.Body.Transform, Line, LineSeconds, Vector3.Up * 2.2f);
    }

    private float Outside(Vector3 point) => (point - Transform.Position).Flat.Length() - Radius;
}

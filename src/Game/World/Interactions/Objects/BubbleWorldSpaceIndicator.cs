namespace Korrin.World;

/// A picture in the world that always faces the camera.
public abstract class WorldSpaceIndicator : SceneComponent
{
    /// Metres from the camera. Nearer a sign shrinks, so that it never hides the character below it.
    private const float FullSizeFrom = 6;

    /// The scale of a sign at this place.
    public static float SizeAt(Vector3 place) =>
        Graphics.MainCamera is { } camera ? (Vector3.Distance(camera.Transform.Position, place) / FullSizeFrom).Clamped01 : 1;

    public required Billboard Icon { get; init; }

    public void SetIcon(Sprite? icon) => Icon.Sprite = icon;

    public virtual void SetLocalPosition(Vector3 position) => Transform.LocalPosition = position;
}

/// A bubble that is visible only while the player is near, and not during fights, flights and cutscenes.
public sealed class BubbleWorldSpaceIndicator : WorldSpaceIndicator
{
    /// Metres beyond its visible distance from which on the player's distance is checked only once in so many updates.
    private const float Far = 20;
    private const int FarPause = 12;

    private IPlayerProvider _playerProvider = null!;
    private Vector3 _size;
    private float _distance;

    /// The parent of all visible parts.
    public required Transform IndicatorTransform { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    /// Metres.
    public void SetShowDistance(float distance) => _distance = distance;

    public override void SetLocalPosition(Vector3 position)
    {
        base.SetLocalPosition(Vector3.Zero);
        IndicatorTransform.LocalPosition = position;
    }

    protected override void OnCreated() => _size = IndicatorTransform.LocalScale;

    protected override void OnFrame()
    {
        IndicatorTransform.LocalScale = _size * SizeAt(IndicatorTransform.Position);
        if (_playerProvider.Unit is not { IsExist: true } player)
            return;
        var distance = Vector3.Distance(player.Body.Position, Transform.Position);
        IndicatorTransform.SceneObject.IsActive =
            Graphics.MainCamera is null or { InSight: not null }
            && player.State is { IsCinematicPlaying: false, InBattle.CurrentValue: false }
            && distance < _distance;
        if (distance > _distance + Far)
            Nap(FarPause);
    }
}

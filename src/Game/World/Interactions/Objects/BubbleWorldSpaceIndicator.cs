namespace Korrin.World;

/// A picture that floats in the world and faces whoever looks.
public abstract class WorldSpaceIndicator : SceneComponent
{
    /// Metres from the camera: nearer a sign shrinks, so that it never hides whom it belongs to.
    private const float FullSizeFrom = 6;

    /// How much of its size a sign has here.
    public static float SizeAt(Vector3 place) =>
        Graphics.MainCamera is { } camera ? (Vector3.Distance(camera.Transform.Position, place) / FullSizeFrom).Clamped01 : 1;

    public required Billboard Icon { get; init; }

    public void SetIcon(Sprite? icon) => Icon.Sprite = icon;

    public virtual void SetLocalPosition(Vector3 position) => Transform.LocalPosition = position;
}

/// A bubble that is seen only while the player is near, and not by whoever fights, is carried off or watches a cutscene.
public sealed class BubbleWorldSpaceIndicator : WorldSpaceIndicator
{
    /// Metres beyond its distance from which on it looks for the player only once in so many updates.
    private const float Far = 20;
    private const int FarPause = 12;

    private IPlayerProvider _playerProvider = null!;
    private Vector3 _size;
    private float _distance;

    /// The parent of all that is seen of it.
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

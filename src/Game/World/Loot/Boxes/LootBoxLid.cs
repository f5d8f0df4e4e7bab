namespace Korrin.World;

/// The lid of a container, which turns around its own origin.
public sealed class LootBoxLid : SceneComponent
{
    private float _angle;

    /// Degrees around its right axis.
    public float OpenAngle { get; init; } = -118;
    public float OpenSeconds { get; init; } = 0.55f;

    public void Open() => TurnTo(OpenAngle, OpenSeconds, Ease.BackOut);

    /// Opens the lid by a share of the full angle.
    public void OpenPartly(float share, float seconds) => TurnTo(OpenAngle * share, seconds, Ease.QuadInOut);

    /// Closes the lid at once.
    public void Shut()
    {
        Tween.StopAll(Transform);
        SetAngle(0);
    }

    private void TurnTo(float angle, float seconds, Ease ease)
    {
        Tween.StopAll(Transform);
        Tween.Value(() => _angle, angle, seconds, SetAngle).With(ease).TiedTo(Transform);
    }

    private void SetAngle(float angle) => Transform.LocalRotation = Quaternion.About(Vector3.Right, _angle = angle);
}
